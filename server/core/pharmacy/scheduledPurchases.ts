/*
 * Draws the purchase register and the summary of free goods from a shop's purchase bills. Both
 * start from arrivals, which yields received lines with a known product and splits their quantity
 * into paid and free. scheduledPurchases keeps the wanted schedules and adds fields for counting,
 * which sentPurchase takes off again; freeGoods groups by supplier and medicine. The generators
 * are lazy, so the shop is read while the caller iterates.
 */
import type {
  DrugSchedule,
  FreeGoodsRow,
  PurchaseRow,
} from '#/desks/retail/pharmacy/rules/registerRows'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { goodsMillis } from '../bills/sell'
import { type Days, isWithin } from '../books/voucher'
import { type Product, products } from '../items/items'
import { openPurchases, type PurchaseBill, type PurchaseLine } from '../purchases/bills'
import { signedQuantity } from '../stock/stock'
import { supplierLicenceOf } from './licences'
import { makerOf } from './medicines'

interface Came {
  bill: Saved<PurchaseBill>
  line: PurchaseLine
  item: Saved<Product>
  /** In thousandths of the medicine's own unit, and those that cost nothing. */
  paidMillis: number
  freeMillis: number
}

/** What distributors brought on the days, in the order of their bills. Goods that are still on the way did not come. */
function* arrivals(shop: Shop, days: Days): Generator<Came> {
  for (const bill of openPurchases(shop).toReversed()) {
    // Receipt is only a yes or no; the bill's own date picks the period. A bill dated 31 March
    // whose goods came on 2 April belongs to March.
    if (!bill.receivedAt || !isWithin(bill.billDate, days)) continue
    for (const line of bill.lines) {
      const item = line.productId ? products(shop).find(line.productId) : null
      if (!item) continue
      // goodsMillis counts paid and free goods together, so the line is counted again without its
      // free part. If 12000 came in all and 10000 without it, 2000 were free.
      const paidMillis = goodsMillis({ ...line, freeQuantity: null })
      yield { bill, line, item, paidMillis, freeMillis: goodsMillis(line) - paidMillis }
    }
  }
}

export interface ScheduledPurchase extends PurchaseRow {
  productId: string
  /** All that came, in thousandths. */
  millis: number
}

/** Every scheduled medicine that came from a distributor. */
export function* scheduledPurchases(
  shop: Shop,
  days: Days,
  schedules: readonly DrugSchedule[],
): Generator<ScheduledPurchase> {
  const wanted: readonly unknown[] = schedules
  for (const { bill, line, item, paidMillis, freeMillis } of arrivals(shop, days)) {
    // A schedule on the bill's line wins, so changing the product later does not move such a
    // purchase to another register.
    const drugSchedule = line.drugSchedule ?? item.drugSchedule
    if (!wanted.includes(drugSchedule)) continue
    yield {
      date: bill.billDate,
      supplier: bill.vendorName,
      billNo: bill.billNumber,
      supplierLicenceNo: supplierLicenceOf(shop, bill),
      drug: item.name,
      manufacturer: makerOf(item),
      schedule: String(drugSchedule),
      batchNo: line.batchNo,
      expiry: line.batchExpDate,
      quantity: signedQuantity(paidMillis),
      freeQuantity: signedQuantity(freeMillis),
      productId: item.id,
      millis: paidMillis + freeMillis,
    }
  }
}

/**
 * The type alone would let productId and millis travel along at run time, so they are taken out by
 * name.
 */
export const sentPurchase = ({
  productId: _productId,
  millis: _millis,
  ...row
}: ScheduledPurchase): PurchaseRow => row

/** What each distributor gave for nothing, medicine by medicine. */
export function freeGoods(shop: Shop, days: Days): FreeGoodsRow[] {
  // Lines without free goods drop out before the sums: 10 paid with 2 free, and 5 more on a line
  // with none, give 10 paid and 2 free.
  const given = [...arrivals(shop, days)].filter(({ freeMillis }) => freeMillis > 0)
  // Map compares arrays by identity, so the pair becomes text; otherwise each line would form its
  // own group.
  const groups = Map.groupBy(given, ({ bill, item }) =>
    JSON.stringify([bill.contactId ?? bill.vendorName, item.id]),
  )
  return [...groups.values()]
    .flatMap((came): FreeGoodsRow[] => {
      const [first] = came
      if (!first) return []
      // Adds up in thousandths and formats once, because signedQuantity returns text.
      const sum = (of: 'paidMillis' | 'freeMillis') =>
        signedQuantity(came.reduce((total, one) => total + one[of], 0))
      return [
        {
          supplier: first.bill.vendorName,
          drug: first.item.name,
          unit: first.item.unit ?? null,
          paidQuantity: sum('paidMillis'),
          freeQuantity: sum('freeMillis'),
          bills: new Set(came.map(({ bill }) => bill.id)).size,
          schemeTexts: [...new Set(came.flatMap(({ line }) => line.schemeText?.trim() || []))],
        },
      ]
    })
    .toSorted(
      (a, b) => a.supplier.localeCompare(b.supplier, 'en') || a.drug.localeCompare(b.drug, 'en'),
    )
}
