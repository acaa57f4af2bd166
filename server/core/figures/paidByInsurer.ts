const ofPayment = (name: string): string => `json_extract(payment.data, '$.${name}')`
const sumOf = (list: string, isMeant: string): string => `coalesce((
      SELECT sum(json_extract(value, '$.amountPaise')) FROM json_each(payment.data, '$.${list}')
      WHERE ${isMeant}), 0)`

/**
 * What an insurer has paid for a `job`, in SQL. Money that names the job is his whichever bill it lies on: one that
 * was credited and written anew is not paid twice. Before payments named any, he was known by the number of the claim.
 * All other money is the customer's.
 */
export const PAID_BY_INSURER = `coalesce((
    SELECT sum(iif(${ofPayment('insuredJobId')} = job.id,
      ${ofPayment('amountPaise')} - ${sumOf('refunds', "coalesce(json_extract(value, '$.isKept'), 0) = 0")},
      ${sumOf('allocations', "json_extract(value, '$.invoiceId') = json_extract(job.data, '$.invoiceId')")}))
    FROM records AS payment
    WHERE payment.business_id = :business AND payment.kind = 'payment'
      AND (${ofPayment('insuredJobId')} = job.id
        OR ${ofPayment('reference')} IN (SELECT json_extract(job.data, '$.insuranceClaimNo')
          UNION ALL SELECT value FROM json_each(job.data, '$.oldClaimNos')))
      AND ${ofPayment('status')} <> 'CANCELLED'
  ), 0)`
