/*
 * Draws the snapshot of any trade's summary as a wrapping grid of tiles that can be pressed. The
 * strip that uses it brings the snapshot and a function from data to tiles; loading, failure and
 * the age of the figures are handled here alike for all of them. A press goes back up through
 * onSelect with the key that the tile opens.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { trf } from '#/i18n/tr'
import type { DashboardKey } from '#/shell/menuRoutes'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Body } from '#/ui/page/Body'
import { fonts, soft, useTheme } from '#/ui/theme/theme'
import { asOfLabel, asOfNote } from '#/books/reports/parts/asOf'
import type { Snapshot } from '#/books/reports/parts/useSnapshot'
import { Fitted } from '#/ui/Fitted'

export interface StripProps {
  online: boolean
  onSelect: (key: DashboardKey) => void
}

/**
 * The texts arrive formatted and translated. The label is also the React key, so two tiles of one
 * strip must not share it.
 */
export interface Tile {
  label: string
  figure: string
  line: string
  /** Its line speaks of something that should not wait. */
  isLate?: boolean
  opens: DashboardKey
}

interface TileStripProps<T> extends StripProps {
  summary: Snapshot<T>
  tilesOf: (data: T) => readonly Tile[]
}

/** What a trade's own desk has to do today, two tiles to a row. */
export function TileStrip<T>({ summary, tilesOf, online, onSelect }: TileStripProps<T>) {
  const { data, error, asOf, refreshing } = summary
  // Data comes first: figures that are there stay on screen even if a later load fails. Without
  // data, a failure leaves no strip at all, and anything else shows loading rows.
  if (data === undefined) return error ? null : <LoadingRows rows={2} />
  return (
    <View style={styles.strip}>
      <View style={styles.tiles}>
        {tilesOf(data).map((tile) => (
          <StripTile key={tile.label} tile={tile} onPress={() => onSelect(tile.opens)} />
        ))}
      </View>
      {asOf !== null && (
        <Body dim>{trf('As of {0}{1}', asOfLabel(asOf), asOfNote(online, refreshing))}</Body>
      )}
    </View>
  )
}

function StripTile({ tile, onPress }: { tile: Tile; onPress: () => void }) {
  const t = useTheme()
  const { label, figure, line, isLate = false } = tile
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [
        styles.tile,
        { backgroundColor: t.surface, borderColor: t.cardBorder },
        soft(t, 'edge'),
        pressed && styles.pressed,
      ]}
    >
      <Text style={[styles.label, { color: t.textTertiary }]}>{label}</Text>
      <Fitted style={[styles.figure, { color: t.accent }]}>{figure}</Fitted>
      <Text style={[styles.line, { color: isLate ? t.warning : t.textTertiary }]}>{line}</Text>
    </Pressable>
  )
}

/**
 * Two tiles at 45% and the gap of 10 fit in a row, a third does not. As tiles grow, the last of
 * three fills its own row.
 */
const styles = StyleSheet.create({
  strip: { marginBottom: 14, gap: 8 },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  tile: { flexGrow: 1, flexBasis: '45%', borderWidth: 1, borderRadius: 13, padding: 14 },
  pressed: { opacity: 0.75 },
  label: { fontFamily: fonts.medium, fontSize: 12.5 },
  figure: { fontFamily: fonts.heading, fontSize: 19, lineHeight: 26, marginTop: 2 },
  line: { fontFamily: fonts.medium, fontSize: 11.5, lineHeight: 16, marginTop: 2 },
})
