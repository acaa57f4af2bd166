/*
 * Draws the boxes that narrow the list of lorry receipts by date, vehicle and place. It holds no
 * state: values come from filters, and each edit goes up through onChange as a function from the
 * present filters to the next ones.
 */
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { DatePick } from '#/ui/form/DatePick'
import { type LrFilters, lrFiltersOn } from '../rules/lrList'

interface LrFilterCardProps {
  filters: LrFilters
  onChange: (change: (now: LrFilters) => LrFilters) => void
}

export function LrFilterCard({ filters, onChange }: LrFilterCardProps) {
  // Spreads the filters handed in at the time of the update, not those of this render, so two
  // quick edits can't undo each other. Emptying a box leaves its key with '', not undefined.
  const set = (key: keyof LrFilters) => (text: string) =>
    onChange((now) => ({ ...now, [key]: text }))
  const day = (key: 'from' | 'to', label: string) => (
    <DatePick
      value={filters[key] ?? ''}
      onChange={set(key)}
      hint={label}
      label={label}
      style={styles.half}
    />
  )
  const place = (key: 'fromPlace' | 'toPlace', label: string) => (
    <Input
      placeholder={label}
      value={filters[key] ?? ''}
      onChangeText={set(key)}
      maxLength={80}
      style={styles.half}
    />
  )
  // The clear button is there only while lrFiltersOn finds a filter set, and puts an empty object
  // in place of them all.
  return (
    <Card gap={8}>
      <View style={styles.pair}>
        {day('from', tr('From date'))}
        {day('to', tr('To date'))}
      </View>
      <Input
        placeholder={tr('Vehicle no.')}
        value={filters.vehicleNo ?? ''}
        onChangeText={set('vehicleNo')}
        autoCapitalize="characters"
        maxLength={20}
      />
      <View style={styles.pair}>
        {place('fromPlace', tr('From place'))}
        {place('toPlace', tr('To place'))}
      </View>
      {lrFiltersOn(filters) && (
        <Btn kind="ghost" label={tr('Clear filters')} onPress={() => onChange(() => ({}))} />
      )}
    </Card>
  )
}

const styles = StyleSheet.create({
  pair: { flexDirection: 'row', gap: 8 },
  half: { flex: 1, minWidth: 0, marginBottom: 0 },
})
