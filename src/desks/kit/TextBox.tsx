import { memo, useEffect, useRef } from 'react'
import { StyleSheet, type TextInputInstance, type TextInputProps, View } from 'react-native'
import { ScanButton } from '#/devices/scan/ScanButton'
import { Words } from '#/ui/Words'
import { Input } from '#/ui/doc/Input'
import { FormLabel } from '#/ui/form/FormLabel'
import { Guided } from '#/ui/page/GuideAnchor'
import type { TextKind } from './rules/fields'

interface TextBoxProps {
  label: string
  value: string
  onChange: (text: string) => void
  field: { readonly kind: TextKind; readonly most?: number }
  /** What is wrong with the text. */
  problem?: string | undefined
  /** What goes in, under a box with which nothing is wrong. */
  hint?: string | undefined
  /** What an empty box says, where that is not its name. */
  placeholder?: string | undefined
  /** Takes a scanned code, or gives null for one that is none of these. */
  scan?: ((code: string) => string | null) | undefined
  /** What may be typed, such as "e.g. 45210": its name stands above the box then. */
  example?: string | undefined
  /** The name by which the guide finds it. */
  guide?: string | undefined
  /** For a box that fills a list: Enter, which barcode readers press too, puts the text there. The next one goes in. */
  onEnter?: (() => void) | undefined
  /** The one box of a sheet, which is typed into at once. */
  autoFocus?: boolean | undefined
}

const KEYBOARD: Readonly<Record<TextKind, TextInputProps>> = {
  words: {},
  lines: { multiline: true },
  capitals: { autoCapitalize: 'characters' },
  phone: { keyboardType: 'phone-pad' },
  whole: { keyboardType: 'number-pad' },
  decimal: { keyboardType: 'decimal-pad' },
  // A phone's decimal keyboard has no minus.
  signed: { keyboardType: 'numeric' },
}

/** In the box after Enter. A browser knows the older name alone. */
const STAYS = { submitBehavior: 'submit', blurOnSubmit: false } as const

/** One box of a form, under its own name. What is typed stays as it is typed, and is read when it is saved. */
export const TextBox = memo(function TextBox({
  label,
  value,
  onChange,
  field,
  problem,
  scan,
  ...look
}: TextBoxProps) {
  const { kind, most } = field
  const input = useRef<TextInputInstance>(null)
  // A menu that closes as the sheet opens gives the focus back to the row below.
  useEffect(() => {
    if (look.autoFocus) input.current?.focus()
  }, [look.autoFocus])
  const take = (code: string): string | null => {
    const text = scan?.(code) || null
    if (text !== null) onChange(text)
    return text
  }
  return (
    <Guided guide={look.guide}>
      <View style={styles.box}>
        {look.example !== undefined && <FormLabel>{label}</FormLabel>}
        <View style={styles.row}>
          <Input
            ref={input}
            placeholder={look.example ?? look.placeholder ?? label}
            name={look.example === undefined ? label : ''}
            aria-label={label}
            aria-invalid={problem !== undefined}
            autoFocus={look.autoFocus}
            value={value}
            onChangeText={(text) => onChange(kind === 'capitals' ? text.toUpperCase() : text)}
            {...(most !== undefined && { maxLength: most })}
            {...(look.onEnter && { onSubmitEditing: look.onEnter, ...STAYS })}
            {...KEYBOARD[kind]}
            style={styles.input}
          />
          {scan && <ScanButton compact onCode={take} />}
        </View>
        {problem !== undefined && <Words tone="danger">{problem}</Words>}
        {problem === undefined && look.hint && <Words tone="quiet">{look.hint}</Words>}
      </View>
    </Guided>
  )
})

const styles = StyleSheet.create({
  box: { marginTop: 4, marginBottom: 6, gap: 3 },
  row: { flexDirection: 'row', gap: 8 },
  input: { flex: 1, minWidth: 0 },
})
