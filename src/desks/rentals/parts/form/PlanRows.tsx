/*
 * Edits the instalments in which an advance is asked. It holds no state of its own: the rows live
 * in the plan box of the booking form, and typing, adding or removing builds a new list and hands
 * it to that box's onChange, which brings the next render. What is typed is not judged here; the
 * plan is checked with the rest of the booking when the form's save is pressed.
 */
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { DatePick } from '#/ui/form/DatePick'
import { Words } from '#/ui/Words'
import type { RentalFormState } from './useRentalForm'

/** When each part of the advance is asked. */
export function PlanRows({ state: { form, boxes } }: { state: RentalFormState }) {
  // Rows hold what was typed, as text. They are replaced by position with toSpliced, which copies
  // the list and leaves the old one as it was: with rows A, B and C, removing at 1 hands on A and
  // C.
  const { value: rows, onChange } = boxes.plan
  return (
    <Card gap={8}>
      <Words tone="quiet">
        {tr(
          'Optional. Say when each part of the advance is asked. The money is taken as a deposit on the booking; the booking shows what is paid and what is overdue. GST on an advance for a service falls due when it is received: ask your CA.',
        )}
      </Words>
      {rows.map((row, at) => (
        // A row has nothing of its own before it is filled in, and keeps its place.
        <View key={at} style={styles.row}>
          <DatePick
            label={tr('Due on')}
            hint={tr('Due on')}
            value={row.dueOn}
            onChange={(dueOn) => onChange(rows.toSpliced(at, 1, { ...row, dueOn }))}
            style={styles.grow}
          />
          <Input
            placeholder={tr('Amount (₹)')}
            value={row.amount}
            onChangeText={(amount) => onChange(rows.toSpliced(at, 1, { ...row, amount }))}
            editable={!form.busy}
            maxLength={12}
            keyboardType="decimal-pad"
            style={styles.grow}
          />
          <Btn
            // Pressed twice, it takes one row.
            key={rows.length}
            kind="ghost"
            label="✕"
            disabled={form.busy}
            onPress={() => onChange(rows.toSpliced(at, 1))}
          />
        </View>
      ))}
      <Btn
        kind="ghost"
        label={tr('+ Add an instalment')}
        disabled={form.busy}
        onPress={() => onChange([...rows, { dueOn: '', amount: '' }])}
      />
    </Card>
  )
}

/**
 * Date and amount share the width equally; the remove button keeps its own.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  grow: { flex: 1, marginBottom: 0 },
})
