import type { Ref } from 'react'
import {
  TextInput as PlainInput,
  type TextInputInstance,
  type TextInputProps as PlainProps,
} from 'react-native'
import { fittedCode, plainTyping } from '#/i18n/plainTyping'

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
        onChangeText?.(isCut ? fittedCode(text, maxLength) : text)
      }}
    />
  )
}
