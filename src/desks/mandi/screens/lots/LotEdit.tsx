import { tr } from '../../../../i18n/tr'
import { Note } from '../../../../ui/doc/Note'
import { useLoad } from '../../../../ui/page/useLoad'
import { getMandiLot, updateMandiLot } from '../../client'
import { Answered } from '../../parts/Answered'
import { type LotDraft, textsOfLot } from '../../rules/lotForm'
import type { MandiLot } from '../../types/lots'
import type { Desk } from '../desk'
import { LotFields } from './LotFields'
import { lotAgain } from './lotAgain'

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
    return { lot, saved, first: again ? await lotAgain(again.body, saved.day) : saved }
  })
  return (
    <Answered load={load} rows={4}>
      {({ lot, first }) =>
        lot.canEdit ? (
          <LotFields
            first={first}
            lotId={id}
            again={again}
            onBack={desk.back}
            send={(changed) => updateMandiLot(id, changed)}
            onSaved={desk.back}
          />
        ) : (
          <Note>
            {tr('Part of this lot is sold: it can no longer be changed (cancel the sales first).')}
          </Note>
        )
      }
    </Answered>
  )
}
