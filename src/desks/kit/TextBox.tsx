import { StyleSheet, type TextInputProps, View } from 'react-native'
import { Words } from '#/ui/Words'
import { Input } from '#/ui/doc/Input'
import { Guided } from '#/ui/page/GuideAnchor'
import type { TextKind } from './rules/fields'

interface TextBoxProps {
  label: string
  value: string
  onChange: (text: string) => void
  field: { readonly kind: TextKind; readonly most?: number }
  /** What is wrong with the text. */
  problem?: string | undefined
  /** What an empty box says, where that is not its name. */
  placeholder?: string | undefined
  /** The name by which the guide finds it. */
  guide?: string | undefined
}

const KEYBOARD: Readonly<Record<TextKind, TextInputProps>> = {
  words: {},
  lines: { multiline: true },
  capitals: { autoCapitalize: 'characters' },
  phone: { keyboardType: 'phone-pad' },
  whole: { keyboardType: 'number-pad' },
  decimal: { keyboardType: 'decimal-pad' },
}

/** One box of a form, under its own name. What is typed stays as it is typed, and is read when it is saved. */
export function TextBox({ label, value, onChange, field, problem, ...look }: TextBoxProps) {
  const { kind, most } = field
  return (
    <Guided guide={look.guide}>
      <View style={styles.box}>
        <Input
          placeholder={look.placeholder ?? label}
          name={label}
          aria-label={label}
          aria-invalid={problem !== undefined}
          value={value}
          onChangeText={(text) => onChange(kind === 'capitals' ? text.toUpperCase() : text)}
          {...(most !== undefined && { maxLength: most })}
          {...KEYBOARD[kind]}
        />
        {problem !== undefined && <Words tone="danger">{problem}</Words>}
      </View>
    </Guided>
  )
}

const styles = StyleSheet.create({ box: { marginTop: 4, marginBottom: 6, gap: 3 } })
