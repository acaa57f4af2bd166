/*
 * Turns the picked jobs into one bill, in one of two ways. For fees the customer comes from the
 * topmost picked job, and is asked for only where that job has none. For commission the provider
 * must be picked by hand, and a service code is chosen too. PickedBill hands the ids to make,
 * which settles the contact first and then sends the bill.
 */
import { useState } from 'react'
import { BilledField, billedId } from '#/desks/kit/BilledField'
import { PickedBill } from '#/desks/kit/PickedBill'
import { CustomerField } from '#/documents/parts/CustomerField'
import type { PartyPick } from '#/documents/parts/partyPick'
import { tr, trk } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { Note } from '#/ui/doc/Note'
import { Words } from '#/ui/Words'
import { billRecharge } from '../client'
import {
  COMMISSION_SACS,
  type CommissionSac,
  type RechargeBill,
  type WaitingJob,
} from '../rules/job'

interface MakeBillProps {
  what: RechargeBill['what']
  picked: readonly WaitingJob[]
  highest: WaitingJob | undefined
  onMade: () => void
}

/** One draft of all that is picked: to the customer, or to the provider who pays the commission. */
export function MakeBill({ what, picked, highest, onMade }: MakeBillProps) {
  const [payer, setPayer] = useState<PartyPick | null>(null)
  // Starts at the first code of COMMISSION_SACS; it is sent with a commission bill alone.
  const [sac, setSac] = useState<CommissionSac>('998599')
  const isFees = what === 'fees'
  // Null for commission, because a job holds its provider as a name and not as a contact.
  const known = isFees ? highest?.contactId : null
  return (
    <Card gap={8}>
      {isFees && !known && (
        <>
          <Note>{tr('Pick jobs of one customer.')}</Note>
          <BilledField value={payer} onChange={setPayer} />
        </>
      )}
      {!isFees && (
        <>
          <Words>{tr('The provider to bill (add it as a customer first)')}</Words>
          <CustomerField
            value={payer}
            onChange={setPayer}
            onEmpty={() => setPayer(null)}
            known={highest && { name: highest.provider }}
          />
        </>
      )}
      {!isFees && (
        <Chips<CommissionSac>
          options={COMMISSION_SACS.map(([code, label]) => [code, tr(label)])}
          value={sac}
          onChange={setSac}
        />
      )}
      <PickedBill
        picked={picked}
        label={trk('Make one bill for {0} jobs')}
        sends="POST /recharge/bill"
        make={async (ids, keyed) => {
          // The job's own customer wins, and only without one does billedId turn the payer into an
          // id.
          const contactId = known ?? (await billedId(payer))
          return billRecharge({ what, contactId, ids, ...(!isFees && { sac }) }, keyed)
        }}
        disabled={!isFees && !payer}
        onMade={onMade}
      />
    </Card>
  )
}
