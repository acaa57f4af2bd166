/*
 * Draws a labelled text input narrow enough to stand beside others in a wrapping row. It keeps no
 * text itself: value and change handler pass through to TextInput with the other props.
 */
import { StyleSheet, Text, type TextInputProps, View } from 'react-native'
import { TextInput } from '#/ui/TextInput'
import { fonts, soft, textSize, useTheme } from '#/ui/theme/theme'

/**
 * The style prop is left out because the input sets its own.
 */
interface MiniProps extends Omit<TextInputProps, 'style'> {
  label: string
  danger?: boolean
}

/** A small field that shares its line with others. */
export function Mini({ label, danger = false, ...input }: MiniProps) {
  const t = useTheme()
  // The caller's props are spread after the defaults, so they may override autoCorrect or the
  // aria-label, while the style comes last and stays fixed.
  return (
    <View style={styles.column}>
      <Text style={[styles.label, { color: t.textSecondary }]}>{label}</Text>
      <TextInput
        aria-label={label}
        autoCorrect={false}
        placeholderTextColor={t.textTertiary}
        {...input}
        style={[
          styles.input,
          {
            color: t.textPrimary,
            backgroundColor: t.inputBg,
            borderColor: danger ? t.danger : t.inputBorder,
            outlineColor: danger ? t.danger : t.accent,
          },
          soft(t, 'press', danger),
        ]}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  column: { flexGrow: 1, flexBasis: 130, marginTop: 12 },
  label: { fontFamily: fonts.medium, fontSize: textSize.label },
  input: {
    minHeight: 44,
    borderWidth: 1,
    borderRadius: 8,
    paddingHorizontal: 12,
    marginTop: 6,
    fontFamily: fonts.medium,
    fontSize: 14,
  },
})
