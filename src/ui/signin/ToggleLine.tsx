/*
 * Joins content and a switch into one control: a press on the row reports the opposite of `value`,
 * the switch reports its own new value, and both go to the same callback. The inner switch is
 * inert, so assistive technology meets one control, named by `label` or by the text found in the
 * content.
 */
import { type ReactNode, useContext } from 'react'
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { OnGround } from '../surfaces/plate'
import { textOf } from './textOf'
import { Toggle } from './Toggle'

interface ToggleLineProps {
  value: boolean
  onChange: (value: boolean) => void
  disabled?: boolean | undefined
  children?: ReactNode
  style?: StyleProp<ViewStyle>
  /** Spoken name, when the content does not say it. */
  label?: string | undefined
}

/** A row that is a switch as a whole. */
export function ToggleLine({
  value,
  onChange,
  disabled = false,
  children,
  style,
  label,
}: ToggleLineProps) {
  // A false value is passed on as it is; any truthy one becomes 'inLine' for the content.
  const isOnGround = useContext(OnGround)
  return (
    <Pressable
      role="switch"
      aria-checked={value}
      aria-disabled={disabled}
      aria-label={label ?? textOf(children)}
      disabled={disabled}
      onPress={() => onChange(!value)}
      style={[styles.row, disabled && styles.faded, style]}
    >
      <OnGround value={isOnGround && 'inLine'}>{children}</OnGround>
      <Toggle value={value} onChange={onChange} disabled={disabled} inert />
    </Pressable>
  )
}

/**
 * Only the row fades when disabled: had the inert switch faded too, it would stand at 0.5 × 0.5 =
 * 0.25.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    minHeight: 44,
  },
  faded: { opacity: 0.5 },
})
