import { act, renderHook } from '@testing-library/react'
import { useState } from 'react'
import { expect, it, onTestFinished } from 'vitest'
import { takeCodes } from '#/platform/readerCodes'
import { useCodeAware } from './useCodeAware'

/** Somebody types into a field, or a reader does, while the counter takes codes. */
function fieldWith(quantity: string) {
  const codes: string[] = []
  onTestFinished(takeCodes((code) => codes.push(code)))
  const { result } = renderHook(() => {
    const [value, onChangeText] = useState(quantity)
    return { value, ...useCodeAware({ value, onChangeText }) }
  })
  let timeStamp = 0
  let text = quantity
  const key = (digit: string, ms: number) => {
    timeStamp += ms
    text += digit
    result.current.onChange({ timeStamp } as never)
    result.current.onChangeText(text)
  }
  return {
    key,
    /** An entered field has all of its text selected: the next key takes its place. */
    select: () => void (text = ''),
    enter: (ms: number) => {
      timeStamp += ms
      result.current.onSubmitEditing({ timeStamp, nativeEvent: { text } } as never)
    },
    codes,
    value: () => result.current.value,
  }
}

const CODE = '8900000100071'

it.each([
  ['in the place of a selected quantity', '8', true, -1],
  ['behind a quantity', '8', false, -1],
  ['into an empty field', '', false, -1],
  // A phone draws what the first key did, and a reader's signal may be sent again.
  ['with a stop after its first key', '8', true, 1],
  ['with a stop in its middle', '8', false, 7],
  ['with a stop before its Enter', '8', true, 13],
])('takes a code that is read %s, and leaves what was there', (_where, quantity, select, stop) => {
  const msBefore = (at: number) => (at === stop ? 150 : 10)
  const atOnce = (hear: () => void) => hear()
  // A busy phone hears of all keys at once, and draws after the last.
  for (const [drawsAll, drawsEach] of [[atOnce, act] as const, [act, atOnce] as const]) {
    const field = fieldWith(quantity)
    if (select) field.select()
    drawsAll(() => {
      for (const [at, digit] of Array.from(CODE).entries()) {
        drawsEach(() => field.key(digit, msBefore(at)))
      }
      drawsEach(() => field.enter(msBefore(CODE.length)))
    })
    expect([field.codes, field.value()]).toEqual([[CODE], quantity])
  }
})

it.each([['1', '5', '0', '0'], ['1500']])(
  'takes no price for a code when a busy phone hears late of %s',
  (...keys) => {
    const field = fieldWith('')
    act(() => {
      for (const key of keys) field.key(key, 120)
      field.enter(150)
    })
    expect([field.codes, field.value()]).toEqual([[], '1500'])
  },
)

it('takes each of two packets that a busy phone has in one field', () => {
  const field = fieldWith('8')
  for (const code of [CODE, '8900000100019']) {
    act(() => field.key(code, 30))
    act(() => field.enter(10))
  }
  expect([field.codes, field.value()]).toEqual([[CODE, '8900000100019'], '8'])
})
