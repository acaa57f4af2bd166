import { sumOf } from '#/billing/sumOf'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { openBills, overpaidBills } from '../figures/dues'
import { billsAsked, paidAhead } from '../figures/owedInAll'
import { type Payment, payments } from '../payments/payments'
import { creditNotes } from './creditNotes'
import { standingOn } from './standing'

/** What is held for a customer, the oldest first. */
export const vouchersOf = (shop: Shop, contactId: string): Saved<Payment>[] =>
  payments(shop.whole)
    // As all of it is booked: few are, and found without a look at what the customer has ever paid.
    .list({ where: { contactId, source: 'OTHER' } })
    .filter(({ storeCreditOf }) => storeCreditOf)

interface Credit {
  /** The voucher, or the credit note that still owes it. */
  id: string
  /** Of goods that came back, since then, whenever it was kept. */
  since: number
  paise: number
}

/** All that a customer has for goods that came back: first what was kept, then the latest notes. */
function creditsOf(shop: Shop, contactId: string): Credit[] {
  const noteDay = (id = '') => creditNotes(shop).find(id)?.noteDate
  const kept = vouchersOf(shop, contactId).map(
    ({ id, storeCreditOf, receivedAt, unappliedAmountPaise: paise }) => ({
      id,
      since: Date.parse(noteDay(storeCreditOf) ?? receivedAt),
      paise,
    }),
  )
  const owed = overpaidBills(shop, contactId)
    .flatMap((bill) => [...standingOn(shop, bill.id)])
    .map(([id, { onBillPaise: paise }]) => ({ id, since: Date.parse(noteDay(id) ?? ''), paise }))
  return [...kept, ...owed.toSorted((a, b) => b.since - a.since)]
}

/**
 * How much of each credit is the customer's to spend or to take home. A bill that was made since asks for so much less,
 * and says "Paid": given a second time, the same money would leave that bill open after its goods are gone. As long as
 * none has, all of it is free: it was promised for the next bill, whatever they owe from before.
 */
export function freeCredit(
  { whole: shop }: Shop,
  contactId: string,
  forBillId?: string,
): (id: string, paise: number) => number {
  const open = openBills(shop, contactId)
  const asked = new Map(billsAsked(shop, contactId).map((bill) => [bill.id, bill.balanceDuePaise]))
  const paidSince = open
    .filter(({ id, balanceDuePaise }) => id !== forBillId && (asked.get(id) ?? 0) < balanceDuePaise)
    .map(({ id }) => Date.parse(bills(shop).find(id)?.invoiceDate ?? ''))
  // A walk-in's never has, and hundreds of returns may stand under that name: none of them is read here.
  if (paidSince.length === 0) return (_, paise) => paise
  const isSpokenFor = ({ since }: Credit) => paidSince.some((at) => at > since)
  const { spoken = [], whole = [] } = Object.groupBy(creditsOf(shop, contactId), (credit) =>
    isSpokenFor(credit) ? 'spoken' : 'whole',
  )
  const free = new Map(whole.map(({ id, paise }) => [id, paise]))
  const ownPaise = open.find(({ id }) => id === forBillId)?.balanceDuePaise ?? 0
  // What no debt needs is there once, for all of them.
  let left =
    (paidAhead(shop, contactId).get(contactId) ?? 0) + ownPaise - sumOf(whole, ({ paise }) => paise)
  for (const { id, paise } of spoken) {
    const freePaise = Math.max(0, Math.min(left, paise))
    left -= freePaise
    free.set(id, freePaise)
  }
  return (id) => free.get(id) ?? 0
}
