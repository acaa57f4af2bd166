/*
 * Draws chips that act as a radio group; it keeps no state, marks the chip whose value equals the
 * given one and hands each press to the caller.
 */
import { StyleSheet, View } from 'react-native'
import { Chip } from '#/ui/doc/Chip'

interface TextChipsProps<Value extends string | number | null> {
  /**
   * The values must differ from one another, since they also serve as React keys.
   */
  options: readonly (readonly [value: Value, label: string])[]
  /** Undefined while none is chosen. */
  value: Value | undefined
  /**
   * Called with the chip's value even if that chip is already the chosen one.
   */
  onChange: (value: Value) => void
  label?: string
}

/** A wrapping row of chips, of which one is chosen. */
export function TextChips<Value extends string | number | null>({
  options,
  value,
  onChange,
  label,
}: TextChipsProps<Value>) {
  return (
    <View style={styles.row} role="radiogroup" aria-label={label}>
      {options.map(([one, text]) => (
        <Chip
          key={one}
          role="radio"
          label={text}
          isOn={one === value}
          onPress={() => onChange(one)}
        />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
})
