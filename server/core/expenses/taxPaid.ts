import { categoryKey } from '#/documents/purchases/expenses/rules/categories'
import { dayPlus } from '#/billing/lawDays'
import type { Shop } from '../../frame/shop'
import { creditOn, sumsOf } from '../books/books'
import { FIRST_DAY } from '../books/voucher'
import { businessOf, schemeOn } from '../business/business'
import { leftBefore } from '../returns/creditLeft'
import { sumOf } from '../returns/monthTax'

const TAX_PAID = /^(gst|tds|tcs) (?:payment|paid|deposit|chall?an)$/

/** What a payment to the government takes off the shop's debts there. */
export interface PaidDebt {
  account: 'gst' | 'tds' | 'tcs'
  paise: number
}

export const isTaxPaid = (category: string | null): boolean =>
  TAX_PAID.test(categoryKey(category ?? ''))

interface Paid {
  category: string | null
  day: string
  paise: number
}

/**
 * Money for the government pays what the shop owes there, and is no cost. A composition shop's tax is: it is on no
 * bill, so that nobody owed it before. What it owes is the tax of reverse charge.
 * @param before what the same payment had taken off, when it is changed
 */
export function debtPaid(
  shop: Shop,
  { category, day, paise }: Paid,
  before?: PaidDebt | null,
): PaidDebt | null {
  const account = TAX_PAID.exec(categoryKey(category ?? ''))?.[1] as PaidDebt['account'] | undefined
  if (!account) return null
  const { registrationType } = schemeOn(businessOf(shop), day)
  if (account !== 'gst' || registrationType === 'regular' || registrationType === 'sez') {
    return { account, paise }
  }
  const sums = sumsOf(shop, { from: FIRST_DAY, to: day })
  // Tax on goods that went back waits for the next reverse charge, and makes nothing less that is owed now.
  const waitingPaise = sumOf(leftBefore(shop, dayPlus(day, 1)).reverse)
  const owedPaise =
    creditOn(sums, { account: 'gst' }) + creditOn(sums, { account: 'inputGst' }) - waitingPaise
  const own = before?.account === 'gst' ? before.paise : 0
  return { account, paise: Math.min(paise, Math.max(0, owedPaise + own)) }
}
