/*
 * Runs FirstRunHost with its real cards through the two ways a person meets it: the welcome for a
 * new business, and the tour when it is asked for. The trade and its sections are fixed, and go
 * stands in for navigation, so each test can tell where the person was led. The pending welcome
 * and the language live outside the component and outlast a test, which is why the order of the
 * steps and the clean-up matter.
 */
import { act, render, screen } from '@testing-library/react'
import { userEvent } from '#test/userEvent'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { markWelcomePending, setFirstRunGo, startTour } from '#/auth/setup/firstRun'
import { setLang } from '#/i18n/tr'
import { FirstRunHost } from './FirstRunHost'

// Vitest lifts these mocks above the imports, so FirstRunHost already gets them when it loads.
// Services with a gym section are what make 'memberships' the expected landing below.
vi.mock('../../trade/useTrade', () => ({ useTrade: () => 'services' }))
vi.mock('../../trade/useSections', () => ({ useSections: () => ['gym'] }))

const go = vi.fn()
/**
 * The provider gives the cards fixed insets, as no device is there to measure them.
 */
const insets = { top: 0, bottom: 0, left: 0, right: 0 }
const show = () =>
  render(
    <SafeAreaInsetsContext value={insets}>
      <FirstRunHost />
    </SafeAreaInsetsContext>,
  )
/**
 * Finds by role and accessible name, and throws when no button or more than one fits.
 */
const press = (name: string | RegExp) => userEvent.click(screen.getByRole('button', { name }))

beforeEach(() => setFirstRunGo(go))
// The tour test leaves the language at Hindi, and the English names in another test would then not
// be found. It is wrapped in act because a change of language draws components again.
afterEach(async () => {
  go.mockReset()
  await act(() => setLang('en'))
})

it('welcomes a new business once, and leads to its first work', async () => {
  // Has to come before show, since the host asks for a pending welcome only when it mounts.
  await markWelcomePending()
  const { unmount } = show()
  await screen.findByText('Welcome to Orvanta!')
  await press(/^Start billing now/)
  expect(go).toHaveBeenCalledExactlyOnceWith({ name: 'memberships' })
  expect(screen.queryByText('Welcome to Orvanta!')).toBeNull()
  // The second mount proves that the welcome was cleared for good and not just closed on the
  // screen.
  unmount()
  show()
  // Lets the promise of the pending check settle. Without it the next line would pass before a
  // welcome had the chance to appear.
  await act(async () => {})
  expect(screen.queryByText('Welcome to Orvanta!')).toBeNull()
})

it('shows the application around, in any language, to the first bill', async () => {
  show()
  // Works only after show: the host starts to listen for the tour when it mounts.
  act(startTour)
  expect(go).toHaveBeenCalledExactlyOnceWith({ name: 'home' })
  expect(screen.getByText(/^Namaste! I am Orvanta/)).toBeTruthy()
  await press('Next')
  // Back to the first step, so that the Hindi greeting can be compared with the English one.
  await press('← Back')
  // The name of a language button starts with the translated word for language, so only its end is
  // matched.
  await press(/हिन्दी$/)
  expect(screen.getByText(/^नमस्ते/)).toBeTruthy()
  // The text of the step changes at once, but the buttons follow the language of the whole app,
  // which can come a moment later.
  await screen.findByRole('button', { name: 'आगे' })
  // The number of steps depends on trade and sections, so the loop goes by the label: the last
  // step has the other button in place of Next.
  while (screen.queryByRole('button', { name: 'मेरा पहला बिल बनाएँ' }) === null) await press('आगे')
  await press('मेरा पहला बिल बनाएँ')
  // Home was the first call, when the tour began, so only the last one is compared.
  expect(go).toHaveBeenLastCalledWith({ name: 'memberships' })
  expect(screen.queryByRole('button')).toBeNull()
})
