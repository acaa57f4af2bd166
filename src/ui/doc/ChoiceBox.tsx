/*
 * Shows what is chosen, or the hint while nothing is, in a box with the look of an input. The
 * choosing itself is left to the caller: a press calls onPress, and the new choice comes back as
 * text. The button that empties the box is laid over its right end as a sibling, not a child, so
 * each of the two has its own press.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { fonts, soft, textSize, useTheme } from '../theme/theme'
import { inputBox } from './Input'

interface ChoiceBoxProps {
  /** What is chosen. */
  text: string | undefined
  /** What to choose, while nothing is. */
  hint: string
  disabled?: boolean | undefined
  onPress: () => void
  /** Takes the choice back, where none is a choice too. */
  onEmpty?: (() => void) | undefined
}

/** Looks like an input, and opens a sheet to choose from. */
export function ChoiceBox({ text, hint, disabled = false, onPress, onEmpty }: ChoiceBoxProps) {
  const t = useTheme()
  // An empty text counts as nothing chosen, as it does for the hint. Without a handler, or while
  // disabled, there is no ✕ and no room is kept for it.
  const empties = text && !disabled ? onEmpty : undefined
  return (
    <View>
      <Pressable
        role="button"
        aria-disabled={disabled}
        disabled={disabled}
        onPress={onPress}
        style={[
          inputBox,
          { justifyContent: 'center', backgroundColor: t.inputBg, borderColor: t.inputBorder },
          soft(t, 'press'),
          disabled && { opacity: 0.6 },
          empties && styles.room,
        ]}
      >
        <Text
          numberOfLines={1}
          style={[styles.text, { color: text ? t.textPrimary : t.textTertiary }]}
        >
          {text || hint}
        </Text>
      </Pressable>
      {empties && (
        <Pressable role="button" aria-label={tr('Clear')} onPress={empties} style={styles.empty}>
          <Text style={[styles.text, { color: t.textSecondary }]}>✕</Text>
        </Pressable>
      )}
    </View>
  )
}

/**
 * The padding of room equals the width of empty, so a long text is cut before the ✕; change both
 * together.
 */
const styles = StyleSheet.create({
  text: { fontFamily: fonts.medium, fontSize: textSize.body },
  room: { paddingRight: 48 },
  empty: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    right: 0,
    width: 48,
    alignItems: 'center',
    justifyContent: 'center',
  },
})
