import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/page/Btn'
import { Field } from '#/ui/page/Field'

interface QuantityRowProps {
  label: string
  placeholder?: string
  /** How many rows there are, where their place tells them apart: pressed twice, "Remove" takes one. */
  count?: number
  value: string
  onChange: (quantity: string) => void
  onRemove: () => void
}

/** How much of something, and the way to take it off the list. */
export const QuantityRow = ({
  label,
  placeholder,
  count,
  value,
  onChange,
  onRemove,
}: QuantityRowProps) => (
  <View style={styles.row}>
    <View style={styles.field}>
      <Field
        label={label}
        placeholder={placeholder}
        keyboardType="decimal-pad"
        value={value}
        onChangeText={onChange}
      />
    </View>
    <Btn key={count} small ghost label={tr('Remove')} onPress={onRemove} />
  </View>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: 8 },
  field: { flexGrow: 1, flexShrink: 1 },
})
