/*
 * Draws the round keys of the keypad: one kind that shows a sign, and one that submits. Neither
 * keeps state: the parent says whether a key can be pressed, and both take their shape from the
 * same `box` style.
 */
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import { fonts, ripple, soft, useTheme } from '#/ui/theme/theme'

interface PinKeyProps {
  /** Spoken name. */
  name: string
  onPress: () => void
  /**
   * Blocks presses and fades the key to 0.45, and tells screen readers that it is disabled.
   */
  idle: boolean
  /**
   * The sign that is drawn. It may differ from `name`: the delete key shows ⌫, which would not
   * read well aloud.
   */
  children: string
}

export function PinKey({ name, onPress, idle, children }: PinKeyProps) {
  const t = useTheme()
  return (
    <Pressable
      role="button"
      aria-label={name}
      aria-disabled={idle}
      disabled={idle}
      onPress={onPress}
      android_ripple={ripple(t.textPrimary)}
      style={({ pressed }) => [
        styles.box,
        {
          backgroundColor: pressed ? t.chipBg : t.cardGlass,
          borderColor: t.cardGlassBorder,
          opacity: idle ? 0.45 : 1,
        },
        soft(t, pressed ? 'press' : 'raiseSm'),
      ]}
    >
      <Text style={[styles.digit, { color: t.textPrimary }]}>{children}</Text>
    </Pressable>
  )
}

/** Stands on keypads in every language. */
const OK = 'OK'

interface OkKeyProps {
  onPress: () => void
  ready: boolean
  busy: boolean
  spinner: ReactNode
}

export function OkKey({ onPress, ready, busy, spinner }: OkKeyProps) {
  const t = useTheme()
  // A busy key is usually not ready, yet it keeps the accent colours, so that it does not look
  // switched off while the spinner turns.
  const ink = ready || busy ? t.accentText : t.textTertiary
  return (
    <Pressable
      role="button"
      aria-label={OK}
      aria-busy={busy}
      aria-disabled={!ready}
      disabled={!ready}
      onPress={onPress}
      style={({ pressed }) => [
        styles.box,
        { borderColor: 'transparent', opacity: pressed ? 0.88 : 1 },
        (ready || busy) && { backgroundColor: t.accent },
      ]}
    >
      {busy ? spinner : <Text style={[styles.ok, { color: ink }]}>{OK}</Text>}
    </Pressable>
  )
}

/**
 * Exported because the pad works out its width from it: 3 × 76 plus two gaps of 16 is 260, just
 * enough for three keys in a row.
 */
export const KEY_SIZE = 76

const styles = StyleSheet.create({
  box: {
    width: KEY_SIZE,
    height: KEY_SIZE,
    borderRadius: KEY_SIZE / 2,
    borderWidth: 1,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  digit: { fontFamily: fonts.medium, fontSize: 26 },
  ok: { fontFamily: fonts.semibold, fontSize: 18 },
})
