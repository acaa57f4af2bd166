/*
 * Checks the privacy area from its text tables to its behaviour: translations, the choice of
 * consents, reading to the end, links inside a sentence and the fallback when no browser opens.
 * The alert and link modules are replaced for all tests here, so openLink fails each time and the
 * alert is only recorded.
 */
import { act, render, renderHook, screen } from '@testing-library/react'
import { userEvent } from '#test/userEvent'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'
import { expect, it, vi } from 'vitest'
import { isOffered } from './consents'
import { openLegal } from './openLegal'
import { allPolicyStrings } from './policy'
import { PolicyLinkSentence } from './PolicyLinkSentence'
import { pick } from './triple'
import { useReadToEnd } from './useReadToEnd'

/**
 * Vitest moves vi.mock calls above the imports, so the mock function has to be created in
 * vi.hoisted to exist by the time the factory uses it.
 */
const alert = vi.hoisted(() => vi.fn<(title: string, message: string) => void>())
vi.mock('../../platform/alert', () => ({ alert }))
vi.mock('../../platform/links', () => ({ openLink: () => Promise.reject(new Error('no browser')) }))

it('has every text in three languages, each in its own script', () => {
  const texts = allPolicyStrings()
  expect(texts.filter(({ hi }) => !/\p{Script=Devanagari}/u.test(hi))).toEqual([])
  expect(texts.filter(({ gu }) => !/\p{Script=Gujarati}/u.test(gu))).toEqual([])
  // Finds texts pasted into the wrong column. The Devanagari range ends just before the danda, a
  // mark that several Indian scripts share.
  expect(texts.filter(({ hi, gu }) => /\p{Script=Gujarati}/u.test(hi) || /[ऀ-ॣ]/.test(gu))).toEqual(
    [],
  )
  expect(pick({ en: 'Yes', hi: '', gu: 'હા' }, 'hi')).toBe('Yes')
})

it('offers what the server still asks for and this version knows', () => {
  // A missing active flag counts as still asked for; only an explicit false switches a consent
  // off.
  expect(
    [{ code: 'TOS' }, { code: 'TOS', active: false }, { code: 'A_LATER_ONE' }].map(isOffered),
  ).toEqual([true, false, false])
})

/**
 * Reports the box first, then the content, and scrolls only if scrollTop is above 0, so a text
 * that fits must count as read without any scroll event.
 */
const measured = (scrollTop: number, clientHeight: number, scrollHeight: number) => {
  const { result } = renderHook(useReadToEnd)
  const { onLayout, onContentSizeChange, onScroll } = result.current.scroll
  // Only what the hook reads of the platform's events.
  const event = (nativeEvent: object) => ({ nativeEvent }) as never
  act(() => {
    onLayout(event({ layout: { height: clientHeight } }))
    onContentSizeChange(300, scrollHeight)
  })
  const scrollTo = (y: number) =>
    act(() =>
      onScroll(
        event({
          contentOffset: { y },
          layoutMeasurement: { height: clientHeight },
          contentSize: { height: scrollHeight },
        }),
      ),
    )
  if (scrollTop > 0) scrollTo(scrollTop)
  return { result, scrollTo }
}

// With the slack of 8, the end of 500 points counts from 492: 292 + 200 reaches it, 291 + 200 is
// 491 and does not.
it.each([
  ['a text that fits', 0, 200, 200, true],
  ['8 points from the end', 292, 200, 500, true],
  ['9 points from the end', 291, 200, 500, false],
  ['a box without a size yet', 0, 0, 500, false],
])('counts as read to the end: %s', (_name, top, client, content, expected) => {
  expect(measured(top, client, content).result.current.read).toBe(expected)
})

it('stays read when scrolled back', () => {
  const { result, scrollTo } = measured(300, 200, 500)
  scrollTo(0)
  expect(result.current.read).toBe(true)
})

const insets = { top: 0, bottom: 0, left: 0, right: 0 }
/**
 * useSafeAreaInsets throws without a provider, and the policy page calls it.
 */
const wrapper = ({ children }: { children: React.ReactNode }) => (
  <SafeAreaInsetsContext value={insets}>{children}</SafeAreaInsetsContext>
)

it('opens the policy from the marked words of a sentence', async () => {
  const { rerender } = render(
    <PolicyLinkSentence sentence="Read the {rules} and the {policy}." />,
    { wrapper },
  )
  expect(screen.getAllByRole('link').map((link) => link.textContent)).toEqual(['rules', 'policy'])
  await userEvent.click(screen.getByText('policy'))
  await userEvent.click(await screen.findByRole('button', { name: 'Close' }))
  expect(screen.queryByRole('button', { name: 'Close' })).toBeNull()

  // An unclosed brace or an empty pair makes no link, and the sentence appears unchanged.
  for (const plain of ['One {brace', 'None inside: {}']) {
    rerender(<PolicyLinkSentence sentence={plain} />)
    expect(screen.queryByRole('link')).toBeNull()
    expect(screen.getByText(plain)).toBeTruthy()
  }
})

it('tells the address when no browser opens', async () => {
  await openLegal('terms')
  // The pattern ends at the path, so no full stop may follow the address.
  expect(alert).toHaveBeenCalledWith('Terms of Service', expect.stringMatching(/ https:.*\/terms$/))
})
