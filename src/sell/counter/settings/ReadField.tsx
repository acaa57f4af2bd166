import { useState } from 'react'
import type { TextInputProps } from 'react-native'
import { Field } from '#/ui/page/Field'

interface ReadFieldProps<Value> extends Pick<TextInputProps, 'keyboardType'> {
  label: string
  value: Value
  /** The value as text. */
  text: (value: Value) => string
  /** Null for a text that says nothing. */
  read: (typed: string) => Value | null
  onChange: (value: Value) => void
}

/**
 * A field for something that is more than its text. On the way to "60" somebody types "6": when the
 * text ends as nonsense, the value is again what it was before.
 */
export function ReadField<Value>(props: ReadFieldProps<Value>) {
  const { label, value, text, read, onChange, keyboardType } = props
  const [typing, setTyping] = useState<{ typed: string; before: Value } | null>(null)
  return (
    <Field
      label={label}
      keyboardType={keyboardType}
      value={typing?.typed ?? text(value)}
      onChangeText={(typed) => {
        const before = typing ? typing.before : value
        setTyping({ typed, before })
        onChange(read(typed) ?? before)
      }}
      onBlur={() => setTyping(null)}
    />
  )
}
