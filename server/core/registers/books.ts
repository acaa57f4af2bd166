import { bareNumber } from '#/billing/bareNumber'
import { indiaDay } from '#/billing/indiaDay'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { bookedDay } from '../books/closedYears'
import {
  type Amount,
  amounts,
  type Days,
  isWithin,
  type Posting,
  type Source,
  type Voucher,
} from '../books/voucher'
import { serials } from '../stock/pieces'
import { exchangedOn, type Exchanged } from './exchanged'
import { type OldItem, oldItems, standingItems } from './oldItems'

/** What the bill did not need is owed to its customer, and stands in their khata until it is paid out. */
const dated = (day: string, posted: Amount[], buyerId: string | null): Posting[] =>
  posted.map((amount) => ({
    ...amount,
    day,
    contactId: amount.account === 'advances' ? buyerId : null,
  }))

const boughtFor = (paise: number, from: Omit<Amount, 'paise'>): Amount[] =>
  amounts({ account: 'costOfGoods', paise }, { ...from, paise: -paise })

/**
 * What an old item has cost so far, day by day. With a bill no money goes out: its value is taken as a payment
 * of the kind "other", which this takes up again, and what the bill did not need is owed.
 */
function costsOf(item: OldItem, exchanged: readonly Exchanged[]): [string, Amount[]][] {
  const { source, valuePaise, excessPaise, paidBy: mode = 'CASH', bankAccountId } = item
  const day = bookedDay(item, item.entryDate)
  if (source === 'MANUAL') {
    return [[day, boughtFor(valuePaise, { account: 'money', mode, bankAccountId })]]
  }
  // Taken home again and brought back, it has paid twice and costs once.
  let paidPaise = 0
  const cost = () => Math.min(valuePaise - excessPaise, paidPaise)
  const inOrder = exchanged.toSorted((a, b) => (a.day < b.day ? -1 : +(a.day > b.day)))
  return [
    [day, boughtFor(excessPaise, { account: 'advances' })],
    ...inOrder.map(({ day: paidOn, paise }): [string, Amount[]] => {
      const before = cost()
      paidPaise += paise
      return [paidOn, boughtFor(cost() - before, { account: 'money', mode: 'OTHER' })]
    }),
  ]
}

function vouchersOf(
  item: Saved<OldItem>,
  exchanged: readonly Exchanged[],
  buyerId: string | null,
): Voucher[] {
  const { id, voucherNumber: number, partyName = null, valuePaise } = item
  const day = bookedDay(item, item.entryDate)
  const what = item.description || [item.kind, item.purity].join(' ')
  const head = { type: 'second-hand', number, partyName, contactId: null, narration: what } as const
  const paid = item.payouts.map(({ day: paidOn, paise, mode = 'CASH', bankAccountId }, at) => ({
    ...head,
    id: `${id} ${at + 1}`,
    day: paidOn,
    amountPaise: paise,
    postings: dated(
      paidOn,
      amounts(
        { account: 'advances', paise },
        { account: 'money', paise: -paise, mode, bankAccountId },
      ),
      buyerId,
    ),
  }))
  if (item.status === 'VOID') return paid
  const postings = costsOf(item, exchanged).flatMap(([on, posted]) => dated(on, posted, buyerId))
  return [{ ...head, id, day, amountPaise: valuePaise, postings }, ...paid]
}

export const oldItemSource: Source = {
  type: 'second-hand',
  vouchers: (shop) => {
    const all = oldItems(shop).list()
    if (all.length === 0) return []
    const exchangedFor = exchangedOn(shop)
    const buyerOf = ({ invoiceId, excessPaise }: OldItem) =>
      invoiceId && excessPaise > 0 ? (bills(shop).find(invoiceId)?.contactId ?? null) : null
    return all.flatMap((item) => vouchersOf(item, exchangedFor(item.invoiceId), buyerOf(item)))
  },
}

/**
 * Tells of what was bought second-hand whether it is a piece of an item of the shop: its stock has that at cost. One
 * that the shop had sold before, and has bought back, lies on no shelf until it is taken in there again.
 * @param upTo as it was at the end of that day
 */
export function piecesInStock(
  shop: Shop,
  upTo: string,
): (number: string | null | undefined, bought: { createdAt: string }) => boolean {
  const nameOf = (productId: string, serialNo: string) => `${productId} ${serialNo}`
  const sold = new Map(
    shop
      .rows<{ productId: string; serialNo: string; at: string }>(
        `SELECT product_id AS productId, serial_no AS serialNo, max(moved_at) AS at
         FROM serial_moves WHERE business_id = :business AND date(moved_at, '+330 minutes') <= :upTo
         GROUP BY product_id, serial_no HAVING sum(pieces) < 0`,
        { upTo },
      )
      .map(({ productId, serialNo, at }) => [nameOf(productId, serialNo), at]),
  )
  const there = serials(shop)
    .list()
    .filter((piece) => indiaDay(piece.createdAt) <= upTo)
  const pieces = Map.groupBy(there, ({ serialNo }) => bareNumber(serialNo))
  return (number, { createdAt }) =>
    (pieces.get(bareNumber(number)) ?? []).some(({ productId, serialNo }) => {
      const soldAt = sold.get(nameOf(productId, serialNo))
      return !soldAt || soldAt >= createdAt
    })
}

interface Held {
  /** What it has cost so far, day by day. */
  costs: [string, number][]
  meltedOn: string | null
  goneOn: string | null
}

/** Old items that are no items of the shop, each with what it has cost. */
function heldItems(shop: Shop, upTo: string): Held[] {
  const all = standingItems(shop, upTo).filter(({ status }) => status !== 'VOID')
  if (all.length === 0) return []
  const isInStock = piecesInStock(shop, upTo)
  const exchangedFor = exchangedOn(shop)
  return all
    .filter((item) => !isInStock(item.identifier, item))
    .map((item) => ({
      costs: costsOf(item, exchangedFor(item.invoiceId)).map(([on, posted]) => [
        on,
        posted.find(({ account }) => account === 'costOfGoods')?.paise ?? 0,
      ]),
      meltedOn: item.meltedOn ?? null,
      goneOn: item.resale?.day ?? item.soldOn,
    }))
}

const costIn = ({ costs }: Held, isMeant: (day: string) => boolean): number =>
  costs.reduce((sum, [day, paise]) => sum + (isMeant(day) ? paise : 0), 0)

/** What old items cost that were in hand at the end of a day. */
export const oldItemsAtCost = (shop: Shop, day: string): number =>
  heldItems(shop, day)
    .filter(({ meltedOn, goneOn }) => [meltedOn, goneOn].every((on) => !on || on > day))
    .reduce((sum, item) => sum + costIn(item, (on) => on <= day), 0)

/**
 * What was melted on these days, at cost: the owner has it, until it comes back as an ornament. Metal that was sold
 * after it was melted comes back from him first, for then its cost is one of the sale.
 */
export const meltedAtCost = (shop: Shop, days: Days): number =>
  heldItems(shop, days.to).reduce((sum, item) => {
    const { meltedOn, goneOn } = item
    if (!meltedOn) return sum
    const taken = costIn(item, (on) => isWithin(on > meltedOn ? on : meltedOn, days))
    const isSold = goneOn !== null && isWithin(goneOn, days)
    return sum + taken - (isSold ? costIn(item, () => true) : 0)
  }, 0)
