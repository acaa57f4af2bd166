import { sumOf } from '#/billing/sumOf'
import {
  type AdvanceKind,
  HELD_SOURCES,
  type HeldKind,
  type MoneySource,
} from '#/money/dues/rules/moneySources'
import type { InvoiceAdvance } from '#/sell/issued/cards/rules/advance'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { tried } from '../../frame/tried'
import { type Bill, bills } from '../bills/bills'
import { followBills, keepAdvances } from '../bills/followers'
import { isWithin } from '../books/voucher'
import { daysToPutRight } from '../figures/daysToPutRight'
import { withAdvances } from '../figures/freeAdvances'
import { isStranger, moneyOnAccount, onAccountOf } from '../figures/owedInAll'
import { ownPartOf, tellTerms, toPayWithoutAdvance, unpaidBills } from '../figures/terms'
import { heldOn, payWithHeld } from '../held/heldMoney'
import { issuedCredits } from '../notes/creditNotes'
import { freeTooMuch, isAhead } from '../payments/apply'
import { payments } from '../payments/payments'
import {
  advanceOn,
  advancesOf,
  advancesPaidBy,
  applyAdvances,
  freeCredited,
  isFromOther,
  taxInside,
  waitingForEach,
  waitingOf,
  withTaxedAdvances,
} from './advances'

/** A record whose money a bill may be paid with. */
export interface BillSource {
  /** What the call is sent to that applies it. */
  sourceId: string
  /** Its number for people. */
  sourceNumber: string | null
  /** What the money was taken for, if that is another record: a project, where the bill is of a stage. */
  takenFor?: string
  /** Of all that was taken, what this bill is to have. */
  mostPaise?: number
  /** Its work goes on, and may well get a bill of its own: that this one is for it is only a guess. */
  isGoingOn?: boolean
}

interface MoneyForBills<Kind extends MoneySource> {
  kind: Kind
  /** The records that a bill was made from; none for a bill of another desk. */
  sourcesOf: (shop: Shop, bill: Saved<Bill>) => readonly BillSource[]
  /** Issuing the bill applies it: no button does. */
  atIssue?: true
  /** Records without a bill of their own whose goods are on this one, which was made on another way. */
  othersFor?: (shop: Shop, bill: Saved<Bill>) => readonly BillSource[]
}

const ADVANCES: MoneyForBills<AdvanceKind>[] = []
const HELD: MoneyForBills<HeldKind>[] = []

const isHeld = (one: MoneyForBills<MoneySource>): one is MoneyForBills<HeldKind> =>
  one.kind in HELD_SOURCES
const isAdvance = (one: MoneyForBills<MoneySource>): one is MoneyForBills<AdvanceKind> =>
  !isHeld(one)

/**
 * For a desk that has money before there is a bill: once, when it loads, it says which bill that money is for.
 * An issued bill then offers the advance, or is paid with it at once.
 *
 *     keepForBills({
 *       kind: 'rental',
 *       sourcesOf: (shop, bill) =>
 *         rentalBills.recordsOn(shop, bill)
 *           .map(({ id, number }) => ({ sourceId: id, sourceNumber: number })),
 *       atIssue: true,
 *     })
 */
export function keepForBills(...some: MoneyForBills<MoneySource>[]): void {
  ADVANCES.push(...some.filter(isAdvance))
  HELD.push(...some.filter(isHeld))
}

function* sourcesOf<Kind extends MoneySource>(
  { whole }: Shop,
  bill: Saved<Bill>,
  origins: readonly MoneyForBills<Kind>[],
) {
  for (const origin of origins) {
    const { kind, atIssue } = origin
    for (const source of origin.sourcesOf(whole, bill)) yield { ...source, kind, atIssue }
  }
}

/** By customer, and read once for all bills: each by itself would read every advance of the shop. */
function freeMoney({ whole }: Shop): (contactId: string) => string[] {
  let free: ReturnType<typeof moneyOnAccount> | undefined
  return (contactId) => {
    free ??= moneyOnAccount(whole)
    return free.flatMap((part) => (part.contactId === contactId ? part.id : []))
  }
}

/**
 * What was called off, or paid otherwise. What was paid for it comes off the next bill by itself, such as that of what it
 * cost to call it off; but its GST counts twice until it is set against that.
 */
function* freeFor(shop: Shop, free: readonly string[]) {
  // Most customers have none, and each look reads every advance of the shop.
  if (free.length === 0) return
  for (const { kind, sourceId, paymentId, voucher } of advancesPaidBy(shop, free)) {
    const { reference, unappliedAmountPaise } = payments(shop).get(paymentId)
    if (taxInside(unappliedAmountPaise, voucher) > 0) {
      yield { kind, sourceId, sourceNumber: reference, isFree: true as const }
    }
  }
}

interface Offered extends BillSource {
  kind: AdvanceKind
  isFree?: true
}

/** Also those that wait for a bill of their own, which may never come: the goods are on this one. */
function* offeredFor(shop: Shop, bill: Saved<Bill>, freeOf = freeMoney(shop)): Generator<Offered> {
  yield* sourcesOf(shop, bill, ADVANCES)
  const { contactId } = bill
  if (!withAdvances(shop).has(contactId) || isStranger(shop, contactId)) return
  for (const { kind, othersFor } of ADVANCES) {
    for (const source of othersFor?.(shop.whole, bill) ?? []) yield { ...source, kind }
  }
  yield* freeFor(shop.whole, freeOf(contactId))
}

/** What this bill may still have of what its own record had. */
function mostOf(shop: Shop, invoiceId: string, { sourceId, takenFor, mostPaise }: BillSource) {
  if (mostPaise === undefined) return Infinity
  return Math.max(0, mostPaise - advanceOn(shop, takenFor ?? sourceId, invoiceId))
}

/** What is held for any bill of the customer, such as a wallet: nothing but a press spends it. */
const purses = ({ atIssue }: MoneyForBills<HeldKind>): boolean => !atIssue

function purseFor(shop: Shop, bill: Saved<Bill>): InvoiceAdvance | null {
  const balanceDuePaise = toPayWithoutAdvance(shop, bill) - onAccountOf(shop, bill)
  for (const { kind, sourceId, sourceNumber } of sourcesOf(shop, bill, HELD.filter(purses))) {
    const availablePaise = heldOn(shop, { kind, sourceId }).heldPaise
    const stillDuePaise = Math.max(0, balanceDuePaise - availablePaise)
    if (availablePaise > 0 && balanceDuePaise > 0) {
      return { kind, sourceId, sourceNumber, availablePaise, balanceDuePaise, stillDuePaise }
    }
  }
  return null
}

/**
 * What of these bills the customer's wallets may pay. Also those that pay as a bill is issued: what came into them after
 * that waits for a press, too. But a wallet for milk pays no other bill, and nothing from the old paper book.
 */
export function inPurses(
  shop: Shop,
  open: readonly { id: string; balanceDuePaise: number }[],
): number {
  const own = open.flatMap(({ id, balanceDuePaise }) => {
    const bill = bills(shop.whole).find(id)
    return bill
      ? [...sourcesOf(shop, bill, HELD)].map((one) => ({ ...one, paise: balanceDuePaise }))
      : []
  })
  return sumOf([...Map.groupBy(own, ({ sourceId }) => sourceId).values()], (some) =>
    Math.min(
      heldOn(shop, some[0]!).heldPaise,
      sumOf(some, ({ paise }) => paise),
    ),
  )
}

/** The money that waits for a bill, whichever desk took it; nothing where none does. */
export function advanceForBill(shop: Shop, invoiceId: string): InvoiceAdvance | null {
  const bill = bills(shop).get(invoiceId)
  const toPayPaise = toPayWithoutAdvance(shop, bill)
  const onAccountPaise = onAccountOf(shop, bill)
  const ownPaise = ownPartOf(shop, bill)
  let found: InvoiceAdvance | null = null
  for (const source of offeredFor(shop, bill)) {
    const { kind, sourceId, sourceNumber, takenFor = sourceId, isFree } = source
    const waiting = Math.min(
      waitingOf(advancesOf(shop, takenFor)),
      mostOf(shop, invoiceId, source),
      ownPaise,
    )
    const availablePaise = Math.max(0, waiting)
    if (found && availablePaise === 0) continue
    // One that no bill waits for is on account itself.
    const otherPaise = Math.max(0, onAccountPaise - (isFree ? availablePaise : 0))
    const balanceDuePaise = toPayPaise - otherPaise
    const stillDuePaise = Math.max(0, balanceDuePaise - availablePaise)
    found = {
      kind,
      sourceId,
      sourceNumber,
      availablePaise,
      balanceDuePaise,
      stillDuePaise,
      ...(isFree && { isFree }),
    }
    if (availablePaise > 0) return found
  }
  return purseFor(shop, bill) ?? found
}

/** Nobody is asked again for what lies with the shop already: somebody has only to set it against the bill. */
tellTerms((shop, open) => {
  const waiting = withAdvances(shop)
  // One that came back from a backup takes money, and no advance.
  const own = open.filter(({ contactId, isOld }) => !isOld && waiting.has(contactId))
  if (own.length === 0) return new Map()
  const sources = own.map(({ id }) => {
    const some = [...sourcesOf(shop, bills(shop).get(id), ADVANCES)]
    // A desk of which the bill is to have a part only tells that by itself.
    const whole = some.filter(({ mostPaise }) => mostPaise === undefined)
    return { id, ids: whole.map(({ sourceId, takenFor = sourceId }) => takenFor) }
  })
  const allIds = sources.flatMap(({ ids }) => ids)
  const waitingPaise = waitingForEach(shop, allIds)
  return new Map(
    sources.map(({ id, ids }) => {
      const later = ids.map((one) => {
        const amountPaise = waitingPaise.get(one) ?? 0
        return { amountPaise, from: null, isAdvance: true as const }
      })
      return [id, { later }]
    }),
  )
})

/** The payments that wait for an issued bill, and how much less that asks for. */
export function waitingForBills(shop: Shop): ReadonlyMap<string, number> {
  const waiting = new Map<string, number>()
  for (const { id, advancePaise } of unpaidBills(shop)) {
    if (advancePaise <= 0) continue
    let left = advancePaise
    for (const source of sourcesOf(shop, bills(shop).get(id), ADVANCES)) {
      for (const part of advancesOf(shop, source.takenFor ?? source.sourceId)) {
        const before = waiting.get(part.paymentId) ?? 0
        const paise = Math.min(left, part.unappliedAmountPaise - before)
        if (paise > 0) waiting.set(part.paymentId, before + paise)
        left -= Math.max(0, paise)
      }
    }
  }
  return waiting
}

/** The bills up to a day whose advance was taxed when it came, and is not set against them yet: both owe its GST. */
export function taxedTwice(shop: Shop, until: string): string[] {
  const waiting = withTaxedAdvances(shop)
  const freeOf = freeMoney(shop)
  return unpaidBills(shop).flatMap(({ id, invoiceNumber, isOld, ...bill }) => {
    const isOwn = !isOld && bill.balanceDuePaise > bill.othersPaise
    if (!isOwn || bill.day > until || !waiting.has(bill.contactId)) return []
    const isTaxed = [...offeredFor(shop, bills(shop).get(id), freeOf)].some(
      (source) =>
        !source.isGoingOn &&
        mostOf(shop, id, source) > 0 &&
        advancesOf(shop, source.takenFor ?? source.sourceId).some(
          ({ unappliedAmountPaise, voucher }) => taxInside(unappliedAmountPaise, voucher) > 0,
        ),
    )
    return isTaxed ? invoiceNumber : []
  })
}

/** Applies an advance to the bill of its own record. */
export const applyToBill = (shop: Shop, invoiceId: string, source: BillSource): void =>
  applyAdvances(
    shop,
    source.takenFor ?? source.sourceId,
    invoiceId,
    mostOf(shop, invoiceId, source),
  )

/**
 * Once a day: until an advance is set against the bill of its own record, its GST is owed twice. Whoever takes the money
 * for that bill is asked; by the next day it was forgotten. Bills from before the first run are named with the return.
 * Each day looks at all others: a phone may bring a bill, or the money for it, days later.
 */
export function applyForgotten(shop: Shop): void {
  const days = daysToPutRight(shop, shop.id)
  const waiting = days ? withTaxedAdvances(shop) : new Set()
  if (!days || waiting.size === 0) return
  const forgotten = () =>
    unpaidBills(shop).filter(
      ({ isOld, day, contactId }) => !isOld && isWithin(day, days) && waiting.has(contactId),
    )
  for (const { id } of forgotten()) {
    for (const source of sourcesOf(shop, bills(shop).get(id), ADVANCES)) {
      tried(shop, () => applyToBill(shop, id, source))
    }
  }
  // What is left of those pays other bills by itself, and its GST would be owed with theirs.
  const freeOf = freeMoney(shop)
  for (const { id, contactId } of forgotten()) {
    for (const source of freeFor(shop.whole, freeOf(contactId))) {
      tried(shop, () => applyToBill(shop, id, source))
    }
  }
}

/** Sets one of those that a bill offers against it, whichever desk took it. */
export function applyOffered(shop: Shop, invoiceId: string, sourceId: string): void {
  const bill = bills(shop).get(invoiceId)
  const isNamed = (one: BillSource) => one.sourceId === sourceId
  const purse = sourcesOf(shop, bill, HELD.filter(purses)).find(isNamed)
  if (purse) return void payWithHeld(shop, { kind: purse.kind, sourceId }, invoiceId)
  const source = offeredFor(shop, bill).find(isNamed)
  if (!source) return refuse(409, 'NO_ADVANCE', 'Nothing is left of this advance for this bill.')
  applyToBill(shop, invoiceId, source)
}

/**
 * How much of its advances a bill has. Without a press that is all that a record was paid ahead which says so
 * (`atIssue`), or that somebody else has paid: nothing in the khata of a firm would tell of what its driver paid for the
 * repair. It is all of it, too, where that is more than the customer's own part, since what is over pays their other
 * bills, and once goods come back, which were paid for with it.
 */
keepAdvances((shop, id) => {
  const bill = bills(shop).find(id)
  if (bill?.status !== 'ISSUED') return
  // What somebody has put on it by hand stays.
  freeTooMuch(shop, id, isAhead)
  const sources = [...sourcesOf(shop, bill, ADVANCES)]
  const ownPaise = sources.length > 0 ? ownPartOf(shop, bill) : 0
  if (ownPaise === 0) return
  // Of a desk that lets a bill have a part only, the rest is for others.
  const whole = sources.filter(({ mostPaise }) => mostPaise === undefined)
  const waitingPaise = sumOf(whole, ({ sourceId, takenFor = sourceId }) =>
    waitingOf(advancesOf(shop, takenFor)),
  )
  const isAll = waitingPaise > ownPaise || (waitingPaise > 0 && issuedCredits(shop, id).length > 0)
  for (const source of sources) {
    const { sourceId, takenFor = sourceId } = source
    const isDue =
      freeCredited(shop, takenFor, bill.contactId) ||
      isFromOther(shop, takenFor, bill.contactId) ||
      source.atIssue ||
      (isAll && whole.includes(source))
    // Too much cash on one bill is refused: that stops neither bill nor payment.
    if (isDue) tried(shop, () => applyToBill(shop, id, source))
  }
})

followBills((shop, bill, deed) => {
  const atOnce = deed === 'issued' ? HELD.filter(({ atIssue }) => atIssue) : []
  for (const { kind, sourceId, takenFor = sourceId, mostPaise } of sourcesOf(shop, bill, atOnce)) {
    payWithHeld(shop, { kind, sourceId: takenFor }, bill.id, mostPaise)
  }
})
