import { StyleSheet, View } from 'react-native'
import { tr, trc } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Chip } from '#/ui/doc/Chip'
import { confirm } from '#/ui/doc/confirm'
import { Input } from '#/ui/doc/Input'
import { Section } from '#/ui/doc/Section'
import { FormLabel } from '#/ui/form/FormLabel'
import {
  MEASURE_MAX,
  MEASURE_SETS,
  MEASURE_TEXT_MAX,
  type MeasureRow,
  presetRows,
} from '../rules/measurements'
import { Cross } from './Cross'
import { SavedSets } from './SavedSets'

interface MeasurementsBoxProps {
  /** Null while no customer is chosen. */
  customerId: string | null
  rows: readonly MeasureRow[]
  onChange: (rows: readonly MeasureRow[]) => void
  /** A saved set of the customer was put in. */
  onTaken: (rows: readonly MeasureRow[]) => void
  /** What the set is called unless another name is typed. */
  garment: string
}

/** What was measured, by the garment's usual names or others. */
export function MeasurementsBox({
  customerId,
  rows,
  onChange,
  onTaken,
  garment,
}: MeasurementsBoxProps) {
  /** The customer may be out of the door before anybody sees that they are gone. */
  const replace = (next: readonly MeasureRow[], isSaved = false) => {
    const take = () => {
      onChange(next)
      onTaken(isSaved ? next : [])
    }
    if (!rows.some(({ value }) => value.trim())) return take()
    confirm(
      tr('Replace the measurements?'),
      tr('What was measured so far is taken off this order.'),
      tr('Replace'),
      take,
      true,
    )
  }
  const put = (at: number, changes: Partial<MeasureRow>) =>
    onChange(rows.map((row, place) => (place === at ? { ...row, ...changes } : row)))
  return (
    <>
      <Section>{tr('MEASUREMENTS')}</Section>
      <View style={styles.chips}>
        {MEASURE_SETS.map(([name]) => (
          <Chip key={name} label={tr(name)} onPress={() => replace(presetRows(name, tr))} />
        ))}
      </View>
      <Card gap={8}>
        {rows.length > 0 && (
          <View style={styles.row}>
            <View style={styles.name}>
              <FormLabel>{tr('Measurement')}</FormLabel>
            </View>
            <View style={styles.value}>
              <FormLabel>{trc('measure', 'Value')}</FormLabel>
            </View>
            <View style={styles.cross} />
          </View>
        )}
        {rows.map((row, at) => (
          // A row has nothing of its own before it is filled in, and keeps its place.
          <View key={at} style={styles.row}>
            <Input
              placeholder={tr('Measurement')}
              name=""
              value={row.label}
              onChangeText={(label) => put(at, { label })}
              maxLength={MEASURE_TEXT_MAX}
              style={styles.name}
            />
            <Input
              placeholder={tr('e.g. 40')}
              aria-label={row.label || trc('measure', 'Value')}
              name=""
              value={row.value}
              onChangeText={(value) => put(at, { value })}
              maxLength={MEASURE_TEXT_MAX}
              style={styles.value}
            />
            <Cross
              // Pressed twice, it takes one row.
              key={rows.length}
              label={`${tr('Remove')} ${row.label}`}
              onPress={() => onChange(rows.filter((_, place) => place !== at))}
            />
          </View>
        ))}
        <Btn
          kind="ghost"
          label={tr('+ Add a measurement')}
          disabled={rows.length >= MEASURE_MAX}
          onPress={() => onChange([...rows, { label: '', value: '' }])}
        />
        {customerId !== null && (
          <SavedSets
            key={customerId}
            customerId={customerId}
            rows={rows}
            garment={garment}
            onTake={(set) => replace(set, true)}
          />
        )}
      </Card>
    </>
  )
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginBottom: 10 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  // A text field of the browser has a width of its own, which must give way.
  name: { flex: 3, minWidth: 0 },
  value: { flex: 2, minWidth: 0 },
  cross: { width: 44 },
})
