/*
 * Edits what became of an old item: its test, melting, sale, payout and notes. startOf turns the
 * stored milligrams, basis points and paise into the text that the boxes hold, and useDeskForm
 * passes the changes to updateOldItem. Which boxes show depends on the kind, the status chosen in
 * the form and whether money was owed to the customer.
 */
import { formatPaise, paiseToInput, paiseOrDash } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { bpsText, mgText } from '#/sell/issued/detail/rules/oldItem'
import { Boxes } from '#/desks/kit/Boxes'
import { Choices } from '#/desks/kit/Choices'
import { DeedButton } from '#/desks/kit/DeedButton'
import { FormFoot } from '#/desks/kit/FormFoot'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { Body } from '#/ui/page/Body'
import { NotBilled } from '#/desks/vehicles/parts/NotBilled'
import { deleteOldItem, type OldItem, updateOldItem } from '../client'
import { CHANGED } from '../rules/boxes'

/**
 * Null means an empty box, so a melt loss never entered stays apart from one of zero. A payout of
 * 0 also starts empty, because paidOutPaise is a plain number with no null to say "nothing yet".
 * VOID is not among the choices of CHANGED, so it has no start value here.
 */
const startOf = (item: OldItem) => ({
  testPurityPct: item.testPurityBps === null ? null : bpsText(item.testPurityBps),
  meltLossG: item.meltLossMg === null ? null : mgText(item.meltLossMg),
  status: item.status === 'VOID' ? null : item.status,
  soldForRs: item.soldForPaise === null ? null : paiseToInput(item.soldForPaise),
  paidOutRs: item.paidOutPaise > 0 ? paiseToInput(item.paidOutPaise) : null,
  paidOutBy: item.paidOutBy,
  notes: item.notes,
})

export function EditForm({ item }: { item: OldItem }) {
  const { id, updatedAt, excessPaise, voucherNumber } = item
  const isMetal = item.kind !== 'ITEM'
  const form = useDeskForm({
    sends: `PATCH /old-items/${id}`,
    fields: CHANGED,
    start: startOf(item),
    began: updatedAt,
    doing: tr('buy old items'),
    // The way of paying is taken from the form's full values, not from the changes, where it would
    // be absent if untouched. The test is against undefined because null is a real change: it
    // empties the amount.
    send: (changes, keyed, { paidOutBy }) =>
      // More may go out the way that the last of it went: then only the amount is changed.
      updateOldItem(
        id,
        { ...changes, ...(changes.paidOutRs !== undefined && { paidOutBy }) },
        keyed,
      ),
  })
  // The sale box follows the status picked in the form, so it appears before anything is saved,
  // while the line about the bill follows the saved item. The payout box takes the running total:
  // with ₹1,000 owed and ₹400 already paid, handing over the rest means typing 1000, not 600.
  // Delete is offered only for an item bought outright, whose source is MANUAL.
  return (
    <>
      {isMetal && <Boxes of={form} names={['testPurityPct', 'meltLossG']} />}
      <Choices {...form.of('status')} {...(!isMetal && { only: ['HELD', 'SOLD'] })} />
      {item.soldInvoiceNumber ? (
        <Body dim>
          {trf(
            'Sold on bill {0}, margin {1}',
            item.soldInvoiceNumber,
            paiseOrDash(item.marginPaise),
          )}
        </Body>
      ) : null}
      {form.values.status === 'SOLD' && (
        <>
          <Boxes of={form} names={['soldForRs']} />
          {!item.soldInvoiceNumber && <NotBilled />}
        </>
      )}
      {excessPaise > 0 && (
        <>
          <TextBox
            {...form.of('paidOutRs')}
            label={trf('Paid out so far (owed {0})', formatPaise(excessPaise))}
          />
          <Choices {...form.of('paidOutBy')} />
        </>
      )}
      <Boxes of={form} names={['notes']} />
      {isMetal && (
        <Body dim>
          {tr(
            'Fine weight = (weight in - melt loss) x purity. It is worked out for you, from the test if there is one, else from the purity on the bill.',
          )}
        </Body>
      )}
      <FormFoot form={form}>
        {item.source === 'MANUAL' && (
          <DeedButton
            kind="danger"
            label={tr('Delete')}
            asks={voucherNumber}
            sends={`DELETE /old-items/${id}`}
            doing={tr('buy old items')}
            send={(keyed) => deleteOldItem(id, keyed)}
          />
        )}
      </FormFoot>
    </>
  )
}
