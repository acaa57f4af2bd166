import { indiaDay } from '#/billing/indiaDay'
import { daysBetween } from '#/billing/lawDays'
import { formatPaise } from '#/billing/units'
import type { InsurerDue } from '#/money/dues/client'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { businessOf } from '../business/business'
import { PAID_BY_INSURER } from '../figures/paidByInsurer'
import { tellTerms, unpaidBills } from '../figures/terms'
import { joined } from '../search/wholeWords'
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

tellTerms((shop, bills) => {
  const shares = sharesOf(
    shop,
    bills.map(({ id }) => id),
  )
  return new Map(
    shares.map(({ billId, sharePaise, paidPaise }) => [
      billId,
      { othersPaise: Math.max(0, sharePaise - paidPaise) },
    ]),
  )
})

/** The claims that are still to be paid, the oldest bill first. */
export function insurersOwe(shop: Shop, contactId?: string): InsurerDue[] {
  if (!isGarage(shop)) return []
  const today = indiaDay(shop.db.now())
  const open = new Map(unpaidBills(shop, contactId).map((bill) => [bill.id, bill]))
  return sharesOf(shop.whole, [...open.keys()])
    .flatMap(({ billId, sharePaise, paidPaise, ...claim }): InsurerDue | [] => {
      const { day = today, balanceDuePaise = 0 } = open.get(billId) ?? {}
      const duePaise = Math.min(balanceDuePaise, sharePaise - paidPaise)
      return duePaise > 0 ? { ...claim, duePaise, days: daysBetween(day, today) ?? 0 } : []
    })
    .toSorted((a, b) => b.days - a.days)
}

/** Whose insurer a line of the bank's names, by itself or by the number of the claim: of the job on this bill. */
export const insuredJobIn = (
  shop: Shop,
  billId: string,
  named: ReadonlySet<string>,
): string | undefined =>
  sharesOf(shop.whole, [billId]).find(({ claimNo, insurer }) =>
    [claimNo, insurer].some((one) => named.has(joined(one))),
  )?.jobId

/** What they owe on one bill, where an old item may pay another part. */
export const insurerOwesOn = (shop: Shop, bill: Saved<Bill>): number =>
  sharesOf(shop.whole, [bill.id]).reduce(
    (sum, { sharePaise, paidPaise }) =>
      sum + Math.max(0, Math.min(bill.balanceDuePaise, sharePaise - paidPaise)),
    0,
  )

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
