import type { ReactNode } from 'react'
import { Pressable, StyleSheet, type TextInputProps, View } from 'react-native'
import { TextInput } from '#/ui/TextInput'
import { tr } from '#/i18n/tr'
import { FieldName, underName } from '../FieldName'
import { DAY_MARK_WIDTH, DayMark } from '../form/DayMark'
import { Eye } from '../icons/Eye'
import { useCodeAware } from '../reader/useCodeAware'
import { fonts, soft, type ThemeTokens } from '../theme/theme'

/** The frame's padding, an icon and the room after it. */
const AFTER_ICON = 13 + 16 + 9

interface TextFieldProps extends TextInputProps {
  t: ThemeTokens
  icon?: ReactNode
  /** The text is a secret; `show` lets it be read all the same. */
  secure?: boolean
  show?: boolean
  /** Adds the eye. */
  onToggleShow?: () => void
  /** Draws a warning border. */
  flag?: boolean
  /** A day: it can be typed, or picked from the calendar. */
  isDay?: boolean | undefined
  /** What a filled box is called; its placeholder, unless that is an example. Empty under a label. */
  name?: string | undefined
}

export function TextField({
  t,
  icon,
  secure = false,
  show = false,
  onToggleShow,
  flag = false,
  isDay = false,
  multiline = false,
  name,
  style,
  ...input
}: TextFieldProps) {
  // Then it is as large as its frame, to be tapped anywhere and ringed as one.
  const isAlone = !icon && !onToggleShow && !multiline
  const shownName = input.value ? (name ?? input.placeholder) : undefined
  return (
    <View
      style={[
        styles.frame,
        multiline && styles.tallFrame,
        isAlone && styles.filledFrame,
        { backgroundColor: t.inputBg, borderColor: flag ? t.warning : t.inputBorder },
        flag && styles.flagged,
        soft(t, 'press', flag),
      ]}
    >
      {icon ? <View style={styles.icon}>{icon}</View> : null}
      <TextInput
        placeholderTextColor={t.textTertiary}
        autoCapitalize="none"
        secureTextEntry={secure && !show}
        multiline={multiline}
        aria-label={input.placeholder}
        {...input}
        {...useCodeAware(input)}
        style={[
          styles.input,
          multiline && styles.tallInput,
          // The browser rings the field that has the focus; a phone draws no outline.
          { color: t.textPrimary, outlineColor: t.accent },
          isAlone ? styles.filling : styles.ringed,
          shownName ? underName : null,
          isDay && styles.beforeMark,
          style,
        ]}
      />
      {shownName ? <FieldName left={icon ? AFTER_ICON : 13}>{shownName}</FieldName> : null}
      {isDay && input.editable !== false && (
        <DayMark value={input.value} onPick={input.onChangeText} />
      )}
      {secure && onToggleShow ? (
        <Pressable
          role="button"
          aria-label={show ? tr('Hide') : tr('Show')}
          hitSlop={10}
          onPress={onToggleShow}
          style={styles.eye}
        >
          <Eye c={t.textTertiary} />
        </Pressable>
      ) : null}
    </View>
  )
}

const styles = StyleSheet.create({
  frame: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    borderWidth: 1,
    borderRadius: 8,
    paddingHorizontal: 13,
    marginBottom: 13,
  },
  tallFrame: { minHeight: 96, alignItems: 'flex-start', paddingVertical: 11 },
  filledFrame: { paddingHorizontal: 0 },
  filling: { alignSelf: 'stretch', paddingHorizontal: 13, borderRadius: 8 },
  ringed: { outlineOffset: 4 },
  flagged: { borderWidth: 2 },
  icon: { marginRight: 9 },
  input: { flex: 1, minWidth: 0, fontFamily: fonts.medium, fontSize: 14.5 },
  tallInput: { minHeight: 74, textAlignVertical: 'top' },
  eye: { padding: 4 },
  beforeMark: { paddingRight: DAY_MARK_WIDTH },
})
