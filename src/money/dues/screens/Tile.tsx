/*
 * Draws a single figure between its label and a note, in colours taken from the theme.
 */
import { StyleSheet, Text, View } from 'react-native'
import { fonts, soft, useTheme } from '#/ui/theme/theme'
import { Fitted } from '#/ui/Fitted'

interface TileProps {
  label: string
  value: string
  note: string
  accent?: boolean
  /** Wins over `accent`. */
  danger?: boolean | undefined
}

/** One figure of a grid of two columns. */
export function Tile({ label, value, note, accent = false, danger = false }: TileProps) {
  const t = useTheme()
  // Only the value takes this colour; the label and the note keep theirs whatever the flags say.
  const ink = danger ? t.danger : accent ? t.accentInk : t.textPrimary
  return (
    <View
      style={[
        styles.tile,
        { backgroundColor: t.surface, borderColor: t.cardBorder },
        soft(t, 'edge'),
      ]}
    >
      <Text style={[styles.small, { color: t.textSecondary }]}>{label}</Text>
      <Fitted style={[styles.value, { color: ink }]}>{value}</Fitted>
      <Text style={[styles.small, { color: t.textTertiary }]}>{note}</Text>
    </View>
  )
}

/**
 * Two tiles at 45% leave room for the gap between them, and a third would come to 135%, so it
 * wraps. `flexGrow` then stretches the pair to the full width, and a tile left alone in the last
 * row fills that row.
 */
const styles = StyleSheet.create({
  tile: { flexGrow: 1, flexBasis: '45%', borderWidth: 1, borderRadius: 13, padding: 14, gap: 4 },
  small: { fontFamily: fonts.medium, fontSize: 11.5 },
  value: { fontFamily: fonts.heading, fontSize: 20, fontVariant: ['tabular-nums'] },
})
