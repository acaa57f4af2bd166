/*
 * Holds cash to the legal limit, per bill and per customer and day, and refuses with 422 only for
 * a jeweller. The bill's check adds up the earlier cash itself, while the day's check judges a
 * total that its caller brings, such as one based on `cashOfDay`.
 */
import { CASH_RECEIPT_LIMIT_PAISE } from '#/billing/cashLimits'
import { indiaDay } from '#/billing/indiaDay'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { valuesOf, WITH_PAYMENTS } from '../books/heads'
import { businessOf } from '../business/business'
import { isStranger } from '../figures/owedInAll'
import { paymentsOf } from './payments'
import { sumOf } from './table'

const CASH_LIMIT_WORDS =
  'Cash of ₹2,00,000 or more on one bill is not allowed (Income-tax section 269ST). Take the rest by UPI, card, cheque or bank transfer.'

const CASH_DAY_WORDS =
  'Cash of ₹2,00,000 or more from one customer in a day is not allowed (Income-tax section 269ST). Take the rest by UPI, card, cheque or bank transfer.'

/** Jewellers may not take it at all; every other shop is warned, and its bill stands. */
export function checkCashOfBill(shop: Shop, invoiceId: string, amountPaise: number): void {
  if (!isJeweller(shop)) return
  // Only the parts on this bill count, not whole payments. The new part must not be written yet,
  // or it would count twice.
  const earlier = paymentsOf(shop, invoiceId)
    .filter((payment) => payment.source === 'CASH')
    .flatMap((payment) => payment.allocations)
    .filter((part) => part.invoiceId === invoiceId)
  // Reaching the limit is already too much: ₹1,50,000 before and ₹50,000 now is refused.
  if (sumOf(earlier) + amountPaise >= CASH_RECEIPT_LIMIT_PAISE) {
    refuse(422, 'CASH_LIMIT', CASH_LIMIT_WORDS)
  }
}

/** Whoever buys without a name is another person each time: what the others paid is not theirs. */
export function cashOfDay(shop: Shop, contactId: string | null, receivedAt: string): number {
  if (!contactId || isStranger(shop.whole, contactId)) return 0
  const today = indiaDay(receivedAt)
  const found = shop.row<{ paise: number }>(
    `${WITH_PAYMENTS} SELECT coalesce(sum(amountPaise), 0) AS paise FROM payment WHERE source = 'CASH'`,
    valuesOf({ from: today, to: today, contactId }),
  )
  return found?.paise ?? 0
}

/**
 * `dayPaise` has to include the money in question, as nothing is added here.
 */
export function checkCashOfDay(shop: Shop, dayPaise: number): void {
  if (dayPaise >= CASH_RECEIPT_LIMIT_PAISE && isJeweller(shop)) {
    refuse(422, 'CASH_LIMIT_DAY', CASH_DAY_WORDS)
  }
}

function isJeweller(shop: Shop): boolean {
  return businessOf(shop).industryType === 'jewellery'
}
