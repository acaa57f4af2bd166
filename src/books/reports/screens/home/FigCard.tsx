/*
 * Draws one labelled figure as a card, with an optional line of text and a small chart under it.
 * While the value is undefined a grey block stands in its place, so a caller can draw the card
 * before its report is there. With onPress the card is a button, without it the same face sits in
 * a plain view.
 */
import type { ReactNode } from 'react'
import { type DimensionValue, Pressable, StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { fonts, soft, useTheme } from '#/ui/theme/theme'
import { Fitted } from '#/ui/Fitted'

interface FigCardProps {
  label: string
  /** Left out while it is not known. */
  value: string | undefined
  /**
   * An empty text counts as left out and takes no space.
   */
  line?: string | undefined
  /** The colour of the value. */
  tone?: string | undefined
  onPress?: (() => void) | undefined
  /** The least width in a strip that wraps. */
  room?: DimensionValue | undefined
  /** A small chart. */
  children?: ReactNode
}

/** One of the shop's figures. */
export function FigCard({ label, value, line, tone, onPress, room, children }: FigCardProps) {
  const t = useTheme()
  // Without room the card keeps a fixed width, as a strip that scrolls sideways needs. With it,
  // the card grows to fill its row and moves to the next one when less than that width is left.
  const look = [
    styles.card,
    { backgroundColor: t.surface, borderColor: t.cardBorder },
    room === undefined ? styles.narrow : { flex: 1, minWidth: room },
    soft(t, 'edge'),
  ]
  // Only undefined means waiting. The block takes 8 + 18 + 4 = 30 in height, the same as the
  // value's 4 + 26, so the card does not jump when the number comes.
  const face = (
    <>
      <Text numberOfLines={1} style={[styles.label, { color: t.textSecondary }]}>
        {label}
      </Text>
      {value === undefined ? (
        <View
          role="img"
          aria-label={tr('Loading')}
          style={[styles.wait, { backgroundColor: t.divider }]}
        />
      ) : (
        <Fitted style={[styles.value, { color: tone ?? t.textPrimary }]}>{value}</Fitted>
      )}
      {line ? (
        <Text numberOfLines={2} style={[styles.line, { color: t.textTertiary }]}>
          {line}
        </Text>
      ) : null}
      {children ? <View style={styles.chart}>{children}</View> : null}
    </>
  )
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
  card: { minHeight: 122, borderWidth: 1, borderRadius: 13, padding: 14 },
  // The third peeks in on a phone of 360.
  narrow: { width: 138 },
  pressed: { opacity: 0.75 },
  label: { fontFamily: fonts.medium, fontSize: 12.5 },
  value: {
    fontFamily: fonts.heading,
    fontSize: 19,
    lineHeight: 26,
    marginTop: 4,
    fontVariant: ['tabular-nums'],
  },
  wait: { width: 96, height: 18, borderRadius: 6, marginTop: 8, marginBottom: 4 },
  line: { fontFamily: fonts.medium, fontSize: 11.5, lineHeight: 16, marginTop: 2 },
  chart: { marginTop: 'auto', paddingTop: 10 },
})
