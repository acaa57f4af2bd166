import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Unclaimed } from '../books/voucher'
import { businessOf } from '../business/business'
import { claimsOf, clausesOf } from '../purchases/credit'
import type { Expense } from './entries'

const VEHICLES = '17(5)(a)'
const MEALS = '17(5)(b)(i)'
const GIFTS = '17(5)(h)'
const PERSONAL = '17(5)(g)'

/** What the law gives no credit for, by what people call it. */
const BLOCKED: readonly (readonly [clause: string, words: RegExp])[] = [
  [VEHICLES, /\b(vehicles?|cars?|bikes?|scooters?|tyres?)\b/i],
  [
    MEALS,
    /\b(tea|snacks?|food|meals?|lunch|dinner|breakfast|drinks?|beverages?|catering|restaurant|beauty|life insurance|health insurance|medical insurance)\b/i,
  ],
  ['17(5)(b)(ii)', /\b(club|gym)\b/i],
  ['17(5)(b)(iii)', /\b(leave travel|holiday|vacation)\b/i],
  ['17(5)(c)', /\b(own building|construction)\b/i],
  [PERSONAL, /\b(personal|household)\b/i],
  [GIFTS, /\b(gifts?|free samples?)\b/i],
]

/**
 * The same in Hindi and Gujarati, as whole words: `\b` knows Latin letters alone. “खाने का तेल” is cooking oil, and neither
 * gas for the kitchen nor tea leaves are a meal.
 */
const ALSO_BLOCKED: typeof BLOCKED = [
  [
    MEALS,
    /(?<![\p{L}\p{M}])(चाय(?! (की )?पत्ती)|नाश्ता|नाश्ते|स्नैक्स|भोजन|लंच|डिनर|खाना(?! (पकाने|बनाने))|ચા(?! (ની )?(પત્તી|ભૂકી))|નાસ્તો|નાસ્તા|સ્નેક્સ|ભોજન|જમણ|લંચ|ડિનર|જમવાનું(?! બનાવવા))(?![\p{L}\p{M}])/u,
  ],
  [GIFTS, /(?<![\p{L}\p{M}])(उपहार|तोहफा|तोहफे|गिफ्ट|ઉપહાર|ભેટ|ગિફ્ટ)(?![\p{L}\p{M}])/u],
]

/** Credit is reckoned anew whenever the books are read: returns that were filed before these words were known stay. */
const KNOWN_SINCE = '2027-02-01'

function blockedByLaw(
  { category, createdAt }: Pick<Saved<Expense>, 'category' | 'createdAt'>,
  isOfLorry: boolean,
): string | null {
  // Many write Hindi without the dots below.
  const said = (category ?? '').normalize().replaceAll('\u093c', '')
  const rows = createdAt < KNOWN_SINCE ? BLOCKED : [...BLOCKED, ...ALSO_BLOCKED]
  const found = rows.find(
    ([clause, words]) => !(isOfLorry && clause === VEHICLES) && words.test(said),
  )
  return found?.[0] ?? null
}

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
    const { day: billDate, gstPaise, itcDecision, vendorGstin, createdAt } = expense
    if (gstPaise === 0) return { unclaimed: null, clause: null }
    const clause =
      // What the owner takes home is none of the shop's, whatever somebody has ticked.
      expense.paidDebt?.account === 'equity'
        ? PERSONAL
        : itcDecision === 'ALLOW'
          ? null
          : (blockedByLaw(expense, hasLorries || Boolean(expense.vehicleNo)) ??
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
