/*
 * Draws a row of chips for one choice; the parent holds the value and gets the pressed key.
 */
import { StyleSheet, View } from 'react-native'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'

interface ChoiceChipsProps<Key extends string | number> {
  /**
   * Pairs of key and label, drawn in this order. Keys must differ, as they also identify the chips
   * to React.
   */
  options: readonly (readonly [Key, string])[]
  value: Key
  onChange: (key: Key) => void
}

/** What a report is of. */
export const ChoiceChips = <Key extends string | number>({
  options,
  value,
  onChange,
}: ChoiceChipsProps<Key>) => (
  <View style={styles.chips}>
    <Chips>
      {options.map(([key, label]) => (
        <Chip key={key} label={label} active={key === value} onPress={() => onChange(key)} />
      ))}
    </Chips>
  </View>
)

const styles = StyleSheet.create({ chips: { marginBottom: 8 } })
