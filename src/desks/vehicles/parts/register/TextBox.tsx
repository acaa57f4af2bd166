import { StyleSheet, type TextInputProps } from 'react-native'
import { Input } from '#/ui/doc/Input'

interface TextBoxProps {
  label: string
  value: string
  onChange: (text: string) => void
  max?: number | undefined
  /** What is typed: words where nothing is said. */
  kind?: 'money' | 'whole' | 'day' | 'phone' | 'capitals' | undefined
  /** What a day looks like, after its name. */
  example?: string | undefined
  /** What an empty box says, where that is not its name. */
  placeholder?: string | undefined
}

const KEYBOARD: Readonly<Record<string, TextInputProps>> = {
  money: { keyboardType: 'decimal-pad' },
  whole: { keyboardType: 'number-pad' },
  day: { keyboardType: 'numbers-and-punctuation', maxLength: 10 },
  phone: { keyboardType: 'phone-pad' },
  capitals: { autoCapitalize: 'characters' },
}

const cleaned = (text: string, kind: TextBoxProps['kind']): string => {
  if (kind === 'whole') return text.replace(/\D/g, '')
  return kind === 'capitals' ? text.toUpperCase() : text
}

/** One box of a form, under its own name. */
export function TextBox({ label, value, onChange, max, kind, example, ...look }: TextBoxProps) {
  return (
    <Input
      placeholder={look.placeholder ?? (example ? `${label} ${example}` : label)}
      name={label}
      aria-label={label}
      value={value}
      onChangeText={(text) => onChange(cleaned(text, kind))}
      {...(max !== undefined && { maxLength: max })}
      {...(kind && KEYBOARD[kind])}
      style={styles.box}
    />
  )
}

const styles = StyleSheet.create({ box: { marginTop: 4, marginBottom: 6 } })
