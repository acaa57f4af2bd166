/*
 * Shows the invoice of a job with its balance, or whichever way to a bill fits the job. What
 * stands in the card turns on whether there is an invoice, whether estimatePaise is null, and
 * whether the job has lines. With an estimate, the bill is made in a sheet that holds BillForm;
 * with lines alone, BillButton calls convertJobOrder. Once the invoice is issued, InsurerPart adds
 * what the insurer owes and the way to record its payment.
 */
import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { BillButton } from '#/desks/kit/BillButton'
import { useDesk } from '#/desks/kit/Desk'
import { FormSheet } from '#/desks/kit/FormSheet'
import { tr, trc } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { Section } from '#/ui/doc/Section'
import { convertJobOrder } from '../../client'
import { useJobRights } from '../../parts/useJobRights'
import type { JobOrder } from '../../rules/jobOrder'
import { BillForm } from './BillForm'
import { SetupNote } from './SetupNote'

interface JobBillProps {
  job: JobOrder
}

/** What the customer owes for the job, or the way to its bill. */
export function JobBill({ job }: JobBillProps) {
  const { id, status, invoice, estimatePaise, lines, toPayPaise } = job
  const { mayChange } = useJobRights()
  const [isMaking, setMaking] = useState(false)
  // Stands below the hooks, because React needs them called in the same order on every render,
  // also after the job is cancelled.
  if (status === 'CANCELLED') return null
  const sends = `POST /job-orders/${id}/convert-to-invoice` as const
  // Without an invoice, a person who may change jobs gets one way at a time: any estimate, even
  // one of 0, gives the form; no estimate but two lines gives BillButton; neither leaves only the
  // hint. With an invoice, BillButton stays whatever the rights are. A toPayPaise of 0 is shown as
  // it is, since ?? falls back to the balance of the invoice only on null or undefined.
  return (
    <>
      <Section>{tr('BILL')}</Section>
      <Card gap={6}>
        {invoice && (
          <>
            <KV
              label={invoice.invoiceNumber ?? tr('(draft)')}
              value={formatPaise(invoice.totalPaise)}
            />
            <KV
              strong
              label={trc('customer', 'Balance to pay')}
              value={formatPaise(toPayPaise ?? invoice.balanceDuePaise)}
            />
          </>
        )}
        {invoice?.status === 'ISSUED' && <InsurerPart job={job} invoiceId={invoice.id} />}
        {mayChange && !invoice && estimatePaise !== null && (
          <Btn label={tr('Make the bill')} onPress={() => setMaking(true)} />
        )}
        {!invoice && estimatePaise === null && lines.length === 0 && (
          <Words>
            {job.isOffered
              ? tr('Open the estimate of this job, and make the bill from that.')
              : tr(
                  'Nothing can be billed yet: write down the parts and labour, or the estimate that you told the customer.',
                )}
          </Words>
        )}
        {!invoice && estimatePaise === null && lines.length > 0 && <SetupNote job={job} />}
        {(invoice || (mayChange && estimatePaise === null && lines.length > 0)) && (
          <BillButton
            item={job}
            sends={sends}
            make={(keyed) => convertJobOrder(id, undefined, keyed)}
            title={tr('Make the bill from this job?')}
            asks={tr(
              'A DRAFT invoice is made with these parts and labour, priced by the GST engine today. You check it and issue it — nothing is billed until you do.',
            )}
          />
        )}
      </Card>
      {isMaking && (
        <FormSheet title={tr('Make the bill')} onClose={() => setMaking(false)}>
          <BillForm job={job} />
        </FormSheet>
      )}
    </>
  )
}

interface InsurerPartProps extends JobBillProps {
  invoiceId: string
}

/** Money that is recorded from here is the insurer's, whoever pays first. */
function InsurerPart({ job, invoiceId }: InsurerPartProps) {
  // The desk may not lead to this payment, so the button asks leads first, with the same object
  // that open gets.
  const { open, leads } = useDesk()
  const { mayTakeMoney } = useJobRights()
  const { id: insuredJobId, insurerDuePaise, insurerName } = job
  // Null and 0 both end here, so a job without an insurer's debt shows neither the row nor the
  // button.
  if (!insurerDuePaise) return null
  // The whole debt is filled in as the amount: 250000 paise owed opens a payment of ₹2,500 against
  // this invoice, in the insurer's name.
  const payment = {
    name: 'recordPayment',
    direction: 'in',
    prefill: {
      invoiceId,
      insuredJobId,
      amountPaise: insurerDuePaise,
      party: insurerName,
      mode: 'BANK',
    },
  } as const
  return (
    <>
      <KV label={tr('The insurer still owes')} value={formatPaise(insurerDuePaise)} />
      {mayTakeMoney && leads(payment) && (
        <Btn kind="ghost" label={tr('Insurer pays')} onPress={() => open(payment)} />
      )}
    </>
  )
}
