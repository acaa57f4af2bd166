import { formatPaise } from '#/billing/units'
import type { Shop } from '../../frame/shop'
import { tellTerms } from '../figures/terms'
import type { Job } from './jobs'

const ofJob = (name: string): string => `json_extract(job.data, '$.${name}')`
const OF_PAYMENT = `json_extract(payment.data, '$.reference')`

/** It is asked whenever somebody looks at what is due, and few jobs have an insurer. */
export const INSURED_INDEX = `
  CREATE INDEX IF NOT EXISTS jobs_with_insurer ON records (business_id, json_extract(data, '$.invoiceId'))
    WHERE kind = 'jobOrder' AND json_extract(data, '$.claimType') = 'CASHLESS';
  CREATE INDEX IF NOT EXISTS payments_by_reference ON records (business_id, json_extract(data, '$.reference'))
    WHERE kind = 'payment';
`

/** What comes with the number of the claim is the insurer's money; all other is the customer's. */
const INSURED = `
  SELECT ${ofJob('invoiceId')} AS billId, ${ofJob('insurerSharePaise')} AS sharePaise, coalesce((
    SELECT sum(json_extract(part.value, '$.amountPaise'))
    FROM records AS payment, json_each(payment.data, '$.allocations') AS part
    WHERE payment.business_id = :business AND payment.kind = 'payment'
      AND ${OF_PAYMENT} IN (SELECT ${ofJob('insuranceClaimNo')}
        UNION ALL SELECT value FROM json_each(job.data, '$.oldClaimNos'))
      AND json_extract(payment.data, '$.status') <> 'CANCELLED'
      AND json_extract(part.value, '$.invoiceId') = ${ofJob('invoiceId')}
  ), 0) AS paidPaise
  FROM records AS job
  WHERE job.business_id = :business AND job.kind = 'jobOrder' AND ${ofJob('claimType')} = 'CASHLESS'
    AND ${ofJob('invoiceId')} IN (SELECT value FROM json_each(:bills))
    AND ${ofJob('insurerSharePaise')} > 0`

interface Share {
  billId: string
  sharePaise: number
  paidPaise: number
}

/** What a cashless insurer still owes of some bills. */
const sharesOf = (shop: Shop, billIds: readonly string[]): Share[] =>
  shop.rows<Share>(INSURED, { bills: JSON.stringify(billIds) })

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

/** Printed on the bill, so that the customer sees who pays the rest. */
export function insurerLine(job: Job): string | null {
  const { claimType, insurerSharePaise, insurerName, insuranceClaimNo } = job
  if (claimType !== 'CASHLESS' || !insurerSharePaise) return null
  return [insurerName, formatPaise(insurerSharePaise), insuranceClaimNo].filter(Boolean).join(' · ')
}
