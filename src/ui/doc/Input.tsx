import type { Ref } from 'react'
import {
  type StyleProp,
  StyleSheet,
  type TextInputInstance,
  type TextInputProps,
  View,
  type ViewStyle,
} from 'react-native'
import { TextInput } from '#/ui/TextInput'
import { FieldName, underName } from '../FieldName'
import { DAY_MARK_WIDTH, DayMark } from '../form/DayMark'
import { control, fonts, soft, textSize, useTheme } from '../theme/theme'

interface InputProps extends Omit<TextInputProps, 'style'> {
  /** What a filled box is called; its placeholder, unless that is an example. Empty under a label. */
  name?: string | undefined
  /** A day: it can be typed, or picked from the calendar. */
  isDay?: boolean | undefined
  ref?: Ref<TextInputInstance>
  style?: StyleProp<ViewStyle>
}

export function Input({ name, isDay = false, style, ...input }: InputProps) {
  const t = useTheme()
  const shownName = input.value ? (name ?? input.placeholder) : undefined
  return (
    <View
      style={[
        styles.box,
        { backgroundColor: t.inputBg, borderColor: t.inputBorder },
        soft(t, 'press'),
        style,
      ]}
    >
      <TextInput
        placeholderTextColor={t.textTertiary}
        autoCorrect={false}
        aria-label={input.placeholder}
        {...input}
        style={[
          styles.input,
          input.multiline && styles.tall,
          // The browser rings the field that has the focus; a phone draws no outline.
          { color: t.textPrimary, outlineColor: t.accent },
          shownName ? underName : null,
          isDay && styles.beforeMark,
        ]}
      />
      {shownName ? <FieldName>{shownName}</FieldName> : null}
      {isDay && input.editable !== false && (
        <DayMark value={input.value} onPick={input.onChangeText} />
      )}
    </View>
  )
}

const box = { minHeight: control.input, borderWidth: 1, borderRadius: 9 } as const

const styles = StyleSheet.create({
  box,
  choice: { ...box, paddingHorizontal: 12, paddingVertical: 8 },
  input: {
    flexGrow: 1,
    // A text field of the browser has a width of its own, which must give way.
    minWidth: 0,
    borderRadius: 8,
    paddingHorizontal: 12,
    paddingVertical: 8,
    fontFamily: fonts.medium,
    fontSize: textSize.body,
  },
  beforeMark: { paddingRight: DAY_MARK_WIDTH },
  tall: { textAlignVertical: 'top' },
})

/** For what looks like an input and opens a sheet. */
export const inputBox = styles.choice
