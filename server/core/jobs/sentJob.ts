/*
 * Puts together all that the screen of one job shows: the stored fields, the customer, the bill
 * with its advances, and what each job part adds. The money is worked out first, because the parts
 * are given it along with the job. Without a bill the job is still told, with its bill amounts
 * left empty.
 */
import type { JobOrder } from '#/desks/jobs/rules/jobOrder'
import type { TradeValues } from '#/trade/rules/tradeField'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { askedBill } from '../deskBills/askedBill'
import { billOnPage } from '../deskBills/billOnPage'
import { onAccountOf } from '../figures/owedInAll'
import { advancesOf, paidInAdvance, waitingOf } from '../orders/advances'
import { contacts } from '../parties/parties'
import { insurerOwesOn } from './insurerShare'
import { jobBills } from './jobBills'
import type { JobMoney } from './JobPart'
import { JOB_PARTS } from './jobParts'
import type { Job } from './jobs'
import { toPayOfJob } from './toPayOfJob'

/** The job as it stands, for its screen. Its lock code is not in there: see `lockCodeOf`. */
export function sentJob(shop: Shop, job: Saved<Job>): JobOrder {
  // Taken out by name so that the spread below cannot carry them along. The priced lines go out as
  // lines, in place of those that were sent.
  const { pricedLines: _priced, sealedLockCode: _sealed, lines: _lines, ...fields } = job
  const customer = contacts(shop.whole).find(job.contactId)
  const bill = askedBill(jobBills.billOf(shop, job))
  const onAccountPaise = bill ? onAccountOf(shop, bill) : 0
  // Read once and handed on, so toPayOfJob need not read them again.
  const advances = advancesOf(shop, job.id)
  const money: Omit<JobMoney, 'paidPaise' | 'billedPaise'> = {
    advancePaise: paidInAdvance(advances),
    invoice: bill && billOnPage(shop, bill),
    toPayPaise: bill && toPayOfJob(shop, job.id, bill, advances),
  }
  // Paid on the bill, on account and waiting as advances: 50000, 10000 and 20000 make 80000.
  const paidPaise = (bill?.paidPaise ?? 0) + onAccountPaise + waitingOf(advances)
  const billedPaise = bill && bill.totalPaise - bill.creditedPaise
  // Later entries win: stored fields first, then null for what was never written, and the parts
  // last. The invoiceId comes from the bill found above, not from the stored field.
  return {
    ...fields,
    serialNo: job.serialNo ?? null,
    dueDate: job.dueDate ?? null,
    estimatePaise: job.estimatePaise ?? null,
    accessories: job.accessories ?? null,
    technician: job.technician ?? null,
    notes: job.notes ?? null,
    customerName: customer?.displayName ?? null,
    customerPhone: customer?.phone ?? null,
    lines: job.pricedLines.map((line) => ({
      ...line,
      // As a phone has written them.
      tradeFields: line.tradeFields as TradeValues | null,
    })),
    advances,
    ...money,
    invoiceId: bill?.id ?? null,
    insurerDuePaise: bill && insurerOwesOn(shop, bill),
    ...Object.assign(
      {},
      ...JOB_PARTS.map(({ told }) => told?.(shop, job, { ...money, paidPaise, billedPaise })),
    ),
  }
}
