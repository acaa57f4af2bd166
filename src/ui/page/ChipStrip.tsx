import { ScrollView, StyleSheet, View } from 'react-native'
import { useIsWide } from '../panes/useIsWide'
import { useChosenInSight } from '../useChosenInSight'
import { Chip } from './Chip'
import { Chips } from './Chips'

interface ChipStripProps<Key extends string> {
  /** Spoken name of the choice. */
  label: string
  items: readonly { key: Key; label: string }[]
  /** One that is not offered marks none. */
  value: string
  onChange: (key: Key) => void
}

/** What a screen can show. On a phone they stand in one line: four lines of them would hide what they show. */
export function ChipStrip<Key extends string>({
  label: name,
  items,
  value,
  onChange,
}: ChipStripProps<Key>) {
  const isWide = useIsWide()
  const { strip, place } = useChosenInSight(value, 2 * EDGE)
  const chips = items.map(({ key, label }) => (
    <View key={key} onLayout={place(key)}>
      <Chip role="radio" label={label} active={key === value} onPress={() => onChange(key)} />
    </View>
  ))
  if (isWide) {
    return (
      <View role="radiogroup" aria-label={name} style={styles.wide}>
        <Chips>{chips}</Chips>
      </View>
    )
  }
  return (
    <ScrollView
      ref={strip}
      horizontal
      role="radiogroup"
      aria-label={name}
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={styles.inside}
    >
      {chips}
    </ScrollView>
  )
}

const EDGE = 16

const styles = StyleSheet.create({
  wide: { marginBottom: 10 },
  // The last chip that is seen is cut by the edge of the screen: there are more.
  strip: { marginHorizontal: -EDGE, flexGrow: 0 },
  inside: { gap: 7, paddingHorizontal: EDGE, paddingTop: 8, paddingBottom: 10 },
})
