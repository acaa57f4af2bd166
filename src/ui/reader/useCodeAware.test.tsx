import { act, renderHook } from '@testing-library/react'
import { useState } from 'react'
import { expect, it } from 'vitest'
import { takeCodes } from '../../platform/readerCodes'
import { useCodeAware } from './useCodeAware'

it.each([
  ['in the place of a selected quantity', '8', ''],
  ['behind a quantity', '8', '8'],
  ['into an empty field', '', ''],
])('takes a code that is read %s, and leaves what was there', (_where, quantity, kept) => {
  const codes: string[] = []
  const leave = takeCodes((code) => codes.push(code))
  const { result } = renderHook(() => {
    const [value, onChangeText] = useState(quantity)
    return { value, ...useCodeAware({ value, onChangeText }) }
  })
  let text = kept
  for (const digit of '8900000100071') {
    text += digit
    act(() => void result.current.onChangeText(text))
  }
  act(() => void result.current.onSubmitEditing({ nativeEvent: { text } } as never))
  expect([codes, result.current.value]).toEqual([['8900000100071'], quantity])
  leave()
})
