/*
 * Puts a visible label over the sign-in kit's text field and speaks the same words as its name.
 */
import type { TextInputProps } from 'react-native'
import { TextField } from '../signin/TextField'
import { useTheme } from '../theme/theme'
import { FieldLabel } from './FieldLabel'

interface FieldProps extends TextInputProps {
  label: string
  isDay?: boolean | undefined
}

/** A text field under its label. */
export function Field({ label, ...input }: FieldProps) {
  const t = useTheme()
  // The caller's props are spread last, so an aria-label among them replaces the label as spoken
  // name.
  return (
    <>
      <FieldLabel>{label}</FieldLabel>
      <TextField t={t} name="" aria-label={label} {...input} />
    </>
  )
}
