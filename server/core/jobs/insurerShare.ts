import { indiaDay } from '#/billing/indiaDay'
import { daysBetween } from '#/billing/lawDays'
import { textOf } from '#/billing/textOf'
import { formatPaise } from '#/billing/units'
import type { InsurerDue } from '#/money/dues/client'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { modeOf } from '../banking/lineWords'
import type { StatementRow } from '../banking/statementLines'
import { type Bill, bills } from '../bills/bills'
import { fitsOn } from '../bills/fitsOn'
import { businessOf } from '../business/business'
import { PAID_BY_INSURER } from '../figures/paidByInsurer'
import { tellTerms, unpaidBills } from '../figures/terms'
import { followPaid } from '../payments/tellOfMoney'
import { isOthersMoney, putOn } from '../payments/othersMoney'
import { payments } from '../payments/payments'
import { joined, namedIn } from '../search/wholeWords'
import type { Job } from './jobs'

const ofJob = (name: string): string => `json_extract(job.data, '$.${name}')`

/** It is asked whenever somebody looks at what is due, and few jobs have an insurer. */
export const INSURED_INDEX = `
  CREATE INDEX IF NOT EXISTS jobs_with_insurer ON records (business_id, json_extract(data, '$.invoiceId'))
    WHERE kind = 'jobOrder' AND json_extract(data, '$.claimType') = 'CASHLESS';
  CREATE INDEX IF NOT EXISTS payments_by_reference ON records (business_id, json_extract(data, '$.reference'))
    WHERE kind = 'payment';
  CREATE INDEX IF NOT EXISTS payments_of_insurers ON records (business_id, json_extract(data, '$.insuredJobId'))
    WHERE kind = 'payment' AND json_extract(data, '$.insuredJobId') IS NOT NULL;
`

const INSURED = `
  SELECT job.id AS jobId, ${ofJob('number')} AS jobNumber, ${ofJob('insurerName')} AS insurer,
    ${ofJob('insuranceClaimNo')} AS claimNo,
    ${ofJob('invoiceId')} AS billId, ${ofJob('insurerSharePaise')} AS sharePaise,
    ${PAID_BY_INSURER} AS paidPaise
  FROM records AS job
  WHERE job.business_id = :business AND job.kind = 'jobOrder' AND ${ofJob('claimType')} = 'CASHLESS'
    AND ${ofJob('invoiceId')} IN (SELECT value FROM json_each(:bills))
    AND ${ofJob('insurerSharePaise')} > 0`

interface Share extends Pick<InsurerDue, 'jobId' | 'jobNumber' | 'insurer' | 'claimNo'> {
  billId: string
  sharePaise: number
  paidPaise: number
}

export const isGarage = (shop: Shop): boolean => businessOf(shop).industryType === 'automobile'

/** What a cashless insurer still owes of some bills. No other trade repairs what is insured. */
const sharesOf = (shop: Shop, billIds: readonly string[]): Share[] =>
  isGarage(shop) ? shop.rows<Share>(INSURED, { bills: JSON.stringify(billIds) }) : []

tellTerms((shop, open) => {
  const shares = sharesOf(
    shop,
    open.map(({ id }) => id),
  )
  return new Map(
    shares.map(({ billId, sharePaise, paidPaise }) => [
      billId,
      { othersPaise: Math.max(0, sharePaise - paidPaise) },
    ]),
  )
})

/**
 * What an insurer is to be asked for. Where his customer has paid more than their own part, such as before some of the
 * work was credited, he owes all of his all the same: the rest is the customer's.
 */
function toCome(shop: Shop, { billId, sharePaise, paidPaise }: Share): number {
  const { totalPaise, creditedPaise } = bills(shop.whole).get(billId)
  return Math.max(0, Math.min(sharePaise, totalPaise - creditedPaise) - paidPaise)
}

/** The claims that are still to be paid, the oldest bill first. */
export function insurersOwe(shop: Shop): InsurerDue[] {
  if (!isGarage(shop)) return []
  const today = indiaDay(shop.db.now())
  const days = new Map(unpaidBills(shop).map(({ id, day }) => [id, day]))
  return sharesOf(shop.whole, [...days.keys()])
    .flatMap((share): InsurerDue | [] => {
      const duePaise = toCome(shop, share)
      const { jobId, jobNumber, insurer, claimNo, billId } = share
      const ago = daysBetween(days.get(billId) ?? today, today) ?? 0
      return duePaise > 0 ? { jobId, jobNumber, insurer, claimNo, duePaise, days: ago } : []
    })
    .toSorted((a, b) => b.days - a.days)
}

type Open = Pick<Saved<Bill>, 'id' | 'balanceDuePaise'>

/** The same for one bill, as long as anything is open on it. */
export const insurerOwesOn = (shop: Shop, bill: Open): number =>
  fitsOn(bill) > 0
    ? sharesOf(shop.whole, [bill.id]).reduce((sum, share) => sum + toCome(shop, share), 0)
    : 0

/** The insurer who has paid on a bill, and what of it can come back before some of that is his money. */
export function insurerPaidOn({ whole }: Shop, billId: string) {
  const share = sharesOf(whole, [billId]).find(({ paidPaise }) => paidPaise > 0)
  if (!share?.insurer) return null
  const { totalPaise, creditedPaise } = bills(whole).get(billId)
  return { name: share.insurer, afterPaise: totalPaise - creditedPaise - share.sharePaise }
}

/** What of some balances is theirs. */
export function insurersPartOf(shop: Shop, open: readonly Open[]): number {
  const balances = new Map(open.map((bill) => [bill.id, fitsOn(bill)]))
  return sharesOf(shop.whole, [...balances.keys()]).reduce((sum, { billId, ...share }) => {
    const left = share.sharePaise - share.paidPaise
    return sum + Math.max(0, Math.min(balances.get(billId) ?? 0, left))
  }, 0)
}

/** The code of a bank's branch names nobody who sent the money. */
const BRANCH_CODES = /\b[a-z]{4}0[a-z0-9]{6}\b/gi

/** Banks cut names short: "RAMESH KUM" is Ramesh Kumar. His first word alone may be anybody's. */
function isCutIn(named: ReadonlySet<string>, name: string, insurer: string): boolean {
  const [word] = name
    .replace(/^\s*m\/s\W*/i, '')
    .trim()
    .split(/\s/)
  const [whole, first] = [joined(name), joined(word)]
  return [...named].some(
    (run) => run.length > first.length && whole.startsWith(run) && !insurer.startsWith(run),
  )
}

/**
 * The job on a bill whose insurer a line of the bank names, or the number of the claim. "HDFC" is also the bank from
 * which the customer pays his own part: that line names him, or came by UPI, by which no insurer pays.
 */
export function insuredJobIn(
  shop: Shop,
  billId: string,
  line: Saved<StatementRow>,
): string | undefined {
  const { narration, reference } = line
  const named = namedIn(narration, reference)
  const senders = namedIn(narration.replace(BRANCH_CODES, ' '), reference)
  const isInsurers = (insurer: string) => {
    const buyer = textOf(bills(shop.whole).get(billId).buyerSnapshot['displayName']) ?? ''
    const isCustomers = named.has(joined(buyer)) || isCutIn(named, buyer, insurer)
    return senders.has(insurer) && modeOf(line) !== 'UPI' && !isCustomers
  }
  return sharesOf(shop.whole, [billId]).find(
    ({ claimNo, insurer }) => named.has(joined(claimNo)) || isInsurers(joined(insurer)),
  )?.jobId
}

/**
 * An insurer's transfer is often put on the bill as any payment is, and not on the job. He pays by the bank alone, and
 * no other bill with the same money.
 */
followPaid(({ whole: shop }, payment, invoiceId) => {
  const { id, source, insuredJobId, amountPaise } = payment
  if (insuredJobId || !['BANK', 'CHEQUE'].includes(source)) return
  if (putOn(payment, invoiceId) !== amountPaise) return
  const shares = sharesOf(shop, [invoiceId])
  if (shares.length === 0) return
  const isInsurers = isOthersMoney(shop, payment, invoiceId)
  const share = shares.find(({ sharePaise, paidPaise }) => isInsurers(sharePaise - paidPaise))
  if (share) payments(shop).change(id, { insuredJobId: share.jobId, isInsurersBySum: true })
})

/** What the customer is not asked for: who claims it back has paid it all before. */
export const insuredPaise = ({
  claimType,
  insurerSharePaise,
}: Pick<Job, 'claimType' | 'insurerSharePaise'>): number =>
  claimType === 'CASHLESS' ? (insurerSharePaise ?? 0) : 0

/** Printed on the bill, so that the customer sees who pays the rest. */
export function insurerLine(job: Job): string | null {
  const paise = insuredPaise(job)
  if (paise === 0) return null
  return [job.insurerName, formatPaise(paise), job.insuranceClaimNo].filter(Boolean).join(' · ')
}
