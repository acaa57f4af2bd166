import { useState } from 'react'
import { draftWords, type MadeBill } from '#/desks/kit/BillButton'
import { DeedButton } from '#/desks/kit/DeedButton'
import { useOpenBill } from '#/desks/kit/useOpenBill'
import { CustomerField } from '#/documents/parts/CustomerField'
import type { PartyPick } from '#/documents/parts/partyPick'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Words } from '#/ui/Words'
import { billTravelCommission } from '../client'
import type { TravelBooking } from '../rules/booking'

interface CommissionBillProps {
  picked: readonly TravelBooking[]
  onMade: () => void
}

/** The supplier who pays the commission gets one bill for all that is picked. */
export function CommissionBill({ picked, onMade }: CommissionBillProps) {
  const [supplier, setSupplier] = useState<PartyPick | null>(null)
  const openBill = useOpenBill()
  const ids = picked.map(({ id }) => id)
  return (
    <Card gap={8}>
      <Words>
        {tr(
          'Add the supplier as a customer first if it is not in your list. The bill is a draft: you issue it on the next screen.',
        )}
      </Words>
      <CustomerField value={supplier} onChange={setSupplier} onEmpty={() => setSupplier(null)} />
      <DeedButton<MadeBill, 'POST /travel/commission-bill'>
        // Of other bookings it is another bill.
        key={ids.join(' ')}
        kind="primary"
        label={trf('Bill the commission of {0} bookings', picked.length)}
        asks={draftWords()}
        sends="POST /travel/commission-bill"
        record={[...ids].sort().join(' ')}
        doing={tr('make bills')}
        disabled={!supplier}
        send={(keyed) => billTravelCommission(supplier?.serverId ?? '', ids, keyed)}
        onSaved={({ invoiceId }) => {
          onMade()
          openBill(invoiceId)
        }}
      />
    </Card>
  )
}
