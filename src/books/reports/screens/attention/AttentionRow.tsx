/*
 * Draws one line of the attention card: a coloured dot, the text and, on the right, the words for
 * where pressing leads. With a handler the whole line is a button, without one it is plain text.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { type Colour, fonts, useTheme } from '#/ui/theme/theme'

interface AttentionRowProps {
  text: string
  /**
   * Sets the colour of the dot alone; left out, the dot is a muted grey and the text looks the
   * same.
   */
  tone?: 'danger' | 'warning' | undefined
  /** What pressing the row does. */
  action?: string | undefined
  /**
   * Without it `action` is not drawn either, so no line promises something that pressing won't do.
   */
  onPress?: (() => void) | undefined
}

/**
 * `satisfies` checks that each value names a colour of the theme, and still keeps the exact keys
 * for the lookup by tone.
 */
const INKS = { danger: 'danger', warning: 'warning' } as const satisfies Record<string, Colour>

/** One thing that the shop should see to. */
export function AttentionRow({ text, tone, action, onPress }: AttentionRowProps) {
  const t = useTheme()
  const face = (
    <>
      <View style={[styles.dot, { backgroundColor: tone ? t[INKS[tone]] : t.textTertiary }]} />
      <Text style={[styles.text, { color: t.textPrimary }]}>{text}</Text>
      {action && onPress ? (
        <Text style={[styles.action, { color: t.accentInk }]}>{action}</Text>
      ) : null}
    </>
  )
  const look = [styles.row, { borderTopColor: t.divider }]
  if (!onPress) return <View style={look}>{face}</View>
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [look, pressed && styles.pressed]}
    >
      {face}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 46,
    paddingVertical: 10,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  pressed: { opacity: 0.7 },
  dot: { width: 7, height: 7, borderRadius: 4 },
  text: { flex: 1, fontFamily: fonts.medium, fontSize: 13, lineHeight: 18 },
  action: { fontFamily: fonts.semibold, fontSize: 12.5 },
})
