/*
 * Draws one answer as a pill that behaves as a radio button. It holds no state: the owner passes
 * in whether it is chosen and reacts to `onPress`.
 */
import { Pressable, StyleSheet, Text } from 'react-native'
import { control, fonts, slop, textSize, useTheme } from '#/ui/theme/theme'

interface AnswerChipProps {
  label: string
  chosen: boolean
  disabled: boolean
  onPress: () => void
}

export function AnswerChip({ label, chosen, disabled, onPress }: AnswerChipProps) {
  const theme = useTheme()
  // Both states set a border colour and share one border width, so choosing a chip does not shift
  // its neighbours.
  const colours = chosen
    ? { backgroundColor: theme.accent, borderColor: theme.accent }
    : { backgroundColor: theme.surface, borderColor: theme.inputBorder }
  return (
    <Pressable
      role="radio"
      aria-checked={chosen}
      aria-disabled={disabled}
      disabled={disabled}
      hitSlop={slop.chip}
      onPress={onPress}
      style={[styles.chip, colours, disabled && styles.resting]}
    >
      <Text style={[styles.label, { color: chosen ? theme.accentText : theme.textPrimary }]}>
        {label}
      </Text>
    </Pressable>
  )
}

/**
 * Half the minimum height as radius gives fully round ends while the label fits on one line.
 */
const styles = StyleSheet.create({
  chip: {
    minHeight: control.chip,
    justifyContent: 'center',
    paddingHorizontal: 14,
    paddingVertical: 6,
    borderWidth: 1,
    borderRadius: control.chip / 2,
  },
  resting: { opacity: 0.5 },
  label: { fontFamily: fonts.semibold, fontSize: textSize.chip },
})
