/*
 * Lists the measurement sets saved for a customer, hands a pressed one to the order through
 * onTake, and saves the order's present rows as a named set. Sets are stored as records:
 * rowsOfRecord turns one into rows when it is taken, and recordOfRows goes the other way on
 * saving. Saving and removing share one useDeed, and with it one busy flag and one problem, and
 * its onSaved loads the list again.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useDeed } from '#/desks/kit/useDeed'
import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/doc/Btn'
import { Chip } from '#/ui/doc/Chip'
import { alert } from '#/platform/alert'
import { Input } from '#/ui/doc/Input'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import {
  deleteCustomerMeasurements,
  listCustomerMeasurements,
  type SavedMeasurements,
  saveCustomerMeasurements,
} from '../client'
import {
  MEASURE_PROBLEMS,
  MEASURE_TEXT_MAX,
  type MeasureRow,
  recordOfRows,
  rowsOfRecord,
} from '../rules/measurements'
import { Cross } from './Cross'

interface SavedSetsProps {
  customerId: string
  rows: readonly MeasureRow[]
  garment: string
  onTake: (rows: readonly MeasureRow[]) => void
}

/** A customer's measures, kept for the next order. */
export function SavedSets({ customerId, rows, garment, onTake }: SavedSetsProps) {
  const [typed, setTyped] = useState('')
  // What stops a save before anything is sent. It is shown ahead of the problem from useDeed, and
  // each save sets it anew, to '' when nothing is wrong.
  const [missing, setMissing] = useState('')
  const { data, reload, online } = useLoadOnline(
    () => listCustomerMeasurements(customerId),
    [customerId],
  )
  const { busy, problem, run } = useDeed({
    sends: `PUT /customer-measurements/${customerId}` as const,
    record: customerId,
    doing: tr('save measurements'),
    // The order around it stays open.
    onSaved: () => void reload(),
  })
  const sets = data?.items ?? []

  async function save(): Promise<void> {
    // Blanks count as no name: '  ' typed over the garment 'Blouse ' gives 'Blouse'. The cut is
    // for the garment, since the maxLength of the input limits only what is typed there.
    const name = (typed.trim() || garment.trim()).slice(0, MEASURE_TEXT_MAX)
    const { value, problem: wrong } = recordOfRows(rows)
    // One message at a time: a missing name comes before a problem in the rows, and that before
    // having no measurement at all.
    const first = !name
      ? tr('Say which garment these measurements are for')
      : wrong
        ? tr(MEASURE_PROBLEMS[wrong])
        : !value
          ? tr('Add at least one measurement')
          : ''
    setMissing(first)
    // A missing value has already put a text in first; testing it again lets TypeScript know that
    // value is there for the call below.
    if (first || !value) return
    const isSaved = await run((keyed) => saveCustomerMeasurements(customerId, name, value, keyed))
    // After a failed save the typed name stays in the box, so that pressing again sends the same
    // name.
    if (isSaved) setTyped('')
  }
  const askToRemove = ({ id, name }: SavedMeasurements) =>
    alert(tr('Remove this saved set?'), name, [
      { text: tr('Keep'), style: 'cancel' },
      {
        text: tr('Remove'),
        style: 'destructive',
        // The record of this useDeed is the customer, whichever set is removed, so the id goes
        // along as the step to tell one set from another.
        onPress: () =>
          void run((keyed) => deleteCustomerMeasurements(customerId, id, keyed), { step: id }),
      },
    ])
  return (
    <>
      {sets.length > 0 && <Words>{tr('Saved for this customer')}</Words>}
      {sets.length > 0 && (
        <View style={styles.sets}>
          {sets.map((set) => (
            <View key={set.id} style={styles.set}>
              <Chip label={set.name} onPress={() => onTake(rowsOfRecord(set.values))} />
              <Cross label={`${tr('Remove')} ${set.name}`} onPress={() => askToRemove(set)} />
            </View>
          ))}
        </View>
      )}
      <Input
        placeholder={garment.trim() || tr('Garment name')}
        name={tr('Garment name')}
        aria-label={tr('Garment name')}
        value={typed}
        onChangeText={setTyped}
        maxLength={MEASURE_TEXT_MAX}
      />
      <Btn
        kind="ghost"
        label={busy ? tr('Saving…') : tr('Save to this customer')}
        disabled={busy || !online}
        onPress={() => void save()}
      />
      {!online && <Words tone="quiet">{tr('Saved measurements need the internet.')}</Words>}
      {missing || problem ? (
        <Words tone="warning" alert>
          {missing || problem}
        </Words>
      ) : null}
    </>
  )
}

const styles = StyleSheet.create({
  sets: { flexDirection: 'row', flexWrap: 'wrap', gap: 4 },
  set: { flexDirection: 'row', alignItems: 'center' },
})
