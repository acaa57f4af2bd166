import { indiaDay, startOfDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import { timesOver } from '#/billing/rounding'
import { lineSubtotalPaise, qtyToMillis } from '#/billing/units'
import type { CustomerPoints } from '#/desks/retail/client'
import { type LoyaltySettings, pointPaiseAt } from '#/desks/retail/rules/offers'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { leftOnBills } from '../figures/leftOnBills'
import { paidOnAccount } from '../figures/paidOnAccount'
import type { CreditLine, CreditNote } from '../notes/creditNotes'
import { contacts } from '../parties/parties'
import type { Payment } from '../payments/payments'

type Rules = Omit<LoyaltySettings, 'earlier'>

const NO_POINTS: Rules = {
  enabled: false,
  earnPoints: 1,
  earnPerPaise: 100_00,
  redeemValuePaise: 1_00,
  minRedeemPoints: 0,
  expiryDays: null,
}

interface Step extends Rules {
  since: string
}

interface Kept extends Rules {
  /** All rules that there were: what was earned under one stays as it was earned. */
  steps?: Step[]
  /** From when rules counted that were written before their steps were kept. */
  earnsFrom?: string
}

const kept = (shop: Shop) => shop.records<Kept>('loyaltySettings')

const rulesIn = (one: Rules): Rules => ({
  enabled: one.enabled,
  earnPoints: one.earnPoints,
  earnPerPaise: one.earnPerPaise,
  redeemValuePaise: one.redeemValuePaise,
  minRedeemPoints: one.minRedeemPoints,
  expiryDays: one.expiryDays,
})

function stepsOf(shop: Shop): readonly Step[] {
  const now = kept(shop).find(shop.id)
  if (!now) return []
  return now.steps ?? [{ ...rulesIn(now), since: now.earnsFrom ?? '' }]
}

/** The clock of a phone may be so much behind when it writes the first bill under new rules. */
export const BEHIND_MS = 5 * 60_000

export function loyaltyOf(shop: Shop): LoyaltySettings {
  const steps = stepsOf(shop)
  const earlier = steps.slice(1).flatMap(({ since, redeemValuePaise }, at) => {
    const before = steps[at]?.redeemValuePaise ?? redeemValuePaise
    const until = new Date(Date.parse(since) - BEHIND_MS).toISOString()
    return before === redeemValuePaise ? [] : [{ until, redeemValuePaise: before }]
  })
  return { ...NO_POINTS, ...rulesIn(steps.at(-1) ?? NO_POINTS), earlier }
}

export function saveLoyalty(shop: Shop, settings: Rules): LoyaltySettings {
  const steps = stepsOf(shop)
  const rules = rulesIn(settings)
  const isSame = JSON.stringify(rulesIn(steps.at(-1) ?? NO_POINTS)) === JSON.stringify(rules)
  if (!isSame) {
    const next = [...steps, { ...rules, since: shop.db.stamp() }]
    kept(shop).put(shop.id, { ...rules, steps: next }, NO_POINTS)
  }
  return loyaltyOf(shop)
}

/** What one point takes off a bill of some moment, however much it is worth now. */
export const pointPaiseOn = (shop: Shop, billTime: number): number =>
  pointPaiseAt(loyaltyOf(shop), billTime)

/** When a bill was made. One that waited on a phone, or was dated back, counts on the day that it names. */
const momentOf = ({ invoiceDate, createdAt }: Saved<Bill>): number =>
  Date.parse(indiaDay(invoiceDate) === indiaDay(createdAt) ? createdAt : invoiceDate)

/** When the money for the bills of a customer came, on account or not: the last of it counts. */
function paidOn(shop: Shop, contactId: string): ReadonlyMap<string, number> {
  const paid = new Map<string, number>()
  for (const { invoiceId, from } of paidOnAccount(shop, contactId)) {
    paid.set(invoiceId, Math.max(startOfDay(from.day), paid.get(invoiceId) ?? 0))
  }
  const payments = (['payment', 'oldPayment'] as const).flatMap((kind) =>
    shop.records<Payment>(kind).list({ where: { contactId } }),
  )
  for (const payment of payments) {
    if (payment.status === 'CANCELLED') continue
    const at = Date.parse(payment.receivedAt)
    for (const { invoiceId } of payment.allocations) {
      paid.set(invoiceId, Math.max(at, paid.get(invoiceId) ?? 0))
    }
  }
  return paid
}

interface Given {
  at: number
  /** From this moment on they are gone; null when they never end. */
  endsAt: number | null
  points: number
}

interface Used {
  at: number
  points: number
}

/**
 * Points that ended before anybody used them: the oldest are used first. Where goods came back that had earned
 * what was used, the next that are earned make up for it.
 */
function endedOf(given: readonly Given[], used: readonly Used[], now: number): number {
  const left = given.toSorted((a, b) => a.at - b.at).map((one) => ({ ...one }))
  const isGone = ({ endsAt }: Given, at: number) => endsAt !== null && endsAt <= at
  for (const { at, points } of used.toSorted((a, b) => a.at - b.at)) {
    let open = points
    for (const lot of left) {
      const taken = isGone(lot, at) ? 0 : Math.min(lot.points, open)
      lot.points -= taken
      open -= taken
    }
  }
  return left.reduce((sum, lot) => sum + (isGone(lot, now) ? lot.points : 0), 0)
}

const endOf = (at: number, days: number | null): number | null => {
  const after = days === null ? null : addDays(indiaDay(at), days + 1)
  return after === null ? null : startOfDay(after)
}

const pricePaise = (lines: readonly Pick<CreditLine, 'quantity' | 'unitPricePaise'>[]): number =>
  lines.reduce(
    (sum, { quantity, unitPricePaise }) =>
      sum + lineSubtotalPaise(qtyToMillis(quantity) ?? 0, unitPricePaise),
    0,
  )

/** What paid for goods that came back is the customer's again, as is the money for them. */
function spentOn(
  shop: Shop,
  { id, lines, totalPaise, creditedPaise, ...bill }: Saved<Bill>,
): number {
  const points = bill.loyaltyPointsRedeemed ?? 0
  if (points === 0) return 0
  const less = (back: number, all: number) =>
    points - (all > 0 ? timesOver(points, Math.min(back, all), all) : 0)
  if (totalPaise > 0) return less(creditedPaise, totalPaise)
  // Points have paid for all of it: no money tells how much came back.
  const notes = shop
    .records<CreditNote>('creditNote')
    .list({ where: { originalInvoiceId: id, status: 'ISSUED' } })
  return less(pricePaise(notes.flatMap((note) => note.lines)), pricePaise(lines))
}

/** What all who give no name have bought would else be any one of them's to use. */
function isNobodys(shop: Shop, contactId: string): boolean {
  const { displayName: name, gstin = null } = contacts(shop.whole).get(contactId)
  return isWalkInParty({ name, gstin })
}

/**
 * What a customer's bills have earned and used up, each by the rules of its own day. A bill earns once it is
 * paid.
 */
export function pointsOf(shop: Shop, contactId: string): CustomerPoints {
  const rules = loyaltyOf(shop)
  const steps = stepsOf(shop).map((step) => ({ ...step, from: Date.parse(step.since) || 0 }))
  const paid = steps.some(({ expiryDays }) => expiryDays) ? paidOn(shop, contactId) : new Map()
  // What was earned before the shop came back from a backup is the customer's, too.
  const all = isNobodys(shop, contactId)
    ? []
    : shop.records<Bill>('invoice').list({ where: { contactId } })
  const bills = all.filter(({ status }) => status === 'ISSUED' || status === 'OLD')
  const leftOn = leftOnBills(shop, bills)
  const given: Given[] = []
  const used: Used[] = []
  let pending = 0
  const rows = bills.flatMap((bill): CustomerPoints['rows'] => {
    const at = momentOf(bill)
    const of = { invoiceId: bill.id, invoiceNumber: bill.invoiceNumber, date: bill.invoiceDate }
    const then = steps.findLast(({ from }) => from <= at)
    // Goods that came back earn nothing.
    const keptPaise = Math.max(0, bill.totalPaise - bill.creditedPaise)
    const points = then?.enabled ? Math.floor(keptPaise / then.earnPerPaise) * then.earnPoints : 0
    const isPaid = leftOn(bill) === 0
    const spent = then ? spentOn(shop, bill) : 0
    if (spent > 0) used.push({ at, points: spent })
    if (isPaid && points > 0) {
      const since = Math.max(at, paid.get(bill.id) ?? 0)
      given.push({ at: since, points, endsAt: endOf(since, then?.expiryDays ?? null) })
    } else pending += points
    return [
      ...(points > 0 ? [{ ...of, kind: isPaid ? 'EARNED' : 'PENDING', points } as const] : []),
      ...(spent > 0 ? [{ ...of, kind: 'REDEEMED', points: spent } as const] : []),
    ]
  })
  const sumOf = (some: readonly { points: number }[]) =>
    some.reduce((sum, { points }) => sum + points, 0)
  const [earned, redeemed] = [sumOf(given), sumOf(used)]
  const ended = endedOf(given, used, shop.db.now())
  const balance = Math.max(0, earned - redeemed - ended)
  return {
    rules,
    balance,
    balanceValuePaise: balance * rules.redeemValuePaise,
    pending,
    earned,
    redeemed,
    ended,
    rows,
  }
}
