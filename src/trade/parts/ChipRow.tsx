import { ScrollView, StyleSheet } from 'react-native'
import { Chip } from '#/ui/page/Chip'

interface ChipRowProps {
  items: readonly { key: string; label: string }[]
  onPick: (key: string) => void
}

/** Words to tap, in one row that scrolls sideways; nothing without any. */
export function ChipRow({ items, onPick }: ChipRowProps) {
  if (items.length === 0) return null
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.scroll}
      contentContainerStyle={styles.row}
    >
      {items.map(({ key, label }) => (
        <Chip key={key} label={label} onPress={() => onPick(key)} />
      ))}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  // A scroll view cuts off the chips' shadows, so it reaches beyond them.
  scroll: { flexGrow: 0, marginHorizontal: -6 },
  row: { gap: 7, padding: 6 },
})
