import { indiaDay } from '#/billing/indiaDay'
import { sumOf } from '#/billing/sumOf'
import type { Shop } from '../../frame/shop'
import { owedBack } from '../figures/dues'
import { moneyOnAccount, paidAheadBy } from '../figures/owedInAll'
import { openingsOfCustomers } from '../purchases/paidBefore'
import { payments, type Refund } from '../payments/payments'

/**
 * What of their money on account no return gives back: store credit is given back already, what was paid too much on one
 * bill goes back by the notes of that one, and what older books owed a customer was paid on no bill.
 */
export function keptOnAccount({ whole: shop }: Shop, contactId: string): number {
  const credit = moneyOnAccount(shop, contactId).filter(
    ({ id }) => payments(shop).find(id)?.storeCreditOf,
  )
  const openingPaise = openingsOfCustomers(shop, contactId).get(contactId) ?? 0
  return (
    sumOf(credit, ({ paise }) => paise) + owedBack(shop, contactId) + Math.max(0, -openingPaise)
  )
}

/** What a customer has paid on account by a day, and how much of it no debt of theirs needs. */
export function unusedMoney(shop: Shop, contactId: string) {
  const held = moneyOnAccount(shop, contactId).flatMap(({ id }) => payments(shop).find(id) ?? [])
  const unused = held.filter(({ storeCreditOf }) => !storeCreditOf)
  const by = (day: string) => unused.filter(({ receivedAt }) => indiaDay(receivedAt) <= day)
  const paiseOf = (some: typeof unused) => sumOf(some, (payment) => payment.unappliedAmountPaise)
  const aheadPaise =
    unused.length > 0 ? paidAheadBy(shop, contactId) - keptOnAccount(shop, contactId) : 0
  // Debts take what came first.
  const neededPaise = Math.max(0, paiseOf(unused) - aheadPaise)
  return {
    freePaise: (day: string) => Math.max(0, paiseOf(by(day)) - neededPaise),
    ids: (day: string) => by(day).map(({ id }) => id),
  }
}

/** What notes have given back of it before. */
export const refundsOfUnused = (shop: Shop, contactId: string): Refund[] =>
  shop
    .rows<{ refund: string }>(
      `SELECT refund.value AS refund FROM records, json_each(data, '$.refunds') AS refund
       WHERE business_id = :business AND kind = 'payment'
         AND json_extract(data, '$.contactId') = :contactId
         AND json_extract(refund.value, '$.creditNoteId') IS NOT NULL
         AND json_array_length(refund.value, '$.fromBills') = 0`,
      { contactId },
    )
    .map(({ refund }) => JSON.parse(refund) as Refund)
