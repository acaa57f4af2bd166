import type { Database } from '../../frame/database'

/** Of rates, and of what was paid by them. Mechanics are paid for the past to this day. */
const BOOKS = [
  ['staffRate', 'staffPayout'],
  ['salesmanRate', 'salesmanPayout'],
  ['garmentAgentRate', 'garmentAgentPayout'],
] as const

/**
 * First rates once counted for all that was ever sold. Whoever was paid so would seem to be paid too much, and earn
 * nothing until that is made up for: what was paid is never reckoned anew.
 */
export function keepOlderRates(db: Database): void {
  for (const [rates, payouts] of BOOKS) {
    db.run(
      `UPDATE records AS rate SET data = json_set(data, '$.steps[0].paidThePast', json('true'))
       WHERE kind = :rates AND EXISTS (
         SELECT 1 FROM records AS payout
         WHERE payout.business_id = rate.business_id AND payout.kind = :payouts
           AND payout.data ->> 'paidAt' > rate.data ->> '$.steps[0].since'
           AND coalesce(rate.data ->> 'personId', payout.data ->> 'personId') = payout.data ->> 'personId')`,
      { rates, payouts },
    )
  }
}
