/*
 * Pays a worker for a job, in part or in full, and remembers the way of payment for the next time.
 * The message tells the total from the answer: after 500 and then 200 rupees it says 700.
 */
import { formatPaise } from '#/billing/units'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { type JobWork, payJobWork } from '../client'
import { PAY_WORKER } from '../rules/boxes'

export function PayWorker({ job }: { job: JobWork }) {
  const form = useDeskForm({
    sends: `POST /job-work/${job.id}/pay`,
    fields: PAY_WORKER,
    keeps: ['paymentSource'],
    doing: tr('pay workers'),
    send: (payment, keyed) => payJobWork(job.id, payment, keyed),
    tell: ({ paidPaise }) => trf('{0} paid so far', formatPaise(paidPaise)),
  })
  return (
    <>
      <Boxes of={form} names={['amountPaise', 'paymentSource']} />
      <FormFoot form={form} label={tr('Pay')} />
    </>
  )
}
