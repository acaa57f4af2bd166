/*
 * Takes in a new arrival: it finds the produce to begin with, builds the form and asks before
 * saving what looks like a second entry of one lot. LotForm waits for the produce and then mounts
 * NewLot, which sets the other start values. useAskedTwice wraps the finished form and puts its
 * own save in place of the form's, so LotFields needs to know nothing of the question.
 */
import { useState } from 'react'
import { todayIso } from '#/billing/calendarDay'
import type { PickedItem } from '#/desks/kit/rules/picks'
import { useAgain } from '#/desks/kit/useDeed'
import { type DeskForm, useDeskForm } from '#/desks/kit/useDeskForm'
import { createMandiLot, listMandiLots } from '#/desks/mandi/client'
import type { ArrivalStart } from '#/desks/mandi/rules/arrivalStart'
import { LOT, lotBody, lotProblem } from '#/desks/mandi/rules/lotForm'
import { sameArrival } from '#/desks/mandi/rules/lots'
import { lotWord } from '#/desks/mandi/rules/lotWord'
import { tr, trf } from '#/i18n/tr'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { confirm } from '#/ui/doc/confirm'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { LotFields } from './LotFields'
import { refusedProduce } from './refusedProduce'

interface LotFormProps {
  /** What is known of the arrival already. */
  start: ArrivalStart | undefined
  onSaved: (id: string) => void
}

export function LotForm({ start, onSaved }: LotFormProps) {
  const again = useAgain('POST /mandi/lots')
  // A refused arrival's produce goes before the one in start. The null at the end matters:
  // undefined means still loading below, so without it an arrival with no known produce would stay
  // on the loading rows.
  const { data: produce } = useLoad(
    async () => (await refusedProduce(again)) ?? start?.produce ?? null,
  )
  return produce === undefined ? (
    <LoadingRows rows={4} />
  ) : (
    <NewLot start={start} produce={produce} onSaved={onSaved} />
  )
}

function NewLot({ start, produce, onSaved }: LotFormProps & { produce: PickedItem | null }) {
  // Bags that are missing or 0 start as null, because NaN and 0 are both falsy: '40' gives 40.
  const form = useDeskForm({
    sends: 'POST /mandi/lots',
    record: 'new',
    fields: LOT,
    start: {
      contactId: start?.farmer?.id,
      produce,
      arrivalDate: todayIso(),
      bags: Number(start?.bags) || null,
      netQty: start?.net,
    },
    doing: tr('save the lot'),
    check: lotProblem,
    // The day is set beside lotBody, as a new arrival can still choose it.
    send: (_, keyed, lot) =>
      createMandiLot({ ...lotBody(lot), arrivalDate: lot.arrivalDate ?? '' }, keyed),
    tell: (lot) => dotted([lotWord(lot.lotNo), lot.produce]),
    onSaved: ({ id }) => onSaved(id),
  })
  return <LotFields form={useAskedTwice(form)} />
}

/** Asks before the same lot is entered twice. Without a list nobody is held up. */
function useAskedTwice(form: DeskForm<typeof LOT>): DeskForm<typeof LOT> {
  const [isLooking, setLooking] = useState(false)

  // Looks among the farmer's lots of that day for one like the typed lot. A falsy answer means
  // there is nothing to ask about.
  async function twin() {
    const { contactId, arrivalDate } = form.values
    // After a lost answer it would find itself.
    if (contactId === null || form.isLost) return null
    const asked = { contactId, day: arrivalDate ?? undefined }
    const listed = await listMandiLots(asked).catch(() => null)
    // The typed values go through lotBody here as they do when sent, so the comparison uses what
    // would be saved.
    return listed && sameArrival(listed.items, lotBody(form.values))
  }
  // When a twin is found, form.save runs from the callback of the question, so nothing is saved
  // before that answer.
  async function save(): Promise<void> {
    setLooking(true)
    const before = await twin()
    setLooking(false)
    if (!before) return form.save()
    confirm(
      tr('Same lot again?'),
      trf(
        '{0} of this farmer already has the same produce, bags and weight on this day. Is this the same lot entered twice?',
        lotWord(before.lotNo),
      ),
      tr('Save it anyway'),
      () => form.save(),
    )
  }
  // The spread comes first so that busy and save replace the form's own. Busy also covers the
  // lookup, during which the form itself is not saving yet.
  return { ...form, busy: form.busy || isLooking, save: () => void save() }
}
