/*
 * Draws the form that adds one entry to a lot: bags in or out, a loan, or money paid back. The
 * chosen kind decides which boxes are shown and what has to be filled in. Before bags go out that
 * would leave part of the loan uncovered, the person is asked to confirm. The foot gets a copy of
 * the form whose save is replaced by the one with that question, so its button cannot go past it.
 */
import { todayIso } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { Boxes } from '#/desks/kit/Boxes'
import { Choices } from '#/desks/kit/Choices'
import { FormFoot } from '#/desks/kit/FormFoot'
import { moneyIn } from '#/desks/kit/rules/fields'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trc, trf } from '#/i18n/tr'
import { said } from '#/net/said'
import { canDo } from '#/settings/team/rules/canDo'
import { useMayLend } from '#/trade/useMayLend'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { confirm } from '#/ui/doc/confirm'
import { Section } from '#/ui/doc/Section'
import { addWarehouseEntry } from '../client'
import { ENTRY } from '../rules/boxes'
import { ENTRY_KINDS, loanProblem, type StorageLot, uncoveredPaise } from '../rules/lot'

/** Bags that come and go, and what is lent on them. */
export function AddEntry({ lot }: { lot: StorageLot }) {
  const { id, interestDuePaise } = lot
  const form = useDeskForm({
    sends: `POST /warehouse/lots/${id}/entries`,
    fields: ENTRY,
    start: { onDate: todayIso() },
    // An older day is for one entry: the next loan would get it unseen.
    keeps: ['kind', 'vehicleNo'],
    doing: tr('keep entries'),
    // Runs before anything is sent, and a text from it stops the save. What counts as filled in
    // depends on the kind, as the form also holds fields that are not on the screen.
    check: ({ kind, bags, amountPaise, interestPaise }) => {
      // Bags end here, so the money rules below do not touch them.
      if (kind === 'IN' || kind === 'OUT') return bags === null ? tr('Type the bags.') : null
      // A repayment may be of interest alone: no amount and 500 paise of interest make 500, which
      // passes. For a loan the interest field is not counted, so it cannot stand in for a missing
      // amount.
      const paise = (amountPaise ?? 0) + (kind === 'REPAY' ? (interestPaise ?? 0) : 0)
      if (paise === 0) return tr('Type the amount.')
      // Without a signal the money would be gone before the server says so.
      return said((kind === 'LOAN' && loanProblem(lot, paise)) || '') || null
    },
    send: (entry, keyed) => addWarehouseEntry(id, entry, keyed),
    onSaved: () => undefined,
  })
  const mayLend = useMayLend()
  const mayTake = canDo(useMyBoxes(), 'payments.write')
  // A kind that this person may not enter is not offered: lending needs mayLend, and taking money
  // back needs payments.write. The empty list makes flatMap drop the kind. Bags in and out are
  // open to everybody who sees the form.
  const kinds = ENTRY_KINDS.flatMap(([one]) =>
    (one === 'LOAN' && !mayLend) || (one === 'REPAY' && !mayTake) ? [] : one,
  )
  const { kind } = form.values
  const isBags = kind === 'IN' || kind === 'OUT'
  const label = tr('Keep this entry')
  // Worked out again on each render from the bags typed so far, with an empty box as 0. It stays 0
  // for the other kinds, so they are saved without a question.
  const openPaise = kind === 'OUT' ? uncoveredPaise(lot, form.values.bags ?? 0) : 0
  // The goods are the store's only security; whoever knows better may let them go.
  const save = () =>
    openPaise > 0
      ? confirm(
          tr('Let these bags go?'),
          trf(
            '{0} of the loan would no longer be covered by the bags inside.',
            formatPaise(openPaise),
          ),
          label,
          () => form.save(),
        )
      : form.save()
  return (
    <>
      <Section>{tr('Add an entry')}</Section>
      <Boxes of={form} names={['onDate']} />
      <Choices {...form.of('kind')} only={kinds} />
      {isBags ? (
        <Boxes of={form} names={['bags']} />
      ) : (
        <TextBox
          {...form.of('amountPaise')}
          label={kind === 'LOAN' ? tr('Amount lent') : tr('Loan paid back')}
        />
      )}
      {kind === 'REPAY' && (
        <TextBox
          {...form.of('interestPaise')}
          label={
            interestDuePaise > 0
              ? trf('Interest paid with it (due: {0})', formatPaise(interestDuePaise))
              : tr('Interest paid with it')
          }
        />
      )}
      {isBags ? (
        <Boxes of={form} names={['vehicleNo']} />
      ) : (
        <Choices
          {...form.of('source')}
          {...(kind === 'LOAN'
            ? { label: trc('paid out', 'Paid by') }
            : { field: moneyIn(form.fields.source) })}
        />
      )}
      <Boxes of={form} names={['note']} />
      <FormFoot form={{ ...form, save }} label={label} />
    </>
  )
}
