import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Unclaimed } from '../books/voucher'
import { businessOf } from '../business/business'
import { claimsOf, clausesOf } from '../purchases/credit'
import type { Expense } from './entries'

const VEHICLES = '17(5)(a)'
const PERSONAL = '17(5)(g)'

/** What the law gives no credit for, by what people call it. */
const BLOCKED: readonly (readonly [clause: string, words: RegExp])[] = [
  [VEHICLES, /\b(vehicles?|cars?|bikes?|scooters?|tyres?)\b/i],
  [
    '17(5)(b)(i)',
    /\b(tea|snacks?|food|meals?|lunch|dinner|breakfast|drinks?|beverages?|catering|restaurant|beauty|life insurance|health insurance|medical insurance)\b/i,
  ],
  ['17(5)(b)(ii)', /\b(club|gym)\b/i],
  ['17(5)(b)(iii)', /\b(leave travel|holiday|vacation)\b/i],
  ['17(5)(c)', /\b(own building|construction)\b/i],
  [PERSONAL, /\b(personal|household)\b/i],
  ['17(5)(h)', /\b(gifts?|free samples?)\b/i],
]

const blockedByLaw = (category: string | null, isOfLorry: boolean): string | null =>
  BLOCKED.find(
    ([clause, words]) => !(isOfLorry && clause === VEHICLES) && words.test(category ?? ''),
  )?.[0] ?? null

export interface Credit {
  unclaimed: Unclaimed | null
  /** As the application words it: "scheme", "unregistered", "composition", "late", "owner", or a clause of the law. */
  clause: string | null
}

/** Whether the GST on an expense comes back: by the shop's own word, else by what it was for. */
export const creditOf = (shop: Shop, expense: Saved<Expense>): Credit => creditsOf(shop)(expense)

/** The same for many, with the shop's registration read once. */
export function creditsOf(shop: Shop): (expense: Saved<Expense>) => Credit {
  const [claim, wordOf] = [claimsOf(shop), clausesOf(shop)]
  // The law has cars in mind: what carries goods, and what keeps it on the road, is like any other purchase.
  const hasLorries = businessOf(shop).industryType === 'transport'
  return (expense) => {
    const { day: billDate, gstPaise, itcDecision, category, vendorGstin, createdAt } = expense
    if (gstPaise === 0) return { unclaimed: null, clause: null }
    const clause =
      // What the owner takes home is none of the shop's, whatever somebody has ticked.
      expense.paidDebt?.account === 'equity'
        ? PERSONAL
        : itcDecision === 'ALLOW'
          ? null
          : (blockedByLaw(category, hasLorries || Boolean(expense.vehicleNo)) ??
            (itcDecision === 'BLOCK' ? 'owner' : null))
    const unclaimed = claim({
      billDate,
      createdAt,
      vendorGstin,
      reverseCharge: false,
      itcBlockedClause: clause,
      itcDecision: clause ? 'BLOCK' : itcDecision,
    })
    return { unclaimed, clause: wordOf(unclaimed, billDate) ?? clause }
  }
}
