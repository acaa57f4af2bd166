import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { applyAdvances, takeAdvance } from '../orders/advances'
import type { Payment } from '../payments'
import { jobBills } from './jobBills'
import { type Job, jobs } from './jobs'
import { takenForJob } from './takenForJob'

/** The money stays the customer's, whatever becomes of the job. */
export function takeJobAdvance(
  shop: Shop,
  id: string,
  money: { amountPaise: number; source: Payment['source'] },
): Saved<Payment> {
  const job = jobs(shop).get(id)
  if (job.status === 'CANCELLED') refuse(409, 'JOB_CANCELLED', 'This job is cancelled')
  const { contactId, number: reference } = job
  return takeAdvance(
    shop,
    { ...money, kind: 'job-order', sourceId: id, reference, contactId },
    takenForJob(shop, job),
  )
}

export function applyJobAdvance(shop: Shop, id: string): Saved<Job> {
  const job = jobs(shop).get(id)
  const bill = jobBills.billOf(shop, job)
  if (!bill) return refuse(409, 'JOB_NOT_BILLED', 'This job has no bill yet.')
  applyAdvances(shop, id, bill.id)
  return job
}
