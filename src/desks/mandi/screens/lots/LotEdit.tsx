import { useState } from 'react'
import { tellSavedElsewhere } from '#/documents/sales/parts/savedElsewhere'
import { tr } from '#/i18n/tr'
import { Note } from '#/ui/doc/Note'
import { useLoad } from '#/ui/page/useLoad'
import { getMandiLot, updateMandiLot } from '#/desks/mandi/client'
import { Answer } from '#/desks/kit/Answer'
import { type LotDraft, textsOfLot } from '#/desks/mandi/rules/lotForm'
import type { MandiLot } from '#/desks/mandi/types/lots'
import type { Keyed } from '#/net/requestHeaders'
import { useBooking } from '#/ui/page/useBooking'
import type { Desk } from '../desk'
import { LotFields } from './LotFields'
import { lotAgain } from './lotAgain'
import type { LotSent } from './useLotSave'

const draftOf = (lot: MandiLot): LotDraft => ({
  ...textsOfLot({ ...lot }),
  farmer: { serverId: lot.contactId, name: lot.farmerName ?? tr('Farmer') },
  produce: { id: lot.productId, name: lot.produce, unit: lot.unit },
  day: lot.arrivalDate,
})

/** An arrival that was entered wrongly, or a change of one that the server refused. */
export function LotEdit({ id, desk }: { id: string; desk: Desk }) {
  const { again } = desk
  const load = useLoad(async () => {
    const lot = await getMandiLot(id)
    const saved = draftOf(lot)
    return { lot, first: again ? await lotAgain(again.body, saved.day) : saved }
  })
  return (
    <Answer load={load} rows={4}>
      {({ lot, first }) =>
        lot.canEdit ? (
          <LotChange lot={lot} first={first} desk={desk} />
        ) : (
          <Note>
            {tr('Part of this lot is sold: it can no longer be changed (cancel the sales first).')}
          </Note>
        )
      }
    </Answer>
  )
}

function LotChange({ lot, first, desk }: { lot: MandiLot; first: LotDraft; desk: Desk }) {
  const { id, updatedAt } = lot
  // What is loaded anew when the connection returns is not what the form began with.
  const [began] = useState(updatedAt)

  const over = useBooking({
    form: `lot ${id} over another device's`,
    doing: tr('save the lot'),
    failed: tr('Could not save the lot'),
  })

  async function saveOver(changed: LotSent): Promise<void> {
    const saved = await over.book((keyed) => updateMandiLot(id, changed, undefined, keyed), {
      replaces: true,
    })
    if (saved) desk.back()
  }
  async function send(changed: LotSent, keyed: Keyed): Promise<unknown> {
    try {
      return await updateMandiLot(id, changed, began, keyed)
    } catch (error) {
      tellSavedElsewhere(error, () => void saveOver(changed))
      throw error
    }
  }
  return (
    <LotFields
      first={first}
      lotId={id}
      again={desk.again}
      onBack={desk.back}
      send={send}
      onSaved={desk.back}
    />
  )
}
