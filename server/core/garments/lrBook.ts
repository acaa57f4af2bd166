/*
 * Reads the dispatched bales in two ways: as a book of lorry receipts, and as counts of what left
 * each godown. Both start from sentBales, whose order, the last sent first, carries through the
 * grouping: the end of a group is the bale that left first. Receipts are not stored anywhere; they
 * are worked out anew from the bales at each call.
 */
import { indiaDay } from '#/billing/indiaDay'
import type { GodownDispatchRow, LrBook, LrBookEntry } from '#/desks/retail/garments/types'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { billsOfDays } from '../books/bills'
import { type Days, isWithin } from '../books/voucher'
import { godowns } from '../stock/godowns'
import { fiscalYearOf } from '../documents/numbers'
import { godownOf } from '../stock/stock'
import { baleNo, bales, billWith, buyerName, type KeptBale } from './bales'

type Sent = Saved<KeptBale> & { sentAt: string }

/**
 * A cancelled bale does not pass: cancelBale takes only packed ones, which have no sentAt yet.
 */
const isSent = (bale: Saved<KeptBale>): bale is Sent => bale.sentAt !== null

/** Those that went out, the last first. */
const sentBales = (shop: Shop): Sent[] =>
  bales(shop)
    .list()
    .filter(isSent)
    .toSorted((a, b) => b.sentAt.localeCompare(a.sentAt))

/**
 * Makes " Blue " and "blue" the same, and a missing text the same as an empty one.
 */
const plain = (text: string | null): string => (text ?? '').trim().toLowerCase()

/** A bale that was forgotten and follows is on the same receipt; next year's number of a transporter is not. */
const receiptOf = ({ lrNo, transporterName, sentAt }: Sent): string =>
  [plain(lrNo), plain(transporterName), fiscalYearOf(sentAt)].join('\n')

const some = (texts: readonly (string | null)[]): string[] => [
  ...new Set(texts.filter((text) => text !== null)),
]

function entryOf(shop: Shop, own: readonly Sent[]): LrBookEntry {
  // Sorted into a copy by bale number for the lists, since own must keep its order of sending for
  // the next line.
  const inOrder = own.toSorted((a, b) => a.number - b.number)
  // The earliest sent, as own runs from the last to the first. Its day stays the date of the
  // receipt when another bale follows later.
  const first = own.at(-1)!
  return {
    lrNo: first.lrNo ?? '',
    transporterName: first.transporterName,
    lrDate: first.sentAt,
    vehicleNo: own.find(({ vehicleNo }) => vehicleNo)?.vehicleNo ?? null,
    baleNos: inOrder.map(baleNo),
    buyers: some(inOrder.map((bale) => buyerName(shop, bale))),
    invoiceNumbers: some(inOrder.map((bale) => billWith(shop, bale)?.invoiceNumber ?? null)),
    delivered: own.every(({ status }) => status === 'DELIVERED'),
  }
}

/** The lorry receipts of some days, the last first, and all who ever took bales. */
export function lrBook(shop: Shop, days: Days, transporter?: string): LrBook {
  const sent = sentBales(shop)
  // Grouped before the days are checked, so that a receipt stays whole. With bales of 28 May and 2
  // June it is listed in May with both, and not in June.
  const receipts = [...Map.groupBy(sent, receiptOf).values()].filter(
    (own) =>
      isWithin(indiaDay(own.at(-1)!.sentAt), days) &&
      (!transporter || plain(own[0]!.transporterName) === plain(transporter)),
  )
  // Taken from all sent bales, whatever the days asked. A name met again keeps its place in the
  // map but takes the newer spelling: Blue, Red, blue in order of sending become blue, Red, and
  // are returned as Red, blue.
  const names = new Map(
    sent
      .toReversed()
      .flatMap(({ transporterName: name }) => (name ? [[plain(name), name] as const] : [])),
  )
  return {
    items: receipts.map((own) => entryOf(shop, own)),
    transporters: [...names.values()].toReversed(),
  }
}

/** What left each godown on some days. Metres and pieces cannot be added up, so bills and their items are counted. */
export function dispatchByGodown(shop: Shop, days: Days): GodownDispatchRow[] {
  // Bales or bills without a godown gather under the null key.
  const sums = new Map<string | null, Omit<GodownDispatchRow, 'godownId' | 'godownName'>>()
  const count = (
    godownId: string | null,
    more: { lines?: number; bills?: number; bales?: number },
  ) => {
    const { lines, bills, bales: packed } = sums.get(godownId) ?? { lines: 0, bills: 0, bales: 0 }
    sums.set(godownId, {
      lines: lines + (more.lines ?? 0),
      bills: bills + (more.bills ?? 0),
      bales: packed + (more.bales ?? 0),
    })
  }
  for (const { id, lines } of billsOfDays(shop, days)) {
    // Charges and lines without a product are not goods. A bill with three items and a freight
    // charge counts as three lines and one bill; one with charges alone is left out.
    const goods = lines.filter(({ productId, isCharge }) => productId && !isCharge)
    if (goods.length > 0) count(godownOf(shop, id), { lines: goods.length, bills: 1 })
  }
  // Here a bale counts on the day it left itself, not on that of its receipt, and for its own
  // godown, which may differ from that of its bill.
  for (const { godownId, sentAt } of sentBales(shop)) {
    if (isWithin(indiaDay(sentAt), days)) count(godownId, { bales: 1 })
  }
  return [...sums]
    .map(([godownId, sum]) => ({
      godownId,
      godownName: (godownId && godowns(shop).find(godownId)?.name) || '—',
      ...sum,
    }))
    .toSorted((a, b) => a.godownName.localeCompare(b.godownName))
}
