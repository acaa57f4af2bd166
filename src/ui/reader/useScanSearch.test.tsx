/*
 * Plays keys into a search field at a steady pace, then Enter, and checks what is searched and
 * whether it counts as scanned. Only the pace tells the two apart: 120 ms between keys is a
 * person, 10 ms a reader.
 */
import { act, renderHook } from '@testing-library/react'
import { useState } from 'react'
import { expect, it, onTestFinished, vi } from 'vitest'
import { useScanSearch } from './useScanSearch'

it.each([
  ['typed', 120, 'as', 'as-0012', ['as-0012', false]],
  ['scanned', 10, '', 'AS-0012', ['AS-0012', true]],
  // Somebody had begun to type when the card was read.
  ['scanned', 10, 'as', 'asMH-0012', ['MH-0012', true]],
])('tells what was %s', (_how, pace, start, whole, searched) => {
  // The hook takes its times from Date.now, which moves here only with the fake timers.
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const onSearch = vi.fn()
  const { result } = renderHook(() => {
    const [value, onChangeText] = useState(start)
    return useScanSearch({ value, onChangeText, onSearch })
  })
  for (let at = start.length; at < whole.length; at++) {
    act(() => void result.current.onChangeText?.(whole.slice(0, at + 1)))
    vi.advanceTimersByTime(pace)
  }
  act(() => void result.current.onSubmitEditing?.({ nativeEvent: { text: whole } } as never))
  expect(onSearch.mock.calls).toEqual([searched])
  // A code replaces the whole field: of asMH-0012 the typed "as" is gone.
  expect(result.current.value).toBe(searched[0])
})
