import { indiaDay } from '#/billing/indiaDay'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { checkYearOpen } from '../books/closedYears'
import { openBills } from '../figures/dues'
import { takeMoney } from '../held/takeMoney'
import { contacts } from '../parties/parties'
import { allocate } from '../payments/apply'
import { cancelPayment } from '../payments/correct'
import { refundPayment } from '../payments/giveBack'
import type { HeldFor } from '../payments/payments'
import { type Expense, expenses } from './entries'
import { type GstInside, payOut } from './payOut'

/**
 * Something that the shop spends pays what somebody owes it, and no money moves: a commission off the khata, the
 * bonus of a savings scheme, damages that a client keeps. It is an expense and a payment that stand against each
 * other. One of them alone would be money that nobody has paid, so that they are taken back together, and
 * neither is changed.
 */
interface Pair {
  expenseId: string
  paymentId: string | null
}

const setOffs = (shop: Shop) => shop.records<Pair>('setOff')

/** The ids of the expenses and payments for which no money has moved. */
export const setOffIds = (shop: Shop): ReadonlySet<string | null> =>
  new Set(
    setOffs(shop)
      .list()
      .flatMap(({ expenseId, paymentId }) => [expenseId, paymentId]),
  )

/** The expenses that stand, and paid what somebody owed. */
export const setOffExpenses = ({ whole }: Shop): Saved<Expense>[] =>
  setOffs(whole)
    .list()
    .map(({ expenseId }) => expenses(whole).get(expenseId))
    .filter(({ voidedAt }) => !voidedAt)

interface SetOff {
  /** The head of the expense. */
  category: string
  contactId: string
  amountPaise: number
  /** By which the payment is known. */
  reference: string
  /** What it pays: one bill, or something that is held for them. Else what they owe, the oldest bill first. */
  pays?: { invoiceId: string } | { heldFor: HeldFor }
  /** The day that somebody typed; without one it is today. */
  day?: string
  /** What GST is in the amount. */
  gst?: GstInside | undefined
}

/**
 *     setOff(shop, {
 *       category: 'Scheme bonus', contactId, amountPaise, reference: scheme.number,
 *       pays: { heldFor: { kind: 'gold-scheme', sourceId: scheme.id } },
 *     })
 */
export function setOff(
  shop: Shop,
  { category, pays, day, gst, ...whose }: SetOff,
): Pair & { paymentId: string } {
  const { contactId, amountPaise } = whose
  const { id: expenseId } = payOut(shop, {
    category,
    amountPaise,
    partyName: contacts(shop).get(contactId).displayName,
    mode: 'OTHER',
    day: day ?? indiaDay(shop.madeAt()),
    gst,
  })
  const heldFor = pays && 'heldFor' in pays ? pays.heldFor : undefined
  const money = { ...whose, source: 'OTHER', receivedOn: day, isSetOff: true } as const
  const { id: paymentId } = takeMoney(shop, money, heldFor)
  const bills = pays && 'invoiceId' in pays ? [pays] : heldFor ? [] : oldestDue(shop, whose)
  if (bills.length > 0)
    allocate(
      shop,
      paymentId,
      bills.map((one) => ({ amountPaise, ...one })),
    )
  setOffs(shop).add({ expenseId, paymentId })
  return { expenseId, paymentId }
}

/** Which bills an amount pays, the oldest first. What is left of it waits for the next one. */
export function oldestDue(
  shop: Shop,
  { contactId, amountPaise }: Pick<SetOff, 'contactId' | 'amountPaise'>,
) {
  let left = amountPaise
  return openBills(shop, contactId).flatMap(({ id: invoiceId, balanceDuePaise }) => {
    const part = Math.min(left, balanceDuePaise)
    left -= part
    return part > 0 ? { invoiceId, amountPaise: part } : []
  })
}

type Half = { expenseId: string } | { paymentId: string }

/** Of a mechanic's commission the pay-out was once all that said so. */
function pairOf(shop: Shop, half: Half): Pair | null {
  const pair = setOffs(shop).first(half) ?? shop.records<Pair>('commissionPayout').first(half)
  return pair?.paymentId ? pair : null
}

/** What the shop spent with it, by the head of the expense. */
export function spentWith(shop: Shop, paymentId: string): string | null {
  const pair = pairOf(shop, { paymentId })
  return pair && (expenses(shop).get(pair.expenseId).category ?? null)
}

export function takeBackSetOff(shop: Shop, half: Half, reason: string): void {
  const pair = pairOf(shop, half)
  if (!pair?.paymentId) return
  const { voidedAt, day } = expenses(shop).get(pair.expenseId)
  if (!voidedAt) {
    checkYearOpen(shop, day)
    expenses(shop).change(pair.expenseId, { voidedAt: shop.db.stamp(), voidReason: reason })
  }
  cancelPayment(shop, pair.paymentId, reason, { isMoney: false })
}

/** The same today, where its year is closed: what that was reported with stays. */
export function reverseSetOff(shop: Shop, paymentId: string, reason: string): void {
  const pair = pairOf(shop, { paymentId })
  if (!pair) return
  const { category, partyName, totalPaise, contractProjectId } = expenses(shop).get(pair.expenseId)
  const { id } = payOut(shop, {
    category: category ?? '',
    partyName,
    amountPaise: 0 - totalPaise,
    mode: 'OTHER',
    day: indiaDay(shop.madeAt()),
    notes: reason,
  })
  expenses(shop).change(id, { contractProjectId })
  const back = { amountPaise: totalPaise, reason, reference: null }
  refundPayment(shop, paymentId, back, { isMoney: false })
}

type Keeper = (shop: Shop, paymentId: string) => void
const keepers: Keeper[] = []

/** For a payment that is only a part of something larger: the keeper refuses to have it changed by itself. */
export const keepWhole = (keeper: Keeper): void => void keepers.push(keeper)

export function checkNotPart(shop: Shop, paymentId: string): void {
  for (const check of keepers) check(shop, paymentId)
}

export function checkNotSetOff(shop: Shop, half: Half): void {
  if (pairOf(shop, half)) {
    refuse(
      409,
      'SET_OFF',
      'This was set against the khata, and no money moved. Cancel it here, and enter it again where it was made.',
    )
  }
}
