/*
 * Pressable text in the accent ink, without fill or border, for a small action beside or under
 * other words. Its look comes from the theme and the plate; the press itself belongs to the
 * caller.
 */
import { memo } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import { usePlate } from './surfaces/plate'
import { fonts, textSize, useTheme } from './theme/theme'

interface LinkProps {
  label: string
  onPress: () => void
  disabled?: boolean
}

/**
 * Memo spares a redraw only while onPress stays the same function; Folded hands in a new arrow on
 * each render, and so gains nothing from it.
 */
export const Link = memo(function Link({ label, onPress, disabled = false }: LinkProps) {
  const t = useTheme()
  return (
    <Pressable
      role="button"
      aria-disabled={disabled}
      disabled={disabled}
      hitSlop={10}
      onPress={onPress}
      style={[styles.link, disabled && styles.faded]}
    >
      <Text style={[styles.label, { color: t.accentInk }, usePlate()]}>{label}</Text>
    </Pressable>
  )
})

const styles = StyleSheet.create({
  link: { alignSelf: 'flex-start', paddingVertical: 3 },
  faded: { opacity: 0.5 },
  label: { fontFamily: fonts.semibold, fontSize: textSize.label },
})
