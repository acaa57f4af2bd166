/*
 * Edits the charges billed beside the rent, each a row with quantity, amount and reason. The rows
 * live in the form state that is passed in; adding, changing or removing one hands a new list to
 * onChange and leaves the old one untouched. Services are picked from chips below the rows, and
 * each pick appends a row.
 */
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { Input } from '#/ui/doc/Input'
import { Body } from '#/ui/page/Body'
import { Words } from '#/ui/Words'
import type { RentalBooking } from '../../rules/booking'
import type { ChargeRow } from '../../rules/goods'
import type { RentalFormState } from './useRentalForm'

interface ChargeRowsProps {
  state: RentalFormState
  /**
   * The booking being changed, if there is one. It is needed here for names alone.
   */
  existing: RentalBooking | undefined
}

/** What is billed beside the rent. A service may be there twice. */
export function ChargeRows({ state, existing }: ChargeRowsProps) {
  const { form, boxes, services } = state
  // Rows are told apart by position, because the same service may be billed twice. The chips below
  // keep an empty value for the same reason: no pick stays chosen, so a service can be picked
  // again.
  const { value: rows, onChange } = boxes.charges
  // Looks in the services first, then in the booking's saved charges. A service that is absent
  // from the list, or a list not yet loaded, thus still shows the name the booking was saved with,
  // and "Item" is the last resort.
  const nameOf = (id: string) =>
    services?.find((service) => service.id === id)?.name ??
    existing?.chargeLines?.find(({ serviceItemId }) => serviceItemId === id)?.name ??
    tr('Item')
  return (
    <Card gap={8}>
      <Words tone="quiet">
        {tr(
          'Optional. Pick a service and type the amount; it goes on the bill with GST from the engine.',
        )}
      </Words>
      {rows.map((row, at) => {
        const name = nameOf(row.serviceItemId)
        // The props that the three inputs share, bound to one field of this row. Values stay text
        // as typed; nothing is turned into a number here.
        const box = (field: keyof ChargeRow) => ({
          value: row[field],
          // Replaces the one row at this position. With three rows and at = 1, the first and third
          // are carried over as they are.
          onChangeText: (text: string) =>
            onChange(rows.toSpliced(at, 1, { ...row, [field]: text })),
          editable: !form.busy,
        })
        // The position is part of the key, as the service id alone would clash when a service is
        // there twice.
        return (
          <View key={`${row.serviceItemId} ${at}`} style={styles.row}>
            <Body strong>{name}</Body>
            <View style={styles.line}>
              <Input
                placeholder={tr('Qty')}
                aria-label={`${tr('Qty')}: ${name}`}
                {...box('quantity')}
                maxLength={12}
                keyboardType="decimal-pad"
                style={styles.qty}
              />
              <Input
                placeholder={tr('Amount ₹')}
                aria-label={`${tr('Amount ₹')}: ${name}`}
                {...box('amount')}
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
            <Input
              placeholder={tr('Why (e.g. one panel torn)')}
              {...box('description')}
              maxLength={300}
            />
          </View>
        )
      })}
      {services && services.length > 0 && (
        <Chips
          options={services.map(({ id, name }) => [id, name])}
          value=""
          onChange={(serviceItemId) =>
            onChange([...rows, { serviceItemId, quantity: '1', amount: '', description: '' }])
          }
        />
      )}
    </Card>
  )
}

const styles = StyleSheet.create({
  row: { gap: 6 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  qty: { width: 84 },
  grow: { flex: 1 },
})
