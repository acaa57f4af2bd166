import { StyleSheet, Text, type TextInputProps, View } from 'react-native'
import { TextField } from '../signin/TextField'
import { fonts, useTheme } from '../theme/theme'
import { FormLabel } from './FormLabel'

interface FieldProps extends TextInputProps {
  label: string
  isDay?: boolean | undefined
  /** What is wrong with the text. */
  error?: string | undefined
}

export function Field({ label, error, ...input }: FieldProps) {
  const t = useTheme()
  return (
    <View>
      <FormLabel>{label}</FormLabel>
      <TextField t={t} name="" aria-label={label} {...input} />
      {error ? <Text style={[styles.error, { color: t.danger }]}>{error}</Text> : null}
    </View>
  )
}

const styles = StyleSheet.create({
  // The text field leaves room below itself, which its error moves into.
  error: {
    fontFamily: fonts.medium,
    fontSize: 11,
    lineHeight: 16,
    marginTop: -8,
    marginBottom: 11,
  },
})
