/*
 * Shows what a customer has paid on a job and offers the steps that its state allows. An issued
 * bill turns 'advance' into 'payment' and lets what is left of the advances be set against it. A
 * job that is over, or whose bill is settled, takes no more money and shows AdvanceBack instead.
 * New money is typed in a sheet that holds AdvanceForm, which sends it to the same address before
 * and after the bill.
 */
import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { AdvanceBack, isPaid } from '#/desks/kit/AdvanceBack'
import { Boxes } from '#/desks/kit/Boxes'
import { DeedButton } from '#/desks/kit/DeedButton'
import { FormFoot } from '#/desks/kit/FormFoot'
import { FormSheet } from '#/desks/kit/FormSheet'
import { GstWords } from '#/desks/kit/GstWords'
import { asking, choice, money, moneyIn, needed } from '#/desks/kit/rules/fields'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { AdvanceRows } from '#/documents/orders/parts/AdvanceRows'
import { ADVANCE_SOURCES } from '#/billing/advanceSources'
import { tr, trk } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Section } from '#/ui/doc/Section'
import { applyJobAdvance, takeJobAdvance } from '../../client'
import { useJobRights } from '../../parts/useJobRights'
import { awaitsBill, type JobOrder } from '../../rules/jobOrder'

interface JobAdvancesProps {
  job: JobOrder
}

/**
 * The amount is typed in rupees and read into paise; the source starts at 'CASH'.
 */
const FIELDS = {
  amountPaise: needed(
    asking(trk('Write a rupee amount like 500 or 500.50.'), money(trk('Amount ₹'))),
  ),
  source: moneyIn(choice('', ADVANCE_SOURCES, 'CASH')),
}

/** What the customer has paid on a job before its bill. */
export function JobAdvances({ job }: JobAdvancesProps) {
  // A job may come without a list of advances, and is then treated as having none.
  const { id, status, invoice, advances = [] } = job
  const { mayTakeMoney } = useJobRights()
  const [isTaking, setTaking] = useState(false)
  // True while some advance still has a part that no bill has used: 50000 paise taken with 20000
  // unapplied counts, one used up does not. Without it there is nothing to apply, and the button
  // stays away.
  const isLeft = advances.some(({ unappliedAmountPaise }) => unappliedAmountPaise > 0)
  // Closes both ways of using money here, taking more and applying what is left.
  const isSettled = isPaid(invoice)
  // A phone that nobody could repair has no bill that would use its advance.
  const isOver =
    status === 'CANCELLED' || (status === 'DELIVERED' && invoice === null && !awaitsBill(job))
  // From then on money pays the bill, and bears no GST of its own.
  const isBilled = invoice?.status === 'ISSUED'
  // Serves the button and the sheet it opens, so the two agree. A bill that exists but is not
  // issued still leaves this at 'Take advance'.
  const title = isBilled ? tr('Take payment') : tr('Take advance')
  // Stands after the hooks, which must run on each render. A cancelled job that took no money has
  // nothing to show; one that did keeps its card, where AdvanceBack deals with the money.
  if (status === 'CANCELLED' && advances.length === 0) return null
  return (
    <>
      <Section>{tr('ADVANCE')}</Section>
      <Card gap={8}>
        <AdvanceRows advances={advances} hasBill={invoice !== null} />
        {mayTakeMoney && isBilled && !isSettled && isLeft && (
          <DeedButton
            kind="primary"
            label={tr('Apply')}
            title={tr('Set the advance against the bill?')}
            asks={tr(
              'The advance taken on this job is set against its bill, so the customer owes that much less. The amounts are worked out by the server.',
            )}
            sends={`POST /job-orders/${id}/apply-advance`}
            doing={tr('use advances')}
            send={(keyed) => applyJobAdvance(id, keyed)}
            onSaved={() => undefined}
          />
        )}
        {mayTakeMoney && !isOver && !isSettled && (
          <Btn kind="ghost" label={title} onPress={() => setTaking(true)} />
        )}
        {(isOver || isSettled) && <AdvanceBack sourceId={id} advances={advances} isOff={isOver} />}
      </Card>
      {isTaking && (
        <FormSheet title={title} onClose={() => setTaking(false)}>
          <AdvanceForm jobId={id} isBilled={isBilled} />
        </FormSheet>
      )}
    </>
  )
}

/**
 * `isBilled` changes the wording, the GST note and what is told after saving, but not what is
 * sent.
 */
function AdvanceForm({ jobId, isBilled }: { jobId: string; isBilled: boolean }) {
  const form = useDeskForm({
    sends: `POST /job-orders/${jobId}/advance`,
    fields: FIELDS,
    doing: tr('take advances'),
    // 0 is a readable amount, so it has to be turned away here, with the same sentence as text
    // that cannot be read.
    check: ({ amountPaise }) =>
      amountPaise === 0 ? tr('Write a rupee amount like 500 or 500.50.') : null,
    // `keyed` is handed on as it came from the form, together with the amount in paise.
    send: ({ amountPaise, source }, keyed) => takeJobAdvance(jobId, amountPaise, source, keyed),
    // After a payment the job's number is told. After an advance it is the amount of the last
    // entry in the answer, which is taken to be the one just saved; an answer without advances
    // tells 0.
    tell: ({ advances, number }) =>
      isBilled ? number : formatPaise(advances?.at(-1)?.amountPaise ?? 0),
  })
  return (
    <>
      <Boxes of={form} names={['amountPaise', 'source']} />
      <Words>
        {tr('Recorded as a payment from this customer, with the job number as its reference.')}
      </Words>
      {!isBilled && (
        <GstWords>
          {tr('An advance for a service may need GST when you receive it. Ask your CA.')}
        </GstWords>
      )}
      <FormFoot form={form} label={isBilled ? tr('Save payment') : tr('Save advance')} />
    </>
  )
}
