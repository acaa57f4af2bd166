/*
 * Checks on a rendered field that focus selects its text at once and again after a timer, unless a
 * key came between.
 */
import { fireEvent, render, screen } from '@testing-library/react'
import { TextInput } from 'react-native'
import { expect, it, vi } from 'vitest'
import { selectOnFocus } from './selectOnFocus'

it('selects the text for the first key to replace, and never a key that was quick', () => {
  vi.useFakeTimers()
  render(<TextInput aria-label="Price" defaultValue="52" {...selectOnFocus()} />)
  const field = screen.getByLabelText<HTMLInputElement>('Price')
  const select = vi.spyOn(field, 'select')

  field.focus()
  vi.runAllTimers()
  expect(select).toHaveBeenCalledTimes(2)

  field.blur()
  field.focus()
  fireEvent.input(field, { target: { value: '1' } })
  vi.runAllTimers()
  // Two from the first focus, one from the second: the input event held the later selection back.
  expect(select).toHaveBeenCalledTimes(3)
  vi.useRealTimers()
})
