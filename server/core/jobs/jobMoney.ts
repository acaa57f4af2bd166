import { indiaDay } from '#/billing/indiaDay'
import { registrationOn } from '#/billing/sellerProfile'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { TAXED_REGISTRATIONS } from '../bills/price'
import { businessOf } from '../business'
import { type AdvanceFor, applyAdvances, takeAdvance } from '../orders/advances'
import { isInState, takenForLines } from '../orders/takenFor'
import type { Payment } from '../payments'
import { jobBills } from './jobBills'
import { type Job, jobs } from './jobs'

/** Of a service whose rate is not known yet (CGST Rule 50). */
const UNKNOWN_RATE_BPS = 1800

function takenFor(shop: Shop, { contactId, pricedLines }: Job): AdvanceFor {
  if (pricedLines.length > 0) return takenForLines(shop, contactId, pricedLines)
  const { registrationType } = registrationOn(businessOf(shop), indiaDay(shop.madeAt()))
  const isTaxed = TAXED_REGISTRATIONS.includes(registrationType ?? '')
  return {
    kind: 'SERVICES',
    gstRateBps: isTaxed ? UNKNOWN_RATE_BPS : 0,
    intraState: isInState(shop, contactId),
    reviewText: null,
  }
}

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
    takenFor(shop, job),
  )
}

export function applyJobAdvance(shop: Shop, id: string): Saved<Job> {
  const job = jobs(shop).get(id)
  const bill = jobBills.billOf(shop, job)
  if (!bill) return refuse(409, 'JOB_NOT_BILLED', 'This job has no bill yet.')
  applyAdvances(shop, id, bill.id)
  return job
}
