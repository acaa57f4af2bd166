/*
 * Draws a small pill that serves as a radio choice, a switch or a plain button. It keeps no state:
 * the caller says whether it is on and changes that in onPress. The themed hook supplies the
 * colours for each state, and the static styles supply shape and weight.
 */
import { Pressable, StyleSheet, Text } from 'react-native'
import { control, fonts, slop, soft, textSize, themed } from '../theme/theme'

export interface ChipProps {
  label: string
  onPress: () => void
  /** Leave out for a chip that does something and is never on. */
  isOn?: boolean
  /**
   * A radio or a switch also reports whether it is checked; a plain button has no such state, so
   * aria-checked is left out for it.
   */
  role?: 'radio' | 'switch' | 'button'
  tone?: 'warning' | undefined
  disabled?: boolean
  /** What it opens is open. */
  isOpen?: boolean | undefined
}

const useLook = themed((t) => ({
  on: [{ backgroundColor: t.hover, borderColor: t.accent }, soft(t, 'raiseSm', true)],
  off: [{ backgroundColor: t.surface, borderColor: t.cardBorder }, soft(t, 'raiseSm')],
  shut: { backgroundColor: t.surface, borderColor: t.cardBorder },
  inkOn: { color: t.accentInk },
  inkOff: { color: t.textSecondary },
  warning: { color: t.warning },
}))

/** A choice, a switch or something to do, wherever a document offers several side by side. */
export function Chip({
  label,
  onPress,
  isOn = false,
  role = 'button',
  tone,
  disabled = false,
  isOpen,
}: ChipProps) {
  // For the box, disabled goes before isOn, and shut has no shadow. For the label, tone goes
  // before isOn, yet a chosen chip keeps its heavier font.
  const look = useLook()
  return (
    <Pressable
      role={role}
      {...(role !== 'button' && { 'aria-checked': isOn })}
      aria-expanded={isOpen}
      aria-disabled={disabled}
      disabled={disabled}
      hitSlop={slop.chip}
      onPress={onPress}
      style={[styles.chip, disabled ? [look.shut, styles.faded] : isOn ? look.on : look.off]}
    >
      <Text
        style={[
          styles.label,
          isOn && styles.chosen,
          tone ? look.warning : isOn ? look.inkOn : look.inkOff,
        ]}
      >
        {label}
      </Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  chip: {
    minHeight: control.chip,
    justifyContent: 'center',
    paddingHorizontal: 13,
    borderWidth: 1,
    borderRadius: control.chip / 2,
  },
  faded: { opacity: 0.45 },
  label: { fontFamily: fonts.medium, fontSize: textSize.chip },
  chosen: { fontFamily: fonts.semibold },
})
