import { sumOf } from '#/billing/sumOf'
import type { PaidBy } from '#/desks/kit/rules/paidBy'
import type { OldItem as SentItem, OldItemSummary } from '#/desks/vehicles/oldItems/client'
import { fineWeightMg } from '#/desks/vehicles/oldItems/rules/fineWeight'
import { oldItemValuePaise } from '#/sell/issued/detail/rules/oldItem'
import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Bill, bills } from '../bills/bills'
import type { Booked } from '../books/closedYears'
import { fiscalYearOf } from '../documents/numbers'
import { type Resale, resales } from './resales'

/** Money that the shop gave, or below zero took back, on a day. */
export interface Payout {
  day: string
  paise: number
  /** In cash, if nothing is said. */
  mode?: PaidBy
  bankAccountId?: string | null
}

export interface OldItem
  extends
    Booked,
    Omit<SentItem, 'id' | 'fineWeightMg' | 'paidOutPaise' | 'soldInvoiceNumber' | 'marginPaise'> {
  source: 'MANUAL' | 'BILL'
  invoiceId: string | null
  payouts: Payout[]
  bankAccountId?: string | null
  /** The shift whose drawer paid for it, where one was bought outright at a till. */
  paidFromShiftId?: string | null
  /** The day on which it was melted: what is made of it comes in as stock of its own. */
  meltedOn?: string | null
  /** The day on which somebody marked it as sold. */
  soldOn: string | null
}

export const oldItems = (shop: Shop): Records<OldItem> =>
  shop.records<OldItem>('oldItem', 'Old item')

/** "OI/2026-27/0012". A number is never given twice, also when its entry was deleted. */
export function nextVoucherNumber(shop: Shop, day: string): string {
  const year = fiscalYearOf(day)
  const counters = shop.records<{ last: number }>('oldItemCounter')
  const last = (counters.find(`${shop.id} ${year}`)?.last ?? 0) + 1
  counters.put(`${shop.id} ${year}`, { last }, { last })
  return `OI/${year}/${String(last).padStart(4, '0')}`
}

export const paidOut = ({ payouts }: Pick<OldItem, 'payouts'>): number =>
  payouts.reduce((sum, { paise }) => sum + paise, 0)

/** What was typed wrong goes back the ways that it is said to have gone, the last one first. */
export function takenBack(payouts: readonly Payout[], paise: number) {
  const ways = Map.groupBy(payouts.toReversed(), ({ mode = 'CASH', bankAccountId = '' }) =>
    [mode, bankAccountId].join(' '),
  )
  let left = paise
  return [...ways.values()].flatMap((given) => {
    const back = Math.min(left, paidOut({ payouts: given }))
    if (back <= 0) return []
    left -= back
    const { mode = 'CASH', bankAccountId = null } = given[0] ?? {}
    return { mode, bankAccountId, paise: -back }
  })
}

export const leftOf = (item: OldItem): number =>
  item.status === 'VOID' ? 0 : Math.max(0, item.excessPaise - paidOut(item))

/** What the shop still has to pay out for what came in with a bill, since the bill was less. */
export function owedForOldItem({ whole: shop }: Shop, invoiceId: string): number {
  const item = oldItems(shop).find(`old-${invoiceId}`)
  return item ? leftOf(item) : 0
}

/** By it a phone without a signal knows what is still to be paid out. */
export function withPaidOut<Sent extends Saved<Pick<Bill, 'status' | 'tradeFields'>>>(
  { whole: shop }: Shop,
  bill: Sent,
) {
  const valuePaise = oldItemValuePaise(bill.tradeFields)
  if (valuePaise === 0) return bill
  // Of one from a backup the rest stands in the customer's balance.
  if (bill.status === 'OLD') return { ...bill, paidOutPaise: valuePaise }
  const item = oldItems(shop).find(`old-${bill.id}`)
  return item ? { ...bill, paidOutPaise: paidOut(item) } : bill
}

/** The same by customer, of all their bills. */
export function owedForOldItems({ whole: shop }: Shop): Map<string, number> {
  const owed = new Map<string, number>()
  for (const item of oldItems(shop).list()) {
    const paise = leftOf(item)
    const buyerId = paise > 0 && bills(shop).find(item.invoiceId ?? '')?.contactId
    if (buyerId) owed.set(buyerId, (owed.get(buyerId) ?? 0) + paise)
  }
  return owed
}

/** An entry as it stands: one that was sold on a bill is sold, whatever else was marked. */
export interface Standing extends Saved<OldItem> {
  resale: Resale | null
}

/** @param upTo as it was at the end of that day: what came back since was sold then */
export function standingItems(shop: Shop, upTo?: string): Standing[] {
  const all = oldItems(shop).list({ newestFirst: true })
  const sales = resales(
    shop,
    all.flatMap(({ id, identifier: number, entryDate: day, createdAt, status }) =>
      status === 'VOID' ? [] : { id, number, day, createdAt },
    ),
    upTo,
  )
  return all.map((item) => {
    const resale = sales.get(item.id) ?? null
    return resale ? { ...item, resale, status: 'SOLD' } : { ...item, resale }
  })
}

export function sentItem({
  resale,
  payouts,
  paidFromShiftId: _shift,
  bankAccountId: _account,
  ...item
}: Standing): SentItem {
  const soldForPaise = resale?.beforeGstPaise ?? item.soldForPaise
  const isSold = item.status === 'SOLD' && soldForPaise !== null
  return {
    ...item,
    fineWeightMg: item.kind === 'ITEM' ? 0 : fineWeightMg(item),
    soldForPaise,
    paidOutPaise: paidOut({ payouts }),
    paidOutBy: payouts.findLast(({ paise }) => paise > 0)?.mode ?? 'CASH',
    soldInvoiceNumber: resale?.invoiceNumber ?? null,
    marginPaise: isSold ? soldForPaise - item.valuePaise : null,
  }
}

/** What was paid by UPI or through the bank is told by its voucher: the item's own, or one of its payouts. */
export function placeOldItem(shop: Shop, id: string, bankAccountId: string | null): void {
  const [itemId = '', at] = id.split(' ')
  const item = oldItems(shop).find(itemId)
  if (!item) return
  oldItems(shop).change(
    itemId,
    at
      ? {
          payouts: item.payouts.map((one, index) =>
            index + 1 === Number(at) ? { ...one, bankAccountId } : one,
          ),
        }
      : { bankAccountId },
  )
}

const KINDS = ['GOLD', 'SILVER', 'PLATINUM', 'ITEM'] as const

/** What void entries say counts nowhere. */
export function summaryOf(items: readonly SentItem[]): OldItemSummary[] {
  const counting = items.filter(({ status }) => status !== 'VOID')
  return KINDS.flatMap((kind) => {
    const taken = counting.filter((item) => item.kind === kind)
    if (taken.length === 0) return []
    const held = taken.filter(({ status }) => status === 'HELD' || status === 'MELTED')
    return {
      kind,
      count: taken.length,
      heldCount: held.length,
      heldFineWeightMg: sumOf(held, (item) => item.fineWeightMg),
      weightInMg: sumOf(taken, (item) => item.weightInMg),
      meltLossMg: sumOf(taken, (item) => item.meltLossMg ?? 0),
      valuePaise: sumOf(taken, (item) => item.valuePaise),
      owedToCustomersPaise: sumOf(taken, (item) => item.excessPaise - item.paidOutPaise),
    }
  })
}
