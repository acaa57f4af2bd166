/*
 * Asks for the number of guests and opens a dine-in order at the target table, then hands the new
 * order's id to onOpened. Closing without opening goes through onClose.
 */
import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/page/Btn'
import { Field } from '#/ui/page/Field'
import { Sheet } from '#/ui/surfaces/Sheet'
import { openOrder } from '../orders/openOrder'
import { useStep } from './useStep'

export interface OpenTableSheetProps {
  /** Null hides it. */
  target: { tableId: string; name: string } | null
  onClose: () => void
  onOpened: (orderId: string) => void
}

/** Opens a free table. */
export function OpenTableSheet({ target, onClose, onOpened }: OpenTableSheetProps) {
  // Kept as text so that the field can stand empty while somebody types.
  const [guests, setGuests] = useState('2')
  const { busy, run } = useStep()
  // Takes the table as an argument because target may be null; the button checks that before it
  // calls.
  const open = ({ tableId }: { tableId: string }) =>
    run(tr('Could not open the table'), async () => {
      // "04" is saved as 4, while an empty field or "0" gives null.
      const order = await openOrder({
        orderType: 'DINE_IN',
        tableId,
        guests: Number(guests) || null,
      })
      // Comes after the await, so it is not called when openOrder throws.
      onOpened(order.id)
    })
  return (
    <Sheet
      visible={target !== null}
      title={trf('Open table {0}', target?.name ?? '')}
      onClose={onClose}
    >
      <Field
        label={tr('Guests')}
        keyboardType="number-pad"
        selectTextOnFocus
        value={guests}
        onChangeText={(text) => setGuests(text.replace(/\D/g, '').slice(0, 3))}
      />
      <Btn label={tr('Open table')} busy={busy} onPress={() => target && void open(target)} />
    </Sheet>
  )
}
