/*
 * Records a move for a customer and a container that are chosen here, unlike the forms that open
 * on a holding. Saving a return first looks up what this phone knows the customer to hold and asks
 * if more is coming back; other kinds are saved at once. After a save the review goes to the
 * parent and the form stays for the next entry.
 */
import { todayIso } from '#/billing/calendarDay'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { usePayBackProblem } from '#/desks/kit/usePayBackProblem'
import { CustomerField } from '#/documents/parts/CustomerField'
import { tr } from '#/i18n/tr'
import { createEmptiesMove, heldHere } from '../client'
import { NEW_MOVE } from '../rules/boxes'
import { depositProblem } from '../rules/depositProblem'
import { askTakeBack } from './askTakeBack'
import { MoveBoxes } from './MoveBoxes'

/** A round brings many entries: the form stays open, with the customer and the container of the last one. */
export function NewMove({ onReview }: { onReview: (review: string | null) => void }) {
  const payBack = usePayBackProblem()
  const form = useDeskForm({
    sends: 'POST /empties/moves',
    record: 'new',
    fields: NEW_MOVE,
    start: { qty: 1 },
    keeps: ['kind', 'customer', 'containerName', 'keepAs'],
    doing: tr('record containers'),
    check: (move) => depositProblem(move, payBack),
    // A value typed under one kind may still be in the form after the kind is changed. So the day
    // taken goes only with GIVE, keepAs only with KEEP, and an exchange sends a deposit of 0.
    send: ({ customer, keepAs, depositPaise = 0, takenOn, ...move }, keyed) =>
      createEmptiesMove(
        {
          ...move,
          depositPaise: move.kind === 'EXCHANGE' ? 0 : depositPaise,
          contactId: customer.serverId,
          onDate: todayIso(),
          ...(move.kind === 'GIVE' && takenOn && { takenOn }),
          ...(move.kind === 'KEEP' && { keepAs }),
        },
        keyed,
      ),
    // Null is passed on as well, which clears the note that the entry before may have left.
    onSaved: ({ review = null }) => onReview(review),
  })
  const customer = form.of('customer')
  async function save(): Promise<void> {
    const { kind, customer: holder, containerName, qty } = form.values
    // Without a customer, a container or a count there is nothing to compare, so form.save deals
    // with the entry as it is.
    if (kind !== 'RETURN' || !holder || !containerName || !qty || form.isLost) return form.save()
    // Null, where the phone cannot tell, saves without a question. A known 1 against a typed 3
    // asks.
    const held = await heldHere({ contactId: holder.serverId, containerName })
    askTakeBack(holder.name, held, qty, () => form.save())
  }
  return (
    <>
      <Boxes of={form} names={['kind']} />
      <CustomerField value={customer.value} onChange={customer.onChange} disabled={form.busy} />
      <Boxes of={form} names={['containerName']} />
      <MoveBoxes form={form} kind={form.values.kind} />
      {/* Who may give no money back may not move it to another day, either. */}
      {form.values.kind === 'GIVE' && payBack === null && <Boxes of={form} names={['takenOn']} />}
      <FormFoot form={{ ...form, save: () => void save() }} label={tr('Save the entry')} />
    </>
  )
}
