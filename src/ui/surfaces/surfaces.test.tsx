/*
 * Checks sheets, keyboard padding and the header inset in a simulated browser page, with fixed
 * safe-area insets. The keyboard is mocked by one shared object: a test sets its height before
 * rendering and calls tell to change it afterwards.
 */
import { act, cleanup, render, renderHook, screen } from '@testing-library/react'
import { userEvent } from '#test/userEvent'
import { FlatList, Text } from 'react-native'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'
import { expect, it, vi } from 'vitest'
import { onBackPress } from '#/platform/back'
import { KeyboardPad } from './KeyboardPad'
import { Sheet } from './Sheet'
import { useTopInset } from './useTopInset'

/**
 * Hoisted because vi.mock is lifted above the imports, and its factory needs this object by then.
 */
const keyboard = vi.hoisted(() => ({ height: 0, tell: (_height: number) => {} }))
vi.mock('../../platform/keyboard', () => ({
  keyboardHeight: () => keyboard.height,
  onKeyboardHeight: (listener: (height: number) => void) => {
    // Only the latest listener is kept, so tell reaches the pad mounted last.
    keyboard.tell = listener
    return () => {}
  },
}))

const insets = { top: 30, bottom: 20, left: 0, right: 0 }
const wrapper = ({ children }: { children: React.ReactNode }) => (
  <SafeAreaInsetsContext value={insets}>{children}</SafeAreaInsetsContext>
)

it('closes a sheet beside it and with the back button, and not by itself', async () => {
  const onClose = vi.fn<() => void>()
  const sheet = (visible: boolean) => (
    <Sheet visible={visible} title="Pick a unit" onClose={onClose}>
      <Text>kg</Text>
    </Sheet>
  )
  const { rerender } = render(sheet(true), { wrapper })
  await userEvent.click(screen.getByText('kg'))
  expect(onClose).not.toHaveBeenCalled()
  await userEvent.click(screen.getByTestId('scrim'))
  await userEvent.keyboard('{Escape}')
  // One call from the veil and one from Escape; the press on the content added none.
  expect(onClose).toHaveBeenCalledTimes(2)
  const leave = vi.fn<() => boolean>(() => true)
  // Registered before the sheet is shown again, which makes the sheet the newer one to answer the
  // back press.
  const end = onBackPress(leave)
  rerender(sheet(false))
  rerender(sheet(true))
  act(() => void window.dispatchEvent(new PopStateEvent('popstate')))
  expect(onClose).toHaveBeenCalledTimes(3)
  expect(leave).not.toHaveBeenCalled()
  end()
  // Still there after three calls, since only the visible prop takes it away.
  expect(screen.getByText('Pick a unit')).toBeTruthy()
  rerender(sheet(false))
  expect(screen.queryByText('Pick a unit')).toBeNull()
})

it('lets a list scroll in a sheet that was opened from a list', () => {
  const row = () => (
    <Sheet visible title="Pick a book" onClose={() => {}}>
      <FlatList testID="books" data={['Algebra']} renderItem={({ item }) => <Text>{item}</Text>} />
    </Sheet>
  )
  render(<FlatList data={['bill']} renderItem={row} />, { wrapper })
  expect(getComputedStyle(screen.getByTestId('books')).overflowY).toBe('auto')
})

it('lifts content above the keyboard', () => {
  keyboard.height = 300
  const paddingOf = (pad: React.ReactElement) => {
    const text = render(pad, { wrapper }).getByText('pay')
    return () => getComputedStyle(text.parentElement ?? text).paddingBottom
  }
  const pay = <Text>pay</Text>
  const plain = paddingOf(<KeyboardPad>{pay}</KeyboardPad>)
  // The keyboard's 300 and the bottom inset of 20.
  expect(plain()).toBe('320px')
  act(() => keyboard.tell(0))
  expect(plain()).toBe('0px')
  // The queries search the whole body, so a pad left mounted would give a second match for 'pay'
  // and make getByText throw.
  cleanup()
  expect(paddingOf(<KeyboardPad childKeepsInset>{pay}</KeyboardPad>)()).toBe('300px')
  cleanup()
  expect(paddingOf(<KeyboardPad enabled={false}>{pay}</KeyboardPad>)()).toBe('0px')
})

it('leaves room for the header before it is measured, and remembers it by name', () => {
  const first = renderHook(() => useTopInset('home'), { wrapper })
  // The top inset of 30 and the hook's assumed 62.
  expect(first.result.current[0]).toBe(92)
  act(() => first.result.current[1](120))
  expect(first.result.current[0]).toBe(120)
  // A new hook with the same name starts from the height kept in the module, while one without a
  // name falls back to 92.
  expect(renderHook(() => useTopInset('home'), { wrapper }).result.current[0]).toBe(120)
  expect(renderHook(() => useTopInset(), { wrapper }).result.current[0]).toBe(92)
})
