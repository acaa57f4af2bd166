/*
 * Takes a reason for refusing a guest's order and hands both to declineGuestOrder through run. The
 * sheet closes only when run answers truthy, so otherwise the typed reason stays in the field.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import type { RestOrder } from '#/store/records/restaurant'
import { Btn } from '#/ui/page/Btn'
import { Field } from '#/ui/page/Field'
import { Sheet } from '#/ui/surfaces/Sheet'
import { declineGuestOrder } from '../orders/tickets'
import { useStep } from './useStep'

export interface DeclineSheetProps {
  visible: boolean
  order: RestOrder
  onClose: () => void
}

/** Sends back what a guest has ordered from the table's code. */
export function DeclineSheet({ visible, order, onClose }: DeclineSheetProps) {
  const [reason, setReason] = useState('')
  const { busy, run } = useStep()
  const decline = async () => {
    // Spaces alone count as no reason: they trim to an empty string, which is falsy, so the stock
    // text goes along instead.
    const why = reason.trim() || tr('Guest order declined')
    if (await run(tr('That did not work'), () => declineGuestOrder(order, why))) onClose()
  }
  return (
    <Sheet visible={visible} title={tr('Decline the guest order')} onClose={onClose}>
      <Field
        label={tr('Why? (the void report keeps it)')}
        value={reason}
        onChangeText={setReason}
      />
      <Btn danger label={tr('Decline')} busy={busy} onPress={() => void decline()} />
    </Sheet>
  )
}
