/*
 * Takes the freight of a lorry receipt, typed as an amount or worked out from a rate, with its
 * charges, the way of payment and who pays. Freight and totals are derived from the form's values
 * on each render and are not kept in state. The payers come in from the form above, already
 * settled, and are shown in place of the raw values. What was paid at booking has its own part,
 * which depends on the payment basis and on the totals.
 */
import { formatPaise } from '#/billing/units'
import { Boxes } from '#/desks/kit/Boxes'
import { Choices } from '#/desks/kit/Choices'
import { InRow } from '#/desks/kit/InRow'
import { TextBox } from '#/desks/kit/TextBox'
import { type FreightPayers, movedPayers } from '#/desks/transport/rules/freightPayers'
import { CHARGE_KEYS } from '#/desks/transport/rules/lorryReceipt'
import type { LrValues } from '#/desks/transport/rules/lrBoxes'
import { freightOf, totalsOf } from '#/desks/transport/rules/lrFreight'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Section } from '#/ui/doc/Section'
import { Words } from '#/ui/Words'
import { FreightWithGst } from '../FreightWithGst'
import type { LrFormState } from './LrForm'

/**
 * The sentence under the rate: what is still missing, the general rule, or the result.
 */
function workedOut(values: LrValues): string {
  const { paise, problem } = freightOf(values)
  // A problem comes before the amount, so no freight is shown while something it needs is missing.
  if (problem) return tr(problem)
  // Tests for null and not for falsy, so a freight of 0 still counts as worked out. A rate of
  // ₹2.50 per kg for 2000.5 kg gives ₹5,001.25.
  return paise == null
    ? tr('The freight is the rate times the weight (or the packages).')
    : trf('Freight worked out: {0}', formatPaise(paise))
}

interface FreightProps {
  form: LrFormState
  /** As they were chosen, or as it usually is. */
  payers: FreightPayers
}

/**
 * isStored is true when an existing receipt is being changed; it decides whether a new payment
 * basis writes the payers into the form.
 */
export function Freight({ form, payers, isStored }: FreightProps & { isStored: boolean }) {
  const { values } = form
  // Kept apart because its onChange is wrapped below.
  const basis = form.of('paymentBasis')
  return (
    <>
      <Section>{tr('FREIGHT')}</Section>
      <Card>
        <Boxes of={form} names={['rateBasis']} />
        {values.rateBasis ? (
          <>
            <Boxes of={form} names={['ratePaise']} />
            <TextBox
              {...form.of('minFreightPaise')}
              hint={tr('Optional. The freight is never below this.')}
            />
            <Words>{workedOut(values)}</Words>
          </>
        ) : (
          <Boxes of={form} names={['freightPaise']} />
        )}
        <InRow>
          {CHARGE_KEYS.map((key) => (
            <Boxes key={key} of={form} names={[key]} />
          ))}
        </InRow>
        {values.otherChargePaise !== null && <Boxes of={form} names={['otherChargeNote']} />}
        <Choices
          {...basis}
          onChange={(next) => {
            // The basis itself is set first, for new and stored receipts alike.
            basis.onChange(next)
            // A new form derives its payers from the basis on each render, so nothing has to be
            // written. A stored receipt has its payers already, so they must be moved along. The
            // values here are still those of this render, which gives movedPayers both the old
            // basis and the next one.
            if (isStored) form.put(movedPayers(payers, values.paymentBasis, next))
          }}
        />
        <PaidAtBooking form={form} payers={payers} />
        <Choices {...form.of('billTo')} value={payers.billTo} />
        <Choices {...form.of('gstPaidBy')} value={payers.gstPaidBy} />
        <Words tone="quiet">
          {tr(
            'Who pays the GST on this freight. If the consignee or consignor pays and has a GSTIN, the freight bill is made under reverse charge (GST shown, not collected). If you pay it, or the party has no GSTIN, the bill carries the GST.',
          )}
        </Words>
      </Card>
    </>
  )
}

/** The whole freight, or an advance on it, with how it came. */
function PaidAtBooking({ form, payers }: FreightProps) {
  const { values } = form
  // With the whole freight paid there is no advance to type, so that box goes and the question
  // below asks about the freight.
  const isPaid = values.paymentBasis === 'PAID'
  // Null as long as there is no total to show; the total line and the GST line then stay away.
  const totals = totalsOf(values)
  // An advance of 0 counts as none: no balance is shown and nobody is asked how it was paid.
  const hasAdvance = totals !== null && totals.advancePaise > 0
  // The GST line gets the freight and the charges that were typed; flatMap drops a charge that is
  // null, because it becomes an empty list.
  return (
    <>
      {!isPaid && <Boxes of={form} names={['advancePaise']} />}
      {totals && (
        <>
          <Words tone="accent">
            {hasAdvance
              ? trf(
                  'Total {0} · advance {1} · balance {2}',
                  formatPaise(totals.totalPaise),
                  formatPaise(totals.advancePaise),
                  formatPaise(totals.balancePaise),
                )
              : trf('Total {0}', formatPaise(totals.totalPaise))}
          </Words>
          <FreightWithGst
            {...payers}
            consignorId={values.consignorContactId}
            consigneeId={values.consigneeContactId}
            amounts={[totals.freightPaise, ...CHARGE_KEYS.flatMap((key) => values[key] ?? [])]}
          />
        </>
      )}
      {(isPaid || hasAdvance) && (
        <>
          <Choices
            {...form.of('paidAtBookingMode')}
            label={isPaid ? tr('How was the freight paid?') : tr('How was the advance paid?')}
          />
          <Words tone="quiet">
            {tr(
              'The money is recorded once, as a receipt, when you make the freight bill. It is applied to the bill when you issue it.',
            )}
          </Words>
        </>
      )}
    </>
  )
}
