import { ScrollView, StyleSheet, View } from 'react-native'
import { useChosenInSight } from '../useChosenInSight'
import { Chip } from './Chip'

const EDGE = 14

interface ChipsProps<Value extends string> {
  options: readonly (readonly [value: Value, label: string])[]
  value: Value
  onChange: (value: Value) => void
}

/** One row of chips, of which one is chosen; it scrolls sideways when it is long. */
export function Chips<Value extends string>({ options, value, onChange }: ChipsProps<Value>) {
  const { strip, place } = useChosenInSight(value, 2 * EDGE)
  return (
    <ScrollView
      ref={strip}
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      role="radiogroup"
      style={styles.scroll}
      contentContainerStyle={styles.row}
    >
      {options.map(([key, label]) => (
        <View key={key} onLayout={place(key)}>
          <Chip role="radio" label={label} isOn={key === value} onPress={() => onChange(key)} />
        </View>
      ))}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  // Room for the shadows; the last chip that is seen is cut by the edge of the screen or its card: there are more.
  scroll: { flexGrow: 0, marginHorizontal: -EDGE, marginTop: -6, marginBottom: 4 },
  row: { gap: 8, paddingHorizontal: EDGE, paddingVertical: 6 },
})
