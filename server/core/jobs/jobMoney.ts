import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { type Bill, bills } from '../bills/bills'
import { ownPartOf } from '../figures/terms'
import { type MoneyTaken, takeMoney } from '../held/takeMoney'
import { applyAdvances, takeAdvance } from '../orders/advances'
import { allocate } from '../payments/apply'
import type { Payment } from '../payments/payments'
import { jobBills } from './jobBills'
import { type Job, jobs } from './jobs'
import { takenForJob } from './takenForJob'

/** It pays what the customer owes; what is over stays theirs. */
function payJobBill(shop: Shop, bill: Saved<Bill>, money: MoneyTaken): Saved<Payment> {
  const payment = takeMoney(shop, money)
  const amountPaise = Math.min(money.amountPaise, ownPartOf(shop, bill))
  if (amountPaise > 0) allocate(shop, payment.id, [{ invoiceId: bill.id, amountPaise }])
  return payment
}

/**
 * The money stays the customer's, whatever becomes of the job. Once its bill is issued there is no advance any more,
 * whose GST would be due a second time.
 */
export function takeJobAdvance(
  shop: Shop,
  id: string,
  money: { amountPaise: number; source: Payment['source'] },
): Saved<Payment> {
  const job = jobs(shop).get(id)
  if (job.status === 'CANCELLED') refuse(409, 'JOB_CANCELLED', 'This job is cancelled')
  const { contactId, number: reference } = job
  const bill = jobBills.billOf(shop, job)
  if (bill?.status === 'ISSUED') return payJobBill(shop, bill, { ...money, contactId, reference })
  return takeAdvance(
    shop,
    { ...money, kind: 'job-order', sourceId: id, reference, contactId },
    takenForJob(shop, job),
  )
}

/** @param otherBillId where the work was typed on a bill by hand */
export function applyJobAdvance(shop: Shop, id: string, otherBillId?: string): Saved<Job> {
  const job = jobs(shop).get(id)
  const ownBillId = jobBills.billOf(shop, job)?.id
  const invoiceId = otherBillId ?? ownBillId
  if (!invoiceId) return refuse(409, 'JOB_NOT_BILLED', 'This job has no bill yet.')
  if (invoiceId !== ownBillId && bills(shop).get(invoiceId).contactId !== job.contactId) {
    refuse(409, 'OTHER_CUSTOMER', 'This bill is for another customer.')
  }
  applyAdvances(shop, id, invoiceId)
  return job
}
