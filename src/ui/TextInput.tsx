import type { Ref } from 'react'
import {
  TextInput as PlainInput,
  type TextInputInstance,
  type TextInputProps as PlainProps,
} from 'react-native'
import { plainTyping, withoutGaps } from '#/billing/plainTyping'

export interface TextInputProps extends PlainProps {
  ref?: Ref<TextInputInstance> | undefined
}

/** Those that show digits first, so that only figures are meant there. */
const OF_FIGURES: readonly PlainProps['keyboardType' | 'inputMode'][] = [
  ...(['decimal-pad', 'number-pad', 'numeric', 'numbers-and-punctuation', 'phone-pad'] as const),
  ...(['decimal', 'tel'] as const),
]

/** Room for the blanks and unseen signs of a copied code: the phone would cut its last digits off for them. */
const ROOM = 20

/** Whether the text is the one before with one key more. */
function isOneKeyMore(text: string, before: string): boolean {
  let at = 0
  while (at < before.length && text[at] === before[at]) at += 1
  return text.slice(at + 1) === before.slice(at)
}

/** What a box with room for so many takes, as the phone itself would but for the blanks of what is pasted. */
function fitted(text: string, before: string, most: number): string {
  // What stood there before the box had its length may be shortened key by key.
  if (text.length <= Math.max(most, before.length)) return text
  // A key too many changes nothing: typed in the middle, it would push the last one out.
  return isOneKeyMore(text, before) ? before : withoutGaps(text).slice(0, most)
}

/** The field under every box of the application: it hands on what somebody sees in it. */
export function TextInput({ onChangeText, maxLength, ...input }: TextInputProps) {
  const isFigures =
    OF_FIGURES.includes(input.keyboardType ?? input.inputMode) ||
    input.autoCapitalize === 'characters'
  const isCut = isFigures && maxLength !== undefined
  return (
    <PlainInput
      {...input}
      maxLength={isCut ? maxLength + ROOM : maxLength}
      onChangeText={(typed) => {
        const text = plainTyping(typed, isFigures)
        onChangeText?.(isCut ? fitted(text, input.value ?? '', maxLength) : text)
      }}
    />
  )
}
