/*
 * Makes one commission bill out of several picked bookings. The user chooses the contact to bill,
 * `PickedBill` hands over the ids, and both go out through `billTravelCommission`. `onMade` then
 * tells the list that the bill exists.
 */
import { useState } from 'react'
import { PickedBill } from '#/desks/kit/PickedBill'
import { CustomerField } from '#/documents/parts/CustomerField'
import type { PartyPick } from '#/documents/parts/partyPick'
import { tr, trk } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { billTravelCommission } from '../client'
import type { TravelBooking } from '../rules/booking'

interface CommissionBillProps {
  picked: readonly TravelBooking[]
  onMade: () => void
}

/** The supplier who pays the commission gets one bill for all that is picked. */
export function CommissionBill({ picked, onMade }: CommissionBillProps) {
  // Null until a contact is chosen, and null again when the field is emptied; the bill button is
  // disabled for as long.
  const [supplier, setSupplier] = useState<PartyPick | null>(null)
  // The first supplier name found among the picked bookings, skipping those without one. The names
  // aren't compared with each other, and this one is merely offered to the field: the bill goes to
  // the contact held in `supplier`.
  const named = picked.find((booking) => booking.supplier)?.supplier
  return (
    <>
      <Words>
        {tr(
          'Add the supplier as a customer first if it is not in your list. The bill is a draft: you issue it on the next screen.',
        )}
      </Words>
      <CustomerField
        withSuppliers
        value={supplier}
        onChange={setSupplier}
        onEmpty={() => setSupplier(null)}
        known={named ? { name: named } : undefined}
      />
      <PickedBill
        picked={picked}
        label={trk('Bill the commission of {0} bookings')}
        sends="POST /travel/commission-bill"
        make={(ids, keyed) => billTravelCommission(supplier?.serverId ?? '', ids, keyed)}
        disabled={!supplier}
        onMade={onMade}
      />
    </>
  )
}
