import { fireEvent, render } from '@testing-library/react'
import type { TextInputProps } from 'react-native'
import { expect, it } from 'vitest'
import { TextInput } from './TextInput'

it.each<[TextInputProps, pasted: string, told: string]>([
  [{ keyboardType: 'decimal-pad' }, '१२०.५०', '120.50'],
  [{ keyboardType: 'phone-pad' }, '\u202a+૯૧ 98250\u00a012345\u202c', '+91 98250 12345'],
  [{ autoCapitalize: 'characters' }, 'GJ ૦૫ AB １２３４', 'GJ 05 AB 1234'],
  [{ keyboardType: 'number-pad', maxLength: 6 }, '380 001 ', '380001'],
  [{ autoCapitalize: 'characters', maxLength: 15 }, '24 aaacc 1206d 1zm', '24aaacc1206d1zm'],
  // One key too many.
  [{ autoCapitalize: 'characters', maxLength: 8, value: 'GJ 05 AB' }, 'GJ 05 AB1', 'GJ 05 AB'],
  [{ keyboardType: 'number-pad', maxLength: 6, value: '380001' }, '3809001', '380001'],
  // Longer than the box takes today, and shortened key by key.
  [
    { keyboardType: 'phone-pad', maxLength: 10, value: '0091 98250 12345' },
    '091 98250 12345',
    '091 98250 12345',
  ],
  // A name keeps its own digits, and the signs that join its letters.
  [{}, '\u200eરમેશ ૨ श्री\u200dमती\ufeff', 'રમેશ ૨ श्री\u200dमती'],
  [{}, '\u200b', ''],
])('hands on what somebody sees: %j with %j', (input, pasted, told) => {
  const texts: string[] = []
  const { getByRole } = render(<TextInput {...input} onChangeText={(text) => texts.push(text)} />)
  fireEvent.change(getByRole('textbox'), { target: { value: pasted } })
  expect(texts).toEqual([told])
})
