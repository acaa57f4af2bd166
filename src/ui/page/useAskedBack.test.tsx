/*
 * Takes both ways out of a form, the function the hook returns and the back guard it registers,
 * and checks that `onBack` waits for Leave while text is typed and runs unasked otherwise.
 */
import { act, renderHook, screen } from '@testing-library/react'
import { userEvent } from '#test/userEvent'
import { expect, it, vi } from 'vitest'
import { runBackGuards } from '#/shell/backGuards'
import { useAskedBack } from './useAskedBack'

it('asks before typed text is left, by the arrow and by the phone’s button', async () => {
  const onBack = vi.fn<() => void>()
  const { result, rerender } = renderHook(({ isTyped }) => useAskedBack(isTyped, onBack), {
    initialProps: { isTyped: true },
  })
  act(() => result.current())
  await userEvent.click(await screen.findByText('Not now'))
  expect(onBack).not.toHaveBeenCalled()
  act(() => void runBackGuards())
  await userEvent.click(await screen.findByText('Leave'))
  expect(onBack).toHaveBeenCalledOnce()

  rerender({ isTyped: false })
  expect(runBackGuards()).toBe(false)
  act(() => result.current())
  // One call came from Leave, the second without a question.
  expect(onBack).toHaveBeenCalledTimes(2)
})
