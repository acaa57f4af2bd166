/*
 * Records an exchange, a return or a kept deposit for a holding that still has containers. The
 * customer and the container come from the holding, so just the kind and its details are typed. A
 * return of more than is held passes through askTakeBack before the form saves, and the server's
 * review goes up to the parent before the form closes.
 */
import { todayIso } from '#/billing/calendarDay'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { usePayBackProblem } from '#/desks/kit/usePayBackProblem'
import { tr } from '#/i18n/tr'
import { createEmptiesMove } from '../client'
import { HELD_MOVE } from '../rules/boxes'
import { depositProblem } from '../rules/depositProblem'
import type { EmptiesHolding } from '../rules/move'
import { askTakeBack } from './askTakeBack'
import { MoveBoxes } from './MoveBoxes'

interface HeldMoveProps {
  holding: EmptiesHolding
  onReview: (review: string | null) => void
}

/** What happens to containers that a customer has. */
export function HeldMove({ holding, onReview }: HeldMoveProps) {
  const { id, contactId, containerName, qty, depositPaise: heldPaise } = holding
  const payBack = usePayBackProblem()
  const form = useDeskForm({
    sends: 'POST /empties/moves',
    record: id,
    fields: HELD_MOVE,
    // Of several containers nobody knows how much of the deposit is meant.
    start: { qty: 1, ...(qty === 1 && { depositPaise: heldPaise }) },
    doing: tr('record containers'),
    check: (move) => depositProblem(move, payBack),
    // With one container held the form starts with its deposit, though an exchange has no box for
    // it. So 0 is sent for an exchange whatever the form holds, and keepAs goes along just with
    // KEEP.
    send: ({ keepAs, depositPaise = 0, ...move }, keyed) =>
      createEmptiesMove(
        {
          ...move,
          contactId,
          containerName,
          depositPaise: move.kind === 'EXCHANGE' ? 0 : depositPaise,
          onDate: todayIso(),
          ...(move.kind === 'KEEP' && { keepAs }),
        },
        keyed,
      ),
    onSaved: ({ review = null }, close) => {
      onReview(review)
      close()
    },
  })
  const save = () => {
    const { kind, qty: back } = form.values
    // An empty count goes straight to form.save. With 2 held, taking back 3 asks first and taking
    // back 2 does not.
    if (kind !== 'RETURN' || !back || form.isLost) return form.save()
    askTakeBack(holding.contactName ?? '', qty, back, () => form.save())
  }
  return (
    <>
      <Boxes of={form} names={['kind']} />
      <MoveBoxes form={form} kind={form.values.kind} />
      <FormFoot form={{ ...form, save }} label={tr('Save the entry')} />
    </>
  )
}
