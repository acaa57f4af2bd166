import { act, renderHook } from '@testing-library/react'
import { useState } from 'react'
import { expect, it, onTestFinished, vi } from 'vitest'
import { takeCodes } from '#/platform/readerCodes'
import { useCodeAware } from './useCodeAware'

it.each([
  ['in the place of a selected quantity', '8', '', -1],
  ['behind a quantity', '8', '8', -1],
  ['into an empty field', '', '', -1],
  // A phone draws what the first key did, and a reader's signal may be sent again.
  ['with a stop after its first key', '8', '', 0],
  ['with a stop in its middle', '8', '8', 6],
  ['with a stop before its Enter', '8', '', 12],
])('takes a code that is read %s, and leaves what was there', (_where, quantity, kept, stop) => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const codes: string[] = []
  const leave = takeCodes((code) => codes.push(code))
  const { result } = renderHook(() => {
    const [value, onChangeText] = useState(quantity)
    return { value, ...useCodeAware({ value, onChangeText }) }
  })
  let text = kept
  for (const [at, digit] of Object.entries('8900000100071')) {
    text += digit
    act(() => void result.current.onChangeText(text))
    vi.advanceTimersByTime(Number(at) === stop ? 150 : 10)
  }
  act(() => void result.current.onSubmitEditing({ nativeEvent: { text } } as never))
  expect([codes, result.current.value]).toEqual([['8900000100071'], quantity])
  leave()
})
