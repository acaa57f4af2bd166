/*
 * Corrects a lot that is already entered. LotEdit loads the lot and settles which produce the form
 * begins with; LotChange then builds the form and passes it to LotFields. The form is mounted when
 * the lot is loaded and canEdit holds, and a loaded lot without canEdit gets a note instead.
 */
import { Answer } from '#/desks/kit/Answer'
import type { PickedItem } from '#/desks/kit/rules/picks'
import { useAgain } from '#/desks/kit/useDeed'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { getMandiLot, updateMandiLot } from '#/desks/mandi/client'
import { LOT, lotBody, lotProblem } from '#/desks/mandi/rules/lotForm'
import { lotWord } from '#/desks/mandi/rules/lotWord'
import type { MandiLot } from '#/desks/mandi/types/lots'
import { tr } from '#/i18n/tr'
import { Note } from '#/ui/doc/Note'
import { useLoad } from '#/ui/page/useLoad'
import { LotFields } from './LotFields'
import { refusedProduce } from './refusedProduce'

/** An arrival that was entered wrongly, or a change of one that the server refused. */
export function LotEdit({ id }: { id: string }) {
  // The same text as `sends` in LotChange; the two must stay alike for a refused change to be
  // found again.
  const again = useAgain(`PATCH /mandi/lots/${id}`)
  const load = useLoad(async () => {
    const lot = await getMandiLot(id)
    const { productId, produce: name, unit } = lot
    // The produce of a refused change goes before the one on the lot. Without it, the lot's own
    // id, name and unit make up the picked item.
    return { lot, produce: (await refusedProduce(again)) ?? { id: productId, name, unit } }
  }, [id])
  return (
    <Answer load={load}>
      {({ lot, produce }) =>
        lot.canEdit ? (
          <LotChange lot={lot} produce={produce} />
        ) : (
          <Note>
            {tr('Part of this lot is sold: it can no longer be changed (cancel the sales first).')}
          </Note>
        )
      }
    </Answer>
  )
}

function LotChange({ lot, produce }: { lot: MandiLot; produce: PickedItem }) {
  // A tare of 0 starts as null, so it counts as not given; a tare of 500 stays 500.
  const form = useDeskForm({
    sends: `PATCH /mandi/lots/${lot.id}`,
    fields: LOT,
    start: { ...lot, produce, tarePerBagGm: lot.tarePerBagGm || null },
    began: lot.updatedAt,
    doing: tr('save the lot'),
    check: lotProblem,
    // All of it, since the net weight follows from the others.
    send: (_, keyed, changed) => updateMandiLot(lot.id, lotBody(changed), keyed),
    tell: ({ lotNo }) => lotWord(lotNo),
  })
  // With a day given, LotFields shows it as text instead of a date picker.
  return <LotFields form={form} day={lot.arrivalDate} />
}
