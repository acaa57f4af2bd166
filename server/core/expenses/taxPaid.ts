import { categoryKey } from '#/documents/purchases/expenses/rules/categories'
import { dayPlus } from '#/billing/lawDays'
import type { Shop } from '../../frame/shop'
import { creditOn, sumsOf } from '../books/books'
import { type Days, FIRST_DAY } from '../books/voucher'
import { businessOf, schemeOn, wasRegistered } from '../business/business'
import { loseCredit } from '../returns/creditLost'
import { leftBefore } from '../returns/creditLeft'
import { sumOf } from '../returns/monthTax'
import { gstPaidIn } from '../returns/paymentsDue'
import { taxInPayment } from '../returns/taxPaidFor'
import { daysOfMonth, daysOfPeriod, periodOfMonth } from '../returns/periods'

const TAX_PAID = /^(gst|tds|tcs) (?:payment|paid|deposit|chall?an)$/

/** What the owner takes home. Workers draw their wages, too: “ઉપાડ” alone is none of it. */
const TAKEN_HOME = [
  /^((owner s? ?)?drawing|personal( expense)?|home expense|ghar(elu| ka| no)? ?kharch[ao]?)$/,
  /^(आहरण|(निजी|व्यक्तिगत|पर्सनल)( ख\u093c?र्चा?)?|घर(ेलू| का| के)? ?ख\u093c?र्चा?)$/,
  /^(આહરણ|(અંગત|વ્યક્તિગત|પર્સનલ)( ખર્ચો?)?|ઘર(ેલુ|નો|ના)? ?ખર્ચો?|(અંગત|માલિકનો) ઉપાડ)$/,
]

/** What a payment to the government takes off the shop's debts there, or one to the owner off their own money. */
export interface PaidDebt {
  account: 'gst' | 'tds' | 'tcs' | 'equity'
  paise: number
}

const isTakenHome = (category: string | null): boolean =>
  TAKEN_HOME.some((words) => words.test(categoryKey(category ?? '')))

export const isTaxPaid = (category: string | null): boolean =>
  TAX_PAID.test(categoryKey(category ?? ''))

interface Paid {
  category: string | null
  /** A building site has drawings, too. */
  contractProjectId?: string | null
  day: string
  paise: number
}

/** The days whose tax is due by now under the composition scheme: those of a quarter, in the month after it. */
function schemeDays(monthBefore: string): Days {
  const quarter = daysOfPeriod(periodOfMonth(monthBefore.slice(0, 7), true))
  return quarter.to === monthBefore ? quarter : { from: monthBefore, to: monthBefore }
}

/**
 * What the owner takes home is no cost. Money for the government pays what the shop owes there, and is none, either. A
 * composition shop's tax is: it is on no bill, so that nobody owed it before. What it owes is the tax of reverse charge.
 * Each is paid in the month after its days: who has just left the scheme still pays the last of its tax, maybe beside
 * that of a first return.
 * @param before what the same payment had taken off, when it is changed
 */
export function debtPaid(
  shop: Shop,
  { category, contractProjectId, day, paise }: Paid,
  before?: PaidDebt | null,
): PaidDebt | null {
  if (isTakenHome(category) && !contractProjectId) return { account: 'equity', paise }
  const account = TAX_PAID.exec(categoryKey(category ?? ''))?.[1] as PaidDebt['account'] | undefined
  if (!account) return null
  const business = businessOf(shop)
  const monthBefore = dayPlus(`${day.slice(0, 7)}-01`, -1)
  const wasInScheme = wasRegistered(business, 'composition', schemeDays(monthBefore))
  const { registrationType } = schemeOn(business, day)
  const owesOnSales = registrationType === 'regular' || registrationType === 'sez'
  if (account !== 'gst') return { account, paise }
  const own = before?.account === 'gst' ? before.paise : 0
  if (owesOnSales && !wasInScheme) {
    return { account, paise: taxInPayment(shop, day, paise, own) }
  }
  // Credit that is gone pays for nothing; and a bill of that time may have come since.
  loseCredit(shop)
  // What it has sold with GST since is not due yet.
  const to = owesOnSales ? monthBefore : day
  const sums = sumsOf(shop, { from: FIRST_DAY, to })
  const month = day.slice(0, 7)
  const sincePaise = owesOnSales ? gstPaidIn(sumsOf(shop, daysOfMonth(month), 'month'), month) : 0
  // Tax on goods that went back waits for the next reverse charge, and makes nothing less that is owed now.
  const waitingPaise = sumOf(leftBefore(shop, dayPlus(to, 1)).reverse)
  const owedPaise =
    creditOn(sums, { account: 'gst' }) + creditOn(sums, { account: 'inputGst' }) - waitingPaise
  return { account, paise: Math.min(paise, Math.max(0, owedPaise - sincePaise + own)) }
}
