import type { Shop } from '../../frame/shop'
import type { Unclaimed } from '../books/voucher'
import { claimsOf } from '../purchases/credit'
import type { Expense } from './entries'

/** What the law gives no credit for, by what people call it. */
const BLOCKED: readonly (readonly [clause: string, words: RegExp])[] = [
  ['17(5)(a)', /\b(vehicles?|cars?|bikes?|scooters?|tyres?)\b/i],
  [
    '17(5)(b)(i)',
    /\b(tea|snacks?|food|meals?|lunch|dinner|breakfast|drinks?|beverages?|catering|restaurant|beauty|life insurance|health insurance|medical insurance)\b/i,
  ],
  ['17(5)(b)(ii)', /\b(club|gym)\b/i],
  ['17(5)(b)(iii)', /\b(leave travel|holiday|vacation)\b/i],
  ['17(5)(c)', /\b(own building|construction)\b/i],
  ['17(5)(g)', /\b(personal|household)\b/i],
  ['17(5)(h)', /\b(gifts?|free samples?)\b/i],
]

const blockedByLaw = (category: string | null): string | null =>
  BLOCKED.find(([, words]) => words.test(category ?? ''))?.[0] ?? null

export interface Credit {
  unclaimed: Unclaimed | null
  /** As the application words it: "scheme", "owner", or a clause of the law. */
  clause: string | null
}

/** Whether the GST on an expense comes back: by the shop's own word, else by what it was for. */
export const creditOf = (shop: Shop, expense: Expense): Credit => creditsOf(shop)(expense)

/** The same for many, with the shop's registration read once. */
export function creditsOf(shop: Shop): (expense: Expense) => Credit {
  const claim = claimsOf(shop)
  return ({ day: billDate, gstPaise, itcDecision, category, vendorGstin }) => {
    if (gstPaise === 0) return { unclaimed: null, clause: null }
    const clause =
      itcDecision === 'ALLOW'
        ? null
        : (blockedByLaw(category) ?? (itcDecision === 'BLOCK' ? 'owner' : null))
    const unclaimed = claim({
      billDate,
      vendorGstin,
      reverseCharge: false,
      itcBlockedClause: clause,
      itcDecision: clause ? 'BLOCK' : itcDecision,
    })
    return { unclaimed, clause: unclaimed === 'SCHEME' ? 'scheme' : clause }
  }
}
