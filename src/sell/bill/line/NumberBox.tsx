import { useState } from 'react'
import { selectOnFocus } from '#/platform/selectOnFocus'
import { StyleSheet, Text, type TextInputProps, View } from 'react-native'
import { TextInput } from '#/ui/TextInput'
import { control, fonts, textSize, useTheme } from '#/ui/theme/theme'
import { useTyped } from '#/ui/form/useTyped'
import { useCodeAware } from '#/ui/reader/useCodeAware'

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
  /** Told when somebody begins to type into it, and when they have left it. */
  onTyping?: (isTyping: boolean) => void
}

/**
 * A box for a quantity, a price or a discount; its edge tells whether the number can be read. It throws no
 * shadow: a long bill has hundreds of them, and a cheap phone would scroll them slowly.
 */
export function NumberBox({
  label,
  value,
  onChange,
  before,
  after,
  state = 'plain',
  flex = 1,
  onTyping,
  ...input
}: NumberBoxProps) {
  const t = useTheme()
  const { shown, type, hand } = useTyped(value, onChange)
  const [hasFocus, setFocus] = useState(false)
  const edge = { plain: t.inputBorder, accent: t.accent, danger: t.danger }[state]
  const beside = [styles.beside, { color: t.textTertiary }]
  return (
    <View
      style={[
        styles.box,
        { flex, backgroundColor: t.inputBg, borderColor: edge, outlineColor: t.accent },
        hasFocus && styles.focus,
      ]}
    >
      {before ? <Text style={beside}>{before}</Text> : null}
      <TextInput
        aria-label={label}
        value={shown}
        {...useCodeAware({ value: shown, onChangeText: type })}
        onBlur={() => {
          setFocus(false)
          hand()
          onTyping?.(false)
        }}
        keyboardType="decimal-pad"
        {...selectOnFocus(() => {
          setFocus(true)
          onTyping?.(true)
        })}
        placeholderTextColor={t.textTertiary}
        {...input}
        style={[
          styles.input,
          { color: state === 'danger' ? t.danger : t.textPrimary },
          shown === '' && styles.hint,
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
  focus: { outlineStyle: 'solid', outlineWidth: 2 },
  input: {
    flex: 1,
    // A text field of the browser has a width of its own, which must give way.
    minWidth: 0,
    paddingVertical: 8,
    fontFamily: fonts.semibold,
    fontSize: 15,
    // The box is what looks like the field.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  // What is only suggested must not look typed.
  hint: { fontFamily: fonts.body },
  beside: { fontFamily: fonts.medium, fontSize: textSize.label },
})
