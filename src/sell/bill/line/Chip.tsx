/*
 * Draws one pressable pill whose look and spoken state follow entirely from its props; it keeps no
 * state, so whoever uses it must pass the new isOn after a press.
 */
import { Pressable, StyleSheet, Text } from 'react-native'
import { fonts, slop, textSize, useTheme } from '../../../ui/theme/theme'

interface ChipProps {
  label: string
  onPress: () => void
  /** Leave out for a chip that does something and is never on. */
  isOn?: boolean
  /**
   * A radio or switch is announced as checked or not by isOn; a button leaves that out.
   */
  role?: 'radio' | 'switch' | 'button'
  tone?: 'warning'
  disabled?: boolean
}

/** A small chip of the line card, where many stand close together. */
export function Chip({
  label,
  onPress,
  isOn = false,
  role = 'button',
  tone,
  disabled = false,
}: ChipProps) {
  const t = useTheme()
  // A tone wins over isOn for the letters, while background and border still show whether it is
  // on.
  const ink = tone ? t.warning : isOn ? t.accentInk : t.textSecondary
  return (
    <Pressable
      role={role}
      {...(role !== 'button' && { 'aria-checked': isOn })}
      aria-disabled={disabled}
      disabled={disabled}
      hitSlop={slop.chip}
      onPress={onPress}
      style={[
        styles.chip,
        disabled && styles.faded,
        {
          backgroundColor: isOn ? t.hover : 'transparent',
          borderColor: isOn ? t.accent : t.cardBorder,
        },
      ]}
    >
      <Text style={[styles.label, { color: ink }]}>{label}</Text>
    </Pressable>
  )
}

/**
 * The radius is half the least height, which rounds the ends fully.
 */
const styles = StyleSheet.create({
  chip: {
    minHeight: 34,
    justifyContent: 'center',
    paddingHorizontal: 11,
    borderWidth: 1,
    borderRadius: 17,
  },
  faded: { opacity: 0.45 },
  label: { fontFamily: fonts.medium, fontSize: textSize.label },
})
