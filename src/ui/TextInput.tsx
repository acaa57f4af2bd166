import type { Ref } from 'react'
import {
  TextInput as PlainInput,
  type TextInputInstance,
  type TextInputProps as PlainProps,
} from 'react-native'
import { plainTyping } from './plainTyping'

export interface TextInputProps extends PlainProps {
  ref?: Ref<TextInputInstance> | undefined
}

/** Those that show digits first, so that only figures are meant there. */
const OF_FIGURES: readonly PlainProps['keyboardType'][] = [
  'decimal-pad',
  'number-pad',
  'numeric',
  'numbers-and-punctuation',
  'phone-pad',
]

/** The field under every box of the application: it hands on what somebody sees in it. */
export function TextInput({ onChangeText, ...input }: TextInputProps) {
  const isFigures = OF_FIGURES.includes(input.keyboardType) || input.autoCapitalize === 'characters'
  return (
    <PlainInput {...input} onChangeText={(text) => onChangeText?.(plainTyping(text, isFigures))} />
  )
}
