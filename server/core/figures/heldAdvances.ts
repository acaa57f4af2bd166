/*
 * Lists the money that a shop holds for its customers: payments with a part unused, bills paid
 * beyond their sum, and credit from the old books. What pays a customer's old debt is dropped
 * first, then each entry is split into what is still left and what already lowers the sum asked
 * for. Both steps use up a running sum per customer, so the order in which entries pass through
 * them decides which payment shows as used.
 */
import { sumOf } from '#/billing/sumOf'
import type { AdvancesHeld } from '#/money/dues/client'
import type { Shop } from '../../frame/shop'
import { openingDay } from '../books/openings'
import { takenForEach } from '../orders/advances'
import { waitingForBills } from '../orders/moneyForBills'
import { contacts } from '../parties/parties'
import { payments } from '../payments/payments'
import { openingsOfCustomers } from '../purchases/paidBefore'
import { advancesHeld, overpaidBills } from './dues'
import { moneyOnAccount, paidAhead, paidOfOpenings } from './owedInAll'

/** What customers had paid ahead by the old books, and have not got back. It pays their bills like money on account. */
export const paidInOldBooks = (shop: Shop): { id: string; paise: number }[] =>
  [...openingsOfCustomers(shop)].flatMap(([id, paise]) => (paise < 0 ? { id, paise: -paise } : []))

export const nameOf = (shop: Shop, contactId: string | null): string | null =>
  (contactId && contacts(shop).find(contactId)?.displayName) || null

interface Held {
  contactId: string | null
  /** It pays whatever the customer owes. */
  isFree: boolean
  item: Omit<AdvancesHeld['items'][number], 'isTakenOff' | 'isFree'>
}

/** How much of each, the newest first, customers are not asked for less already. */
function leftOf(shop: Shop): (held: Held) => number {
  const waiting = waitingForBills(shop)
  // A copy, since each call uses up a part of it: an entry may be passed once only. With ₹300 paid
  // ahead, a newest entry of ₹200 keeps 200, so an older one of ₹250 keeps the other 100, and its
  // remaining 150 counts as taken off.
  const ahead = new Map(paidAhead(shop))
  return ({ contactId, isFree, item: { paymentId, heldPaise } }) => {
    if (!isFree || contactId === null) return heldPaise - (waiting.get(paymentId) ?? 0)
    const overPaise = Math.max(0, ahead.get(contactId) ?? 0)
    const paise = Math.min(heldPaise, overPaise)
    ahead.set(contactId, overPaise - paise)
    return paise
  }
}

/** Also what was paid for goods that came back, until it is given back or used. */
export function heldAdvances(shop: Shop): AdvancesHeld {
  const held = advancesHeld(shop)
  const onAccountIds = new Set(moneyOnAccount(shop).map(({ id }) => id))
  const oldDebts = paidOfOpenings(shop)
  /** What is left of it as an advance: the first money on account pays what was owed from before. */
  const beyondOld = (id: string, contactId: string | null, heldPaise: number): number => {
    // The debt shrinks with each call: with ₹500 owed from before, a first ₹300 leaves nothing and
    // a next ₹400 leaves 200. So `onAccount` has to be built before `onBills`, which draws on the
    // same debts.
    if (contactId === null || !onAccountIds.has(id)) return heldPaise
    const owed = oldDebts.get(contactId) ?? 0
    oldDebts.set(contactId, Math.max(0, owed - heldPaise))
    return Math.max(0, heldPaise - owed)
  }
  const takenFor = takenForEach(
    shop,
    held.map(({ paymentId }) => paymentId),
  )
  const onAccount = held.map(({ paymentId, contactId, heldPaise: paise }): Held => {
    const heldPaise = beyondOld(paymentId, contactId, paise)
    const { receivedAt, reference, payerName, heldFor } = payments(shop).get(paymentId)
    const customer = nameOf(shop, contactId) ?? payerName
    const source = heldFor?.kind ?? takenFor.get(paymentId) ?? null
    const item = { paymentId, customer, source, reference, receivedAt, heldPaise }
    return { contactId, isFree: onAccountIds.has(paymentId), item }
  })
  const onBills = overpaidBills(shop).map(
    ({ id, invoiceNumber, contactId, day, heldPaise }): Held => ({
      contactId,
      isFree: onAccountIds.has(id),
      item: {
        paymentId: id,
        customer: nameOf(shop, contactId),
        source: null,
        reference: invoiceNumber,
        receivedAt: day,
        heldPaise: beyondOld(id, contactId, heldPaise),
      },
    }),
  )
  const fromBefore = paidInOldBooks(shop).map(({ id, paise: heldPaise }): Held => {
    const party = contacts(shop).get(id)
    return {
      contactId: id,
      isFree: true,
      item: {
        paymentId: id,
        customer: party.displayName,
        source: 'old-balance',
        reference: null,
        receivedAt: openingDay(party),
        heldPaise,
      },
    }
  })
  const left = leftOf(shop)
  const newestFirst = [...onAccount.toReversed(), ...onBills.toReversed(), ...fromBefore]
  // Keyed by the entry itself, not by its id, so the same objects have to be looked up below
  // before they are spread into new ones.
  const leftIn = new Map(newestFirst.map((one) => [one, left(one)]))
  const parts = [...onAccount, ...onBills, ...fromBefore].map((one) => ({
    ...one,
    leftPaise: leftIn.get(one) ?? 0,
  }))
  // One entry can give two rows with the same `paymentId`: ₹500 with 200 left is a row of 200 and
  // a taken-off row of 300. A half that is zero is dropped.
  const items = [
    ...parts.map(({ item, isFree, leftPaise }) => ({
      ...item,
      ...(isFree && { isFree }),
      isTakenOff: false,
      heldPaise: leftPaise,
    })),
    ...parts.map(({ item, leftPaise }) => ({
      ...item,
      isTakenOff: true,
      heldPaise: item.heldPaise - leftPaise,
    })),
  ].filter(({ heldPaise }) => heldPaise > 0)
  // The count takes in both kinds of rows, the total only what is not yet taken off.
  return {
    count: items.length,
    totalPaise: sumOf(items, ({ isTakenOff, heldPaise }) => (isTakenOff ? 0 : heldPaise)),
    items,
  }
}
