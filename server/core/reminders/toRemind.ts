import { indiaDay } from '#/billing/indiaDay'
import { daysBetween } from '#/billing/lawDays'
import type { Shop } from '../../frame/shop'
import { openingDay } from '../books/openings'
import { duesByParty, longestLateFirst, type OpenBill } from '../figures/dues'
import { type OwedInAll, owedInAll } from '../figures/owedInAll'
import { contacts } from '../parties/parties'

/** The bills that a finance company still has to pay: their customers have done their part. */
export const financed = (shop: Shop, bills: readonly Pick<OpenBill, 'id'>[]): ReadonlySet<string> =>
  new Set(
    shop.whole
      .rows<{ id: string }>(
        `SELECT id FROM records WHERE business_id = :business AND kind = 'invoice'
           AND id IN (SELECT value FROM json_each(:ids))
           AND trim(json_extract(data, '$.tradeFields.emiFinancer')) <> ''`,
        { ids: JSON.stringify(bills.map(({ id }) => id)) },
      )
      .map(({ id }) => id),
  )

export interface ToRemind extends OwedInAll {
  /** Since when the balance from before is due; null where nothing of it is. */
  openingDay: string | null
}

/** For a reminder it is due from the day on which it stood in the old books. */
function withOpening(shop: Shop, owed: OwedInAll): ToRemind {
  const party = owed.openingPaise > 0 ? contacts(shop.whole).find(owed.contactId) : null
  const day = party && openingDay(party)
  const daysLate = day ? (daysBetween(day, indiaDay(shop.db.now())) ?? 0) : -1
  if (daysLate < 0) return { ...owed, openingDay: null }
  return {
    ...owed,
    openingDay: day,
    overduePaise: owed.overduePaise + owed.openingPaise,
    daysLate: Math.max(owed.daysLate, daysLate),
  }
}

/** What customers are reminded of, whichever way: all that they owe, but for what others are to pay. */
export const toRemind = (shop: Shop, contactId?: string): ToRemind[] =>
  ownPart(shop, contactId)
    .map((owed) => withOpening(shop, owed))
    .toSorted(longestLateFirst)

function ownPart(shop: Shop, contactId?: string): OwedInAll[] {
  const owed = owedInAll(shop, contactId)
  const isFinanced = financed(
    shop,
    owed.flatMap(({ bills }) => bills),
  )
  if (isFinanced.size === 0) return owed
  return owed.map((one) => {
    const bills = one.bills.filter(({ id }) => !isFinanced.has(id))
    const { owedPaise = 0, overduePaise = 0, daysLate = 0 } = duesByParty(bills)[0] ?? {}
    return { ...one, bills, owedPaise: owedPaise + one.openingPaise, overduePaise, daysLate }
  })
}
