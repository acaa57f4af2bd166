import { indiaDay } from '#/billing/indiaDay'
import {
  type CommissionSac,
  kindWord,
  type NewRechargeJob,
  type RechargeDraft,
  type RechargeUnbilled,
  type WaitingJob,
} from '#/desks/recharge/rules/job'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { checkYearOpen } from '../books/closedYears'
import { type DeskLine, ofAll } from '../deskBills/contents'
import { DeskBills } from '../deskBills/DeskBills'
import { holdMoney } from '../held/heldMoney'
import { keepForBills } from '../orders/moneyForBills'
import { contacts } from '../parties/parties'
import { cancelPayment } from '../payments/correct'
import { paidOutHere, putBack } from '../till/shiftRecords'

export interface Job extends NewRechargeJob {
  number: string
  onDate: string
  status: 'DONE' | 'CANCELLED'
  feeInvoiceId: string | null
  commissionInvoiceId: string | null
  /** The fee is paid with the job, and the wallet has the commission: both wait for their bill. */
  feePaymentId: string | null
  commissionPaymentId: string | null
  /** Where a bank's statement has told of what was paid online, and of what the provider got. */
  receivedIn?: string | null
  paidFrom?: string | null
  /** The till's shift whose drawer has the provider's money until then. */
  intoShiftId?: string | null
}

export const jobs = (shop: Shop): Records<Job> => shop.records<Job>('rechargeJob', 'Job')

/** The counter asks for its day after each job. */
export const RECHARGE_INDEX = `
  CREATE INDEX IF NOT EXISTS recharge_jobs_by_day ON records (business_id, json_extract(data, '$.onDate'))
    WHERE kind = 'rechargeJob';
`

const RATE_BPS = 1800
const FEE_SAC: CommissionSac = '998599'

/** More than these nobody reads: a counter has thousands of jobs in a month. */
const MOST_APART = 40

/** A line for each job; of very many, one for all that are alike. */
function linesOf(
  picked: readonly Saved<Job>[],
  word: string,
  paise: (job: Job) => number,
): Pick<DeskLine, 'of' | 'description' | 'quantity' | 'unitPricePaise'>[] {
  const alike = Map.groupBy(picked, (job) =>
    picked.length > MOST_APART ? `${job.kind} ${job.provider.toLowerCase()}` : job.id,
  )
  return [...alike.values()].map((jobs) => {
    const [{ kind, provider, number }] = jobs as [Saved<Job>]
    const which = jobs.length > 1 ? `${jobs.length} jobs` : number
    return {
      of: ofAll(jobs),
      description: `${word}: ${[kindWord(kind), provider, which].join(' · ')}`,
      quantity: '1',
      unitPricePaise: jobs.reduce((sum, job) => sum + paise(job), 0),
    }
  })
}

const checkDone = ({ status, number }: Job): void => {
  if (status === 'CANCELLED') refuse(409, 'JOB_CANCELLED', `${number} is cancelled.`)
}

const ORIGINS = { fees: 'RECHARGE_FEE', commission: 'RECHARGE_COMMISSION' } as const

const feeBills = new DeskBills<Job, { contactId: string }>({
  origin: ORIGINS.fees,
  isExact: true,
  field: 'feeInvoiceId',
  records: jobs,
  nameOf: ({ number }) => number,
  customerOf: ({ contactId }) => contactId,
  write: (_shop, picked, asked) => {
    for (const job of picked) {
      checkDone(job)
      if (job.feePaise === 0) refuse(422, 'NO_FEE', `There is no fee on ${job.number}.`)
    }
    return {
      // Fees of people without a name go on one bill, to whoever the shop calls a walk-in customer.
      contactId: picked[0].contactId ?? asked.contactId,
      lines: linesOf(picked, 'Service fee', ({ feePaise }) => feePaise).map((line) => ({
        ...line,
        // The customer has paid it already, all of it.
        priceIncludesTax: true,
        hsnCode: FEE_SAC,
        gstRateBps: RATE_BPS,
      })),
    }
  },
})

const commissionBills = new DeskBills<Job, { contactId: string; sac: CommissionSac }>({
  origin: ORIGINS.commission,
  isExact: true,
  field: 'commissionInvoiceId',
  records: jobs,
  nameOf: ({ number }) => number,
  write: (_shop, picked, { contactId, sac }) => {
    for (const job of picked) {
      checkDone(job)
      if (job.commissionPaise === 0) {
        refuse(422, 'NO_COMMISSION', `There is no commission to bill on ${job.number}.`)
      }
    }
    return {
      contactId,
      lines: linesOf(picked, 'Commission', ({ commissionPaise }) => commissionPaise).map(
        (line) => ({ ...line, hsnCode: sac, gstRateBps: RATE_BPS }),
      ),
    }
  },
})

/** It was taken for this bill, whatever else its customer has paid. */
const sourceOf = ({ id, number }: Saved<Job>) => ({
  sourceId: id,
  sourceNumber: number,
  mostPaise: Infinity,
})
keepForBills(
  {
    kind: 'recharge-fee',
    sourcesOf: (shop, bill) => feeBills.recordsOn(shop, bill).map(sourceOf),
    atIssue: true,
  },
  {
    kind: 'recharge-commission',
    sourcesOf: (shop, bill) => commissionBills.recordsOn(shop, bill).map(sourceOf),
    atIssue: true,
  },
)

export function takeJob(shop: Shop, sent: NewRechargeJob): Saved<Job> {
  const { contactId = null, customerName = null, payMode } = sent
  const { facePaise, feePaise, commissionPaise } = sent
  if (contactId) contacts(shop).get(contactId)
  // One that waited on a phone would change the cash of a year that was closed meanwhile.
  checkYearOpen(shop, shop.madeAt())
  // None is ever removed.
  const number = `RC-${String(jobs(shop.whole).count() + 1).padStart(4, '0')}`
  const onDate = indiaDay(shop.madeAt())
  const job = jobs(shop).add({
    ...sent,
    number,
    onDate,
    status: 'DONE',
    feeInvoiceId: null,
    commissionInvoiceId: null,
    feePaymentId: null,
    commissionPaymentId: null,
    ...(payMode === 'CASH' && { intoShiftId: paidOutHere(shop, -facePaise) }),
  })
  const hold = (
    kind: 'recharge-fee' | 'recharge-commission',
    amountPaise: number,
    source: 'CASH' | 'UPI' | 'OTHER',
  ): string | null =>
    amountPaise === 0
      ? null
      : holdMoney(
          shop,
          { kind, sourceId: job.id },
          {
            amountPaise,
            source,
            reference: number,
            // The commission is the provider's payment, not the customer's.
            contactId: kind === 'recharge-fee' ? contactId : null,
            payerName: kind === 'recharge-fee' ? customerName : sent.provider,
          },
        ).id
  return jobs(shop).change(job.id, {
    feePaymentId: hold('recharge-fee', feePaise, payMode === 'CASH' ? 'CASH' : 'UPI'),
    commissionPaymentId: hold('recharge-commission', sent.useWallet ? commissionPaise : 0, 'OTHER'),
  })
}

/** The customer has his money back, and so has the wallet. */
export function cancelJob(shop: Shop, id: string): Saved<Job> {
  const job = jobs(shop).get(id)
  if (job.status === 'CANCELLED') return job
  checkYearOpen(shop, job.onDate)
  feeBills.takeOff(shop, job, 'The job is cancelled')
  commissionBills.takeOff(shop, job, 'The job is cancelled')
  putBack(shop, job.intoShiftId, -job.facePaise)
  if (job.feePaymentId) cancelPayment(shop, job.feePaymentId, 'Job cancelled')
  if (job.commissionPaymentId) {
    cancelPayment(shop, job.commissionPaymentId, 'Job cancelled', { isMoney: false })
  }
  return jobs(shop).change(id, { status: 'CANCELLED' })
}

const shortly = (job: Saved<Job>): WaitingJob => {
  const { id, number, provider, customerName, contactId, onDate, feePaise, commissionPaise } = job
  return {
    id,
    number,
    provider,
    ...(customerName && { customerName }),
    ...(contactId && { contactId }),
    onDate,
    feePaise,
    commissionPaise,
  }
}

/** Their jobs wait for no other bill, and until one is issued it asks nobody for money. */
const draftsOf = (shop: Shop, what: RechargeDraft['what']): RechargeDraft[] =>
  bills(shop)
    .list({ where: { origin: ORIGINS[what], status: 'DRAFT' }, newestFirst: true })
    .map(({ id: invoiceId, contactId, createdAt, totalPaise }) => ({
      invoiceId,
      what,
      customerName: contacts(shop).find(contactId)?.displayName ?? '',
      madeOn: indiaDay(createdAt),
      totalPaise,
    }))

export function unbilled(shop: Shop): RechargeUnbilled {
  const waiting = (bill: 'feeInvoiceId' | 'commissionInvoiceId') =>
    jobs(shop).list({ where: { status: 'DONE', [bill]: null }, newestFirst: true })
  return {
    fees: waiting('feeInvoiceId')
      .filter(({ feePaise }) => feePaise > 0)
      .map(shortly),
    commissions: waiting('commissionInvoiceId')
      .filter(({ commissionPaise }) => commissionPaise > 0)
      .map(shortly),
    drafts: [...draftsOf(shop, 'fees'), ...draftsOf(shop, 'commission')],
  }
}

export const billFees = (shop: Shop, ids: readonly string[], contactId: string): string =>
  feeBills.make(shop, ids, { contactId }).id

/** The bill that there is, unless that is another provider's. */
export function billCommission(
  shop: Shop,
  ids: readonly string[],
  asked: { contactId: string; sac: CommissionSac },
): string {
  const bill = commissionBills.make(shop, ids, asked)
  if (bill.contactId !== asked.contactId) {
    const { number } = jobs(shop).get(ids[0] ?? '')
    refuse(409, 'BILLED', `${number} is on a bill already.`, { invoiceId: bill.id })
  }
  return bill.id
}
