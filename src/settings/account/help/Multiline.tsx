/*
 * A text box of several lines for what is written to support, shared by the new question and the
 * reply. The caller owns the text and sets the height; the length limit is the same for both.
 */
import { StyleSheet } from 'react-native'
import { TextInput } from '#/ui/TextInput'
import { fonts, soft, textSize, useTheme } from '#/ui/theme/theme'
import { MESSAGE_MAX } from './rules/limits'

interface MultilineProps {
  /**
   * Also read out as the label of the box, so it must make sense by itself.
   */
  placeholder: string
  value: string
  onChangeText: (text: string) => void
  height: number
}

/**
 * The rest holds value and onChangeText. It is spread first, so the fixed props below win.
 */
export function Multiline({ placeholder, height, ...input }: MultilineProps) {
  const t = useTheme()
  return (
    <TextInput
      {...input}
      multiline
      placeholder={placeholder}
      aria-label={placeholder}
      placeholderTextColor={t.textTertiary}
      maxLength={MESSAGE_MAX}
      autoCapitalize="sentences"
      style={[
        styles.box,
        { height, color: t.textPrimary, backgroundColor: t.inputBg, borderColor: t.inputBorder },
        soft(t, 'press'),
      ]}
    />
  )
}

/**
 * Android would otherwise centre the text vertically in a tall box.
 */
const styles = StyleSheet.create({
  box: {
    borderWidth: 1,
    borderRadius: 9,
    padding: 13,
    marginBottom: 14,
    textAlignVertical: 'top',
    fontFamily: fonts.body,
    fontSize: textSize.body,
  },
})
