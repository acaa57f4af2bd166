/*
 * Shows the rent paid ahead on a booking, the instalments agreed for it, and the ways to take more
 * or give it back. RentalAdvances reads everything from the booking it is given; AdvanceForm sends
 * a new advance from a sheet on top. What is offered depends on the booking's state: taking needs
 * an open booking, giving back needs a cancelled one or a paid bill.
 */
import { useState } from 'react'
import { cashReceiptReached } from '#/billing/cashLimits'
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import { AdvanceBack, isPaid } from '#/desks/kit/AdvanceBack'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { FormSheet } from '#/desks/kit/FormSheet'
import { GstWords } from '#/desks/kit/GstWords'
import { useAgain } from '#/desks/kit/useDeed'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { AdvanceRows } from '#/documents/orders/parts/AdvanceRows'
import { tr, trf, trk } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useToday } from '#/ui/useToday'
import { Words } from '#/ui/Words'
import { addRentalAdvance } from '../../client'
import type { RentalBooking } from '../../rules/booking'
import { CASH_IN } from '../../rules/fields'
import { type PlanState, planStates } from '../../rules/plan'
import { warnOfCash } from './warnOfCash'

/**
 * Keyed by the state that planStates gives each instalment. The type demands a word for every
 * state, so a new one cannot be added without its label.
 */
const PLAN_WORDS: Readonly<Record<PlanState['state'], string>> = {
  paid: trk('Paid'),
  overdue: trk('Overdue'),
  open: trk('Due'),
}

interface RentalAdvancesProps {
  booking: RentalBooking
  isOpen: boolean
}

/** Rent that is paid ahead. Issuing the bill uses it up. */
export function RentalAdvances({ booking, isOpen }: RentalAdvancesProps) {
  const { id, invoice, advancePaidPaise, advances = [], advancePlan, depositHeldPaise } = booking
  const isOff = booking.status === 'CANCELLED'
  // The sheet starts open when useAgain has something for this very request. The string must stay
  // the same as the sends of AdvanceForm, or the two no longer speak of the same request. As a
  // starting value it counts on the first render only.
  const [isTaking, setTaking] = useState(useAgain(`POST /rentals/${id}/advance`) !== undefined)
  const today = indiaDay(useToday())
  // The deposit held counts towards the instalments along with the advance: ₹2,000 of advance and
  // ₹500 of deposit are passed on as 250000 paise. A booking that is no longer open shows no plan.
  const plan = isOpen
    ? planStates(advancePlan ?? [], advancePaidPaise + depositHeldPaise, today)
    : []
  // A closed booking keeps this section if anything was ever entered, even when the sum is back to
  // zero. The return stands after the hooks because React needs them to run in the same order on
  // every render.
  if (!isOpen && advancePaidPaise === 0 && advances.length === 0) return null
  return (
    <>
      <Section>{tr('RENT ADVANCE')}</Section>
      <Card gap={8}>
        <KV strong label={tr('Advance taken')} value={formatPaise(advancePaidPaise)} />
        {advances.length > 0 && <AdvanceRows advances={advances} hasBill={false} />}
        {plan.map(({ dueOn, amountPaise, state }, at) => (
          <KV
            key={at}
            label={dotted([trf('Instalment of {0}', fmtDay(dueOn)), tr(PLAN_WORDS[state])])}
            value={formatPaise(amountPaise)}
          />
        ))}
        {isOpen && (
          <Btn kind="ghost" label={tr('Take rent advance')} onPress={() => setTaking(true)} />
        )}
        {advancePaidPaise > 0 && !invoice && !isOff && (
          <Words tone="quiet">{tr('It pays the bill as soon as that is issued.')}</Words>
        )}
        {(isOff || isPaid(invoice)) && (
          <AdvanceBack sourceId={id} advances={advances} isOff={isOff} />
        )}
      </Card>
      {isTaking && (
        <FormSheet title={tr('Take rent advance')} onClose={() => setTaking(false)}>
          <AdvanceForm id={id} />
        </FormSheet>
      )}
    </>
  )
}

function AdvanceForm({ id }: { id: string }) {
  const form = useDeskForm({
    sends: `POST /rentals/${id}/advance`,
    fields: CASH_IN,
    doing: tr('take advances'),
    send: ({ amountPaise, source }, keyed) => addRentalAdvance(id, amountPaise, source, keyed),
    // The amount told after saving is that of the last entry in the answer, which is taken to be
    // the new one. Without entries it falls back to the total advance.
    tell: ({ advances, advancePaidPaise }) =>
      formatPaise(advances?.at(-1)?.amountPaise ?? advancePaidPaise),
    onSaved: warnOfCash,
  })
  // These are the values as they stand while typing, so the cash warning comes and goes before
  // anything is saved. An empty amount counts as 0. The warning does not remove the save button.
  const { amountPaise, source } = form.values
  return (
    <>
      <Boxes of={form} names={['amountPaise', 'source']} />
      {source === 'CASH' && cashReceiptReached(0, amountPaise ?? 0) && (
        <Words tone="warning">
          {tr(
            'Cash of ₹2,00,000 or more in a day from one person is not allowed (Income-tax s.269ST). Take it by bank, UPI or cheque.',
          )}
        </Words>
      )}
      <GstWords>
        {tr(
          'GST is due on rent that is paid ahead when you receive it. The receipt voucher shows the GST inside.',
        )}
      </GstWords>
      <FormFoot form={form} label={tr('Save rent advance')} />
    </>
  )
}
