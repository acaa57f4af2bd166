/*
 * Draws a narrow number box whose text the caller owns: it shows value and passes each change on
 * untouched. It does not check numbers itself; the caller judges the text and says so in isBad.
 */
import { StyleSheet, type TextInputProps } from 'react-native'
import { TextInput } from '#/ui/TextInput'
import { selectOnFocus } from '#/platform/selectOnFocus'
import { control, fonts, useTheme } from '#/ui/theme/theme'

interface SmallBoxProps extends Pick<TextInputProps, 'keyboardType' | 'maxLength'> {
  label: string
  value: string
  onChange: (text: string) => void
  /**
   * Wins over the other border colours. Otherwise a box with text gets the accent, and one that is
   * empty or holds only spaces gets the plain border.
   */
  isBad?: boolean
}

/** One of many number boxes in a grid. */
export function SmallBox({ label, value, onChange, isBad = false, ...input }: SmallBoxProps) {
  const t = useTheme()
  return (
    <TextInput
      aria-label={label}
      placeholder="0"
      placeholderTextColor={t.inputBorder}
      {...selectOnFocus()}
      value={value}
      onChangeText={onChange}
      {...input}
      style={[
        styles.box,
        {
          color: isBad ? t.danger : t.textPrimary,
          backgroundColor: t.inputBg,
          borderColor: isBad ? t.danger : value.trim() ? t.accent : t.inputBorder,
          outlineColor: isBad ? t.danger : t.accent,
        },
      ]}
    />
  )
}

/**
 * Width of a grid column, shared with VariantGrid. The box is 6 narrower, 52, which leaves 3 on
 * either side when it is centred.
 */
export const CELL = 58

const styles = StyleSheet.create({
  box: {
    width: CELL - 6,
    minHeight: control.btn,
    borderWidth: 1,
    borderRadius: 8,
    paddingHorizontal: 4,
    textAlign: 'center',
    fontFamily: fonts.semibold,
    fontSize: 15,
  },
})
