import { StyleSheet, View } from 'react-native'
import { Btn } from '#/ui/compact/Btn'

export interface Tile {
  label: string
  onPress: () => void
  disabled?: boolean
}

/** What can be done here, side by side as far as there is room. */
export function Tiles({ tiles }: { tiles: readonly Tile[] }) {
  if (tiles.length === 0) return null
  // Three stand in a row, and four in two.
  const basis = tiles.length % 3 === 1 ? '45%' : '30%'
  return (
    <View style={styles.row}>
      {tiles.map((tile) => (
        <Btn key={tile.label} kind="ghost" {...tile} style={[styles.tile, { flexBasis: basis }]} />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, marginBottom: 14 },
  tile: { flexGrow: 1 },
})
