/*
 * Settles the deposit that is left on a holding with no containers: it is given back or kept, in
 * whole or in part. The amount starts as all that is held.
 */
import { todayIso } from '#/billing/calendarDay'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { usePayBackProblem } from '#/desks/kit/usePayBackProblem'
import { tr } from '#/i18n/tr'
import { createEmptiesMove } from '../client'
import { REST } from '../rules/boxes'
import { type EmptiesHolding, movesMoney } from '../rules/move'

/** The containers are back, and a part of their deposit is still held: for damage, or by mistake. */
export function RestMove({ holding }: { holding: EmptiesHolding }) {
  const { id, contactId, containerName, depositPaise } = holding
  const payBack = usePayBackProblem()
  const form = useDeskForm({
    sends: 'POST /empties/moves',
    record: id,
    fields: REST,
    start: { depositPaise },
    doing: tr('record containers'),
    // Keeping the rest hands out no money, so a member who may give no refunds can still do that.
    check: ({ kind }) => (kind === 'RETURN' ? payBack : null),
    // A qty of 0 moves the deposit and leaves the container count alone. Nobody is asked what kept
    // money is: no container stays with the customer, so it goes as a penalty and not as a sale.
    send: (move, keyed) =>
      createEmptiesMove(
        {
          ...move,
          qty: 0,
          contactId,
          containerName,
          onDate: todayIso(),
          ...(move.kind === 'KEEP' && { keepAs: 'PENALTY' }),
        },
        keyed,
      ),
  })
  return (
    <>
      <Boxes of={form} names={['kind', 'depositPaise']} />
      {movesMoney(form.values.kind) && <Boxes of={form} names={['source']} />}
      <Boxes of={form} names={['note']} />
      <FormFoot form={form} label={tr('Save the entry')} />
    </>
  )
}
