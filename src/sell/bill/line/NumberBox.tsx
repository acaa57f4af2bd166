import { startTransition, useState } from 'react'
import { StyleSheet, Text, TextInput, type TextInputProps, View } from 'react-native'
import { control, fonts, textSize, useTheme } from '../../../ui/theme/theme'

interface NumberBoxProps extends Pick<TextInputProps, 'placeholder' | 'editable'> {
  label: string
  value: string
  onChange: (text: string) => void
  /** Stands before the number: ₹, −%. */
  before?: string
  /** Stands after it: a unit. */
  after?: string
  state?: 'plain' | 'accent' | 'danger'
  /** Its share of the width. */
  flex?: number
}

/**
 * A box for a quantity, a price or a discount; its edge tells whether the number can be read. It shows
 * a key at once, and the bill that hangs on it as soon as it has been worked out.
 */
export function NumberBox({
  label,
  value,
  onChange,
  before,
  after,
  state = 'plain',
  flex = 1,
  ...input
}: NumberBoxProps) {
  const t = useTheme()
  const [typed, setTyped] = useState<string | null>(null)
  const type = (text: string) => {
    setTyped(text)
    startTransition(() => {
      onChange(text)
      setTyped(null)
    })
  }
  const edge = { plain: t.inputBorder, accent: t.accent, danger: t.danger }[state]
  const beside = [styles.beside, { color: t.textTertiary }]
  return (
    <View style={[styles.box, { flex, backgroundColor: t.inputBg, borderColor: edge }]}>
      {before ? <Text style={beside}>{before}</Text> : null}
      <TextInput
        aria-label={label}
        value={typed ?? value}
        onChangeText={type}
        keyboardType="decimal-pad"
        selectTextOnFocus
        placeholderTextColor={t.textTertiary}
        {...input}
        style={[
          styles.input,
          { color: state === 'danger' ? t.danger : t.textPrimary, outlineColor: t.accent },
        ]}
      />
      {after ? (
        <Text style={beside} numberOfLines={1}>
          {after}
        </Text>
      ) : null}
    </View>
  )
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    minHeight: control.btn,
    minWidth: 0,
    borderWidth: 1,
    borderRadius: 9,
    paddingHorizontal: 10,
  },
  // A text field of the browser has a width of its own, which must give way.
  input: { flex: 1, minWidth: 0, paddingVertical: 8, fontFamily: fonts.semibold, fontSize: 15 },
  beside: { fontFamily: fonts.medium, fontSize: textSize.label },
})
