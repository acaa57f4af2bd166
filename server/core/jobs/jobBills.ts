import { indiaDay, startOfDay } from '#/billing/indiaDay'
import { nextServiceDayOf, nextServiceKmOf } from '#/desks/jobs/garage/rules/nextService'
import { isJobOpen } from '#/desks/jobs/rules/jobSteps'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import type { BillLine } from '../bills/price'
import { haveSameGoods } from '../bills/sameGoods'
import { withPrices } from '../bills/withPrices'
import { asPricedBefore, type Contents, type DeskLine } from '../deskBills/contents'
import { DeskBills } from '../deskBills/DeskBills'
import { payFrom } from '../deskBills/payFrom'
import { advancesOf, waitingOf } from '../orders/advances'
import { keepForBills } from '../orders/moneyForBills'
import { listOf } from '../prices/priceLists'
import { billQuotation, quotations, termsOnBill } from '../quotations/quotations'
import { freeOfCredited } from '../payments/apply'
import { payments } from '../payments/payments'
import { insuredPaise, insurerLine, isGarage } from './insurerShare'
import { type Job, jobs } from './jobs'

interface Asked {
  /** What the customer was told is billed as this service. */
  estimateServiceItemId?: string | undefined
  /** Plates and setup were told beside the estimate, and are billed with it. */
  withSetup?: boolean | undefined
  /** What was offered on paper is billed as it was offered. */
  quotationId?: string
}

const LONGEST_MODEL = 40

/** Without these no vehicle would ever be due for its next service. */
function vehicleFields(shop: Shop, job: Saved<Job>): Record<string, unknown> {
  const { serialNo, vehicleMake, itemName, kmReading, nextAfterKm, nextAfterMonths } = job
  const day = indiaDay(job.deliveredAt ?? shop.madeAt())
  return {
    vehicleRegNo: serialNo,
    vehicleMake,
    vehicleModel: itemName.slice(0, LONGEST_MODEL),
    kmReading,
    nextServiceDate: nextServiceDayOf(day, nextAfterMonths),
    nextServiceKm: nextServiceKmOf(kmReading, nextAfterKm),
    insurerPays: insurerLine(job),
  }
}

const filled = (fields: Record<string, unknown>): Record<string, unknown> =>
  Object.fromEntries(Object.entries(fields).filter(([, value]) => value != null && value !== ''))

/** What the head of its bill says of a job. */
export const headOf = (shop: Shop, job: Saved<Job>): Record<string, unknown> =>
  filled({
    jobCardNo: job.number,
    ...(isGarage(shop) && vehicleFields(shop, job)),
    ...(job.kind === 'EVENT' && { eventOn: job.dueDate }),
  })

/** By when the family has agreed to pay the rest; a bill that is written on that day or later is due at once. */
export const balanceDueOf = ({ kind, balanceDueOn }: Job, billDay: string): string | undefined =>
  kind === 'EVENT' && balanceDueOn && balanceDueOn > billDay
    ? new Date(startOfDay(balanceDueOn)).toISOString()
    : undefined

/** He who did the work earns on it, and not on the oil. */
const doneBy = (line: DeskLine, technician: string | null | undefined): DeskLine =>
  line.serviceItemId && technician
    ? { ...line, tradeFields: { doneBy: technician, ...line.tradeFields } }
    : line

/**
 * What was said is what is billed: the GST is inside it, where the bill has any. The line says what it was for:
 * a warranty hangs on it.
 */
function estimateLine(job: Job, serviceItemId: string): DeskLine {
  const { estimatePaise, itemName, serialNo, number, printJob } = job
  if (!estimatePaise) {
    return refuse(422, 'NO_ESTIMATE', 'Nothing was told to the customer. Write the estimate first.')
  }
  // Few sums can be divided among the copies to the paisa.
  const copies =
    printJob?.printQty && `${printJob.printQty} ${printJob.printQty === 1 ? 'copy' : 'copies'}`
  return {
    serviceItemId,
    description: [itemName, serialNo, copies, number].filter(Boolean).join(' · '),
    quantity: '1',
    unitPricePaise: estimatePaise,
    priceIncludesTax: true,
  }
}

function setupLine({ printJob, number }: Job, serviceItemId: string): DeskLine[] {
  const unitPricePaise = printJob?.setupChargePaise
  const description = `Plates and setup · ${number}`
  return unitPricePaise
    ? [{ serviceItemId, description, quantity: '1', unitPricePaise, priceIncludesTax: true }]
    : []
}

function write(
  shop: Shop,
  [job]: readonly [Saved<Job>, ...Saved<Job>[]],
  { estimateServiceItemId, withSetup, quotationId }: Asked,
): Contents {
  if (job.status === 'CANCELLED') refuse(409, 'JOB_CANCELLED', 'This job is cancelled')
  const offered = quotationId ? quotations(shop.whole).get(quotationId) : null
  const own = offered
    ? asPricedBefore(offered.sent.lines)
    : // What was said is what is billed, whatever the item costs by now.
      withPrices(job.lines, job.pricedLines).map(({ id: _id, ...line }) => line)
  const lines = [
    ...own.map((line) => doneBy(line, job.technician)),
    ...(estimateServiceItemId
      ? [
          estimateLine(job, estimateServiceItemId),
          ...(withSetup ? setupLine(job, estimateServiceItemId) : []),
        ].map((line) => doneBy(line, job.technician))
      : []),
  ]
  if (lines.length === 0) {
    refuse(
      422,
      'JOB_NO_LINES',
      'This job has no parts or labour yet. Add them, or choose the service that the estimate is billed as.',
    )
  }
  const fields = headOf(shop, job)
  const dueDate = balanceDueOf(job, indiaDay(shop.madeAt()))
  if (offered) {
    const { contactId, priceListId, notes, tradeFields } = offered
    return {
      contactId,
      priceListId,
      notes,
      terms: termsOnBill(shop, offered),
      lines,
      tradeFields: { ...tradeFields, ...fields },
      ...(dueDate && { dueDate }),
    }
  }
  return {
    contactId: job.contactId,
    priceListId: listOf(shop, job.contactId),
    lines,
    tradeFields: fields,
    ...(dueDate && { dueDate }),
  }
}

/** What an insurer has paid on a bill that was for the wrong name pays the new one. */
function payWithInsurers(shop: Shop, { id, contactId }: Saved<Bill>, [job]: readonly Saved<Job>[]) {
  if (!job || insuredPaise(job) === 0) return
  const paid = payments(shop)
    .list({ where: { insuredJobId: job.id } })
    .flatMap((payment) => (payment.status === 'CANCELLED' ? [] : payment.id))
  for (const one of paid) freeOfCredited(shop, one, contactId)
  payFrom(shop, id, paid)
}

export const jobBills = new DeskBills<Job, Asked>({
  origin: 'JOB_ORDER',
  sellsGoods: true,
  records: jobs,
  nameOf: ({ number }) => number,
  write,
  issued: payWithInsurers,
})

export const hasUnbilledJob = ({ whole: shop }: Shop, contactId: string): boolean =>
  jobs(shop)
    .list({ where: { contactId } })
    .some((job) => isJobOpen(job.status) && jobBills.billOf(shop, job)?.status !== 'ISSUED')

/**
 * The bill of an estimate. Where that was made for a job it is the job's own bill: else the customer could be
 * billed a second time from the job, and neither its advance nor the next service would be known.
 */
export const billEstimate = (shop: Shop, id: string) =>
  billQuotation(shop, id, offeredFor(shop, id))

function offeredFor(shop: Shop, id: string) {
  const { jobOrderId, convertedInvoiceId } = quotations(shop).get(id)
  const job = jobOrderId ? jobs(shop.whole).find(jobOrderId) : null
  if (!job || job.status === 'CANCELLED') return undefined
  return (): Saved<Bill> => {
    const made = jobBills.billOf(shop, job)
    // What this estimate offers may not be on it.
    if (made && made.id !== convertedInvoiceId) {
      refuse(409, 'BILLED', `${job.number} is on a bill already.`, { invoiceId: made.id })
    }
    return made ?? jobBills.make(shop, [job.id], { quotationId: id })
  }
}

const isWork = ({ serviceItemId, hsnCode, isCharge }: BillLine): boolean =>
  !isCharge && (Boolean(serviceItemId) || hsnCode.startsWith('99'))

/** Handed back with nothing to bill, its money is on account already. */
const isToBill = ({ status, estimatePaise, linesTotalPaise }: Job): boolean =>
  isJobOpen(status) || (status === 'DELIVERED' && Boolean(estimatePaise || linesTotalPaise))

/**
 * The job whose work may be on a bill that was typed by hand: an estimate names no service by which it could be known.
 * Whoever buys something beside his job, or owes a bill from before it, has paid ahead for none of them. The work itself
 * costs at least what was paid ahead.
 */
function jobTypedOn(shop: Shop, bill: Saved<Bill>): Saved<Job>[] {
  if (bill.origin && bill.origin !== 'QUOTATION') return []
  const paid = jobs(shop)
    .list({ where: { contactId: bill.contactId } })
    .filter((job) => isToBill(job) && !jobBills.billOf(shop, job))
    .map((job) => ({ job, waitingPaise: waitingOf(advancesOf(shop, job.id)) }))
    .filter(({ waitingPaise }) => waitingPaise > 0)
  const [only, ...others] = paid
  if (!only || others.length > 0) return []
  const { job, waitingPaise } = only
  const isOnIt = bill.lines.some(isWork) || haveSameGoods(job.lines, bill.lines)
  return isOnIt && bill.createdAt >= job.createdAt && bill.totalPaise >= waitingPaise ? [job] : []
}

const sourceOf = ({ id, number }: Saved<Job>) => ({ sourceId: id, sourceNumber: number })

keepForBills({
  kind: 'job-order',
  sourcesOf: (shop, bill) => jobBills.recordsOn(shop, bill).map(sourceOf),
  othersFor: (shop, bill) =>
    jobTypedOn(shop, bill).map((job) => ({ ...sourceOf(job), isGoingOn: isJobOpen(job.status) })),
})
