import { randomUUID } from 'node:crypto'
import { timesOver } from '#/billing/rounding'
import { sumOf } from '#/billing/sumOf'
import { millisToQtyString } from '#/billing/units'
import { cameMillis, goodsMillis, inBoughtUnit } from '#/documents/sales/notes/rules/supplierReturn'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { products } from '../items/items'
import { openPurchases, type PurchaseBill, purchaseBills, type PurchaseLine } from './bills'
import { type SupplierReturn, supplierReturns } from './returns'
import { draftReturn, priceOf, shareOfLeft } from './sendBack'
import { isOfBatch, leftOf, type PackMarks } from './takeIn'

/** Goods that came on a purchase bill. */
interface Arrival {
  bill: Saved<PurchaseBill>
  line: PurchaseLine
  /** What can still go back on it, in thousandths of the item's own unit. */
  leftMillis: number
  /** What is left of the line's price, where the supplier has taken money off it. */
  leftPaise?: number
}

type Came = Pick<Arrival, 'bill' | 'line'>

/** Every line of goods that came, by their item, the latest first. */
export function cameByItem(shop: Shop): ReadonlyMap<string, readonly Came[]> {
  const byItem = new Map<string, Came[]>()
  for (const bill of openPurchases(shop)) {
    for (const line of bill.receivedAt ? bill.lines : []) {
      if (!line.productId) continue
      const all = byItem.get(line.productId) ?? []
      byItem.set(line.productId, all)
      all.push({ bill, line })
    }
  }
  return byItem
}

/**
 * Tells on which bills an item, or one batch of it, came, the latest first.
 * @param isGone what of it went back: what is drafted, too, unless somebody asks what the goods on the shelf are worth
 */
export function arrivalsOf(
  shop: Shop,
  came = cameByItem(shop),
  isGone = ({ status }: SupplierReturn): boolean => status !== 'CANCELLED',
): (goods: Goods) => readonly Arrival[] {
  const gone = Map.groupBy(
    supplierReturns(shop).list().filter(isGone),
    ({ purchaseBillLineId }) => purchaseBillLineId,
  )
  return ({ productId, ...batch }) =>
    (came.get(productId) ?? [])
      .filter(({ line }) => isOfBatch(line, batch))
      .map(({ bill, line }) => {
        const goodsOf = ({ quantity }: { quantity: string }): number =>
          goodsMillis(quantity, line.unitFactor)
        const notes = gone.get(line.id) ?? []
        const leftMillis = Math.max(0, cameMillis(line) - sumOf(notes, goodsOf))
        const isCheaper = notes.some(({ amountPaise }) => amountPaise)
        const leftPaise = line.totalPaise - sumOf(notes, priceOf)
        return { bill, line, leftMillis, ...(isCheaper && { leftPaise }) }
      })
}

/**
 * What the notes will say of goods that go back now, as they are drafted: of the newest bill first. What came free goes
 * last, for nothing. Null for what no bill can take back.
 */
export function worthBack(arrivals: readonly Arrival[], millis: number): number | null {
  let left = Math.min(millis, canGoBack(arrivals))
  if (left <= 0) return null
  return sumOf(arrivals, ({ line, leftMillis, leftPaise }) => {
    const part = Math.min(left, leftMillis)
    left -= part
    const paid = goodsMillis(line.quantity, line.unitFactor)
    const gone = cameMillis(line) - leftMillis
    if (leftPaise !== undefined) {
      return shareOfLeft(leftPaise, { paidMillis: paid, goneMillis: gone, millis: part })
    }
    const upTo = (count: number): number => timesOver(line.totalPaise, Math.min(count, paid), paid)
    return upTo(gone + part) - upTo(gone)
  })
}

export const canGoBack = (arrivals: readonly Arrival[]): number =>
  arrivals.reduce((sum, { leftMillis }) => sum + leftMillis, 0)

/** An item, or one batch of it. */
interface Goods extends PackMarks {
  productId: string
}

/** Tells how much of an item, or of one batch of it, waits in drafts to go back: the same goods go once. */
export function draftedOf(shop: Shop): (goods: Goods) => number {
  const drafted = supplierReturns(shop)
    .list({ where: { status: 'DRAFT' } })
    .flatMap(({ originalPurchaseBillId, purchaseBillLineId, quantity }) => {
      const { lines } = purchaseBills(shop).get(originalPurchaseBillId)
      const line = lines.find(({ id }) => id === purchaseBillLineId)
      return line ? { ...line, millis: goodsMillis(quantity, line.unitFactor) } : []
    })
  return ({ productId, ...batch }) =>
    drafted
      .filter((one) => one.productId === productId && isOfBatch(one, batch))
      .reduce((sum, { millis }) => sum + millis, 0)
}

interface GoodsBack extends Goods {
  /** In thousandths of the item's own unit. */
  millis: number
  reason: string
}

interface Drafted {
  debitNoteId?: string
  millis: number
  /** Why not all of it, or none, is drafted. */
  error?: string
}

/** Of each supplier, the note on which all goes back that is drafted together. */
type Notes = Map<string, { noteId: string; debitNoteId: string }>

/**
 * Drafts returns of goods on the purchases that they came on, which nobody has to look for: one note for each supplier.
 */
export function goodsDrafter(shop: Shop): (goods: GoodsBack) => Drafted {
  // A shelf is sent back in one go, and a shop has thousands of purchases.
  const came = cameByItem(shop)
  const notes: Notes = new Map()
  return (goods) => draftGoodsBack(shop, goods, came, notes)
}

function draftGoodsBack(
  shop: Shop,
  { millis, reason, ...goods }: GoodsBack,
  came: ReturnType<typeof cameByItem>,
  notes: Notes,
): Drafted {
  const { productId } = goods
  const { name, tracksSerials } = products(shop).get(productId)
  if (tracksSerials) {
    const error = `Return ${name} from its purchase bill: its serial numbers are chosen there.`
    return { millis: 0, error }
  }
  const free = leftOf(shop, productId, goods) - draftedOf(shop)(goods)
  if (free <= 0) return { millis: 0, error: `The return of ${name} is drafted already.` }
  let left = Math.min(millis, free)
  const wanted = left
  let debitNoteId: string | undefined
  for (const arrival of arrivalsOf(shop, came)(goods)) {
    const part = Math.min(left, arrival.leftMillis)
    const quantity = inBoughtUnit(millisToQtyString(part), arrival.line.unitFactor)
    if (Number(quantity) <= 0) continue
    const sent = {
      originalPurchaseBillId: arrival.bill.id,
      purchaseBillLineId: arrival.line.id,
      quantity,
      reason,
    }
    const supplier = arrival.bill.contactId ?? arrival.bill.vendorName
    const noteId = notes.get(supplier)?.noteId ?? randomUUID()
    const { id } = draftReturn(shop, sent, { batchExpDate: goods.batchExpDate, noteId })
    const note = notes.get(supplier) ?? { noteId, debitNoteId: id }
    notes.set(supplier, note)
    debitNoteId ??= note.debitNoteId
    left -= part
    if (left <= 0) break
  }
  const drafted = { millis: wanted - left, ...(debitNoteId && { debitNoteId }) }
  if (left <= 0) return drafted
  const error = debitNoteId
    ? `Only ${millisToQtyString(drafted.millis)} of ${name} can still go back on its purchase bills.`
    : `No purchase bill is left on which ${name} can go back.`
  return { ...drafted, error }
}
