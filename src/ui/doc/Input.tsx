import { StyleSheet, TextInput, type TextInputProps } from 'react-native'
import { control, fonts, soft, textSize, useTheme } from '../theme/theme'

export function Input({ style, ...input }: TextInputProps) {
  const t = useTheme()
  return (
    <TextInput
      placeholderTextColor={t.textTertiary}
      autoCorrect={false}
      aria-label={input.placeholder}
      {...input}
      style={[
        inputBox,
        {
          color: t.textPrimary,
          backgroundColor: t.inputBg,
          borderColor: t.inputBorder,
          // The browser rings the field that has the focus; a phone draws no outline.
          outlineColor: t.accent,
        },
        soft(t, 'press'),
        style,
      ]}
    />
  )
}

const styles = StyleSheet.create({
  box: {
    minHeight: control.input,
    borderWidth: 1,
    borderRadius: 9,
    paddingHorizontal: 12,
    paddingVertical: 8,
    fontFamily: fonts.medium,
    fontSize: textSize.body,
  },
})

/** For what looks like an input and opens a sheet. */
export const inputBox = styles.box
