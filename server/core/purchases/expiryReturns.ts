import { purchaseStockQty } from '../../../src/billing/purchaseLine'
import { timesOver } from '../../../src/billing/rounding'
import { millisToQtyString, qtyToMillis } from '../../../src/billing/units'
import { Refusal, refuse } from '../../frame/refusal'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type ExpiringGoods, expiringGoods } from '../expiryDesk'
import { signedMillis } from '../stock'
import { costsToday } from '../stockWorth'
import { openPurchases, type PurchaseBill, type PurchaseLine } from './bills'
import { supplierReturns } from './returns'
import { draftReturn } from './sendBack'

/** A line of a supplier's bill that brought goods which are still there. */
interface Source {
  bill: Saved<PurchaseBill>
  line: PurchaseLine
  /** What is in no return yet, drafts too, in thousandths of the unit that it was bought in. */
  left: number
}

const supplierOf = ({ contactId, vendorName }: PurchaseBill): string => contactId ?? vendorName

/** Who brought some goods, the latest bill first: what came earlier was sold earlier. */
function sourcesOf(shop: Shop): (goods: ExpiringGoods) => readonly Source[] {
  const noted = new Map<string, number>()
  for (const { status, purchaseBillLineId: id, quantity } of supplierReturns(shop).list()) {
    if (status !== 'CANCELLED') {
      noted.set(id, (noted.get(id) ?? 0) + (qtyToMillis(quantity) ?? 0))
    }
  }
  const byItem = Map.groupBy(
    openPurchases(shop)
      .filter(({ receivedAt }) => receivedAt !== null)
      .flatMap((bill) =>
        bill.lines.map((line) => ({
          ...{ bill, line },
          left: (qtyToMillis(line.quantity) ?? 0) - (noted.get(line.id) ?? 0),
        })),
      ),
    ({ line }) => line.productId,
  )
  return ({ kind, item, batchNo, expDate }) =>
    (byItem.get(item.id) ?? []).filter(
      ({ line }) =>
        kind === 'item' ||
        (line.batchNo === batchNo &&
          (!line.batchExpDate || line.batchExpDate.slice(0, 10) === expDate)),
    )
}

/** Those that went to the same supplier as the first one that has something left. */
function ofOneSupplier(sources: readonly Source[]): readonly Source[] {
  const first = sources.find(({ left }) => left > 0) ?? sources[0]
  return first ? sources.filter(({ bill }) => supplierOf(bill) === supplierOf(first.bill)) : []
}

/** What expires, by the supplier who can take it back; what no bill brought stands last. */
export function expiryDesk(shop: Shop, days: number, showsCosts: boolean) {
  const sources = sourcesOf(shop)
  const costOf = showsCosts ? costsToday(shop) : () => null
  const rows = expiringGoods(shop, days).map((goods) => {
    const { item, ...row } = goods
    const [source] = ofOneSupplier(sources(goods))
    return {
      supplierId: source && supplierOf(source.bill),
      supplierName: source?.bill.vendorName ?? '',
      row: {
        ...{ ...row, productName: item.name, unit: item.unit },
        valuePaise: costOf(item.id, signedMillis(row.quantityInStock) ?? 0),
        ...{ returnable: Boolean(source), billNumber: source?.bill.billNumber ?? null },
      },
    }
  })
  const expired = rows.filter(({ row }) => row.expired).length
  const groups = [...Map.groupBy(rows, ({ supplierId }) => supplierId)]
  return {
    counts: { expired, soon: rows.length - expired },
    items: groups
      .toSorted(([a], [b]) => Number(a === undefined) - Number(b === undefined))
      .map(([supplierId, own]) => ({
        ...(supplierId && { supplierId }),
        ...{ supplierName: own[0]!.supplierName, rows: own.map(({ row }) => row) },
      })),
  }
}

/** So much of what was bought in packs as whole packs, or parts that come out even, make up. */
function inBoughtUnit(millis: number, { unitFactor }: PurchaseLine): number {
  const factor = Math.round(Number(unitFactor ?? '1') * 1000)
  const even = (millis * 1000) % factor === 0
  return even ? timesOver(millis, 1000, factor) : Math.floor(millis / factor) * 1000
}

const inOwnUnit = (bought: number, { unitFactor }: PurchaseLine): number => {
  const quantity = purchaseStockQty(millisToQtyString(bought), '', unitFactor ?? '1')
  return (quantity && qtyToMillis(quantity)) || 0
}

/** The drafts for some goods: one for each bill that brought a part of them. */
function draftsFor(shop: Shop, goods: ExpiringGoods, sources: readonly Source[], typed?: string) {
  const { item, quantityInStock, expired } = goods
  const wanted = signedMillis(typed ?? quantityInStock) ?? 0
  if (wanted > (signedMillis(quantityInStock) ?? 0)) {
    refuse(409, 'GOODS_SOLD', `Only ${quantityInStock} of "${item.name}" is still in stock.`)
  }
  const made: { debitNoteId: string }[] = []
  let millis = wanted
  for (const { bill, line, left } of ofOneSupplier(sources)) {
    const bought = Math.min(left, inBoughtUnit(millis, line))
    if (bought <= 0) continue
    const { id: debitNoteId } = draftReturn(shop, {
      ...{ originalPurchaseBillId: bill.id, purchaseBillLineId: line.id },
      ...{ quantity: millisToQtyString(bought), reason: expired ? 'Expired' : 'Near expiry' },
    })
    made.push({ debitNoteId })
    millis -= inOwnUnit(bought, line)
  }
  if (millis === 0) return made
  const error = `Only ${millisToQtyString(wanted - millis)} of "${item.name}" can still go back.`
  return [...made, { error }]
}

export interface WantedReturn {
  batchId?: string | undefined
  productId?: string | undefined
  quantity?: string | undefined
}

/** Drafts go to whoever brought the goods. What cannot go back keeps nothing else from going. */
export function draftExpiryReturns(shop: Shop, wanted: readonly WantedReturn[]) {
  const all = expiringGoods(shop, Infinity)
  return wanted.flatMap(({ batchId, productId, quantity }) => {
    const goods = all.find(({ key }) => key === (batchId ?? productId))
    if (!goods) return { error: 'That is not in stock any more.' }
    try {
      return draftsFor(shop, goods, sourcesOf(shop)(goods), quantity)
    } catch (error) {
      if (!(error instanceof Refusal)) throw error
      return { error: error.message }
    }
  })
}
