/*
 * Draws a text input with an optional label above and a hint below, and for a day a mark that
 * opens another way to fill it. The text belongs to the caller: `value` and `onChangeText` pass
 * through to the input.
 */
import { StyleSheet, Text, type TextInputProps, View } from 'react-native'
import { TextInput } from '#/ui/TextInput'
import { DAY_MARK_WIDTH, DayMark } from '../form/DayMark'
import { control, fonts, soft, textSize, useTheme } from '../theme/theme'
import { Guided } from './GuideAnchor'

/**
 * `style` is left out because the field sets the look itself.
 */
interface FieldProps extends Omit<TextInputProps, 'style'> {
  label?: string | undefined
  hint?: string | undefined
  /** The hint tells what is wrong with the text. */
  danger?: boolean | undefined
  guide?: string | undefined
  /** A day: it can be typed, or picked from the calendar. */
  isDay?: boolean | undefined
}

export function Field({ label, hint, danger = false, guide, isDay = false, ...input }: FieldProps) {
  const t = useTheme()
  // What stands before the spread `input` is a default that a caller can replace, such as
  // `autoCorrect`; the style after it cannot be replaced. The mark hands a picked day to
  // `onChangeText`, so the caller handles it like typed text. It is missing only when `editable`
  // is exactly false: left out, the field counts as editable.
  return (
    <Guided guide={guide}>
      <View style={styles.column}>
        {label ? <Text style={[styles.label, { color: t.textSecondary }]}>{label}</Text> : null}
        <View>
          <TextInput
            placeholderTextColor={t.textTertiary}
            autoCorrect={false}
            aria-label={label}
            {...input}
            style={[
              styles.input,
              input.multiline && styles.tall,
              input.editable === false && styles.shut,
              isDay && styles.beforeMark,
              {
                color: t.textPrimary,
                backgroundColor: t.inputBg,
                borderColor: danger ? t.danger : t.inputBorder,
                // The browser rings the field that has the focus; a phone draws no outline.
                outlineColor: danger ? t.danger : t.accent,
              },
              soft(t, 'press', danger),
            ]}
          />
          {isDay && input.editable !== false && (
            <DayMark value={input.value} onPick={input.onChangeText} />
          )}
        </View>
        {hint ? (
          <Text style={[styles.hint, { color: danger ? t.danger : t.textTertiary }]}>{hint}</Text>
        ) : null}
      </View>
    </Guided>
  )
}

/**
 * `beforeMark` sets only the right padding, which beats `paddingHorizontal`: the text ends before
 * the mark and still starts 12 points from the left. `tall` and its 90 points must follow `input`
 * in the style list to win over its least height; Android would centre the text without
 * `textAlignVertical`.
 */
const styles = StyleSheet.create({
  column: { marginTop: 12 },
  label: { fontFamily: fonts.medium, fontSize: textSize.label },
  input: {
    minHeight: control.input,
    borderWidth: 1,
    borderRadius: 8,
    paddingHorizontal: 12,
    paddingVertical: 8,
    marginTop: 6,
    fontFamily: fonts.medium,
    fontSize: textSize.body,
  },
  beforeMark: { paddingRight: DAY_MARK_WIDTH },
  tall: { minHeight: 90, paddingTop: 10, textAlignVertical: 'top' },
  shut: { opacity: 0.45 },
  hint: { fontFamily: fonts.medium, fontSize: 11, marginTop: 5 },
})
