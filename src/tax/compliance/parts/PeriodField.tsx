import { useState } from 'react'
import { Field } from '#/ui/compact/Field'

/** Keys are written in capitals, whatever was typed. */
export const asKey = (typed: string): string => typed.trim().toUpperCase()

interface PeriodFieldProps {
  label: string
  value: string
  onChange: (key: string) => void
  disabled?: boolean
}

/** Takes the key of a return's period, such as "082026". */
export function PeriodField({ label, value, onChange, disabled = false }: PeriodFieldProps) {
  return (
    <Field
      label={label}
      value={value}
      onChangeText={(typed) => onChange(asKey(typed))}
      autoCapitalize="characters"
      autoCorrect={false}
      maxLength={7}
      editable={!disabled}
    />
  )
}

/** A key is typed letter by letter: only a whole one is asked for. */
export function usePeriodKey(first: string, isKey: (key: string) => boolean) {
  const [typed, setTyped] = useState(first)
  return { typed, setTyped, key: isKey(typed) ? typed : null }
}
