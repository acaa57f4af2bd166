import { inBaseUnit } from '#/billing/packUnits'
import { millisToQtyString, qtyToMillis } from '#/billing/units'
import { batchFaults } from '#/sell/counter/rules/batchFaults'
import { moduleOn } from '#/trade/rules/templateFor'
import type { BillDraft } from '../draft/BillDraft'
import { unitFactorOf } from '../draft/billRow'
import type { BillShop } from './BillShop'

/** Expired goods are not sold; of more than a batch holds, the shop's rule says what happens. */
export type BatchFault = 'EXPIRED' | 'SHORT' | 'SHORT_ALLOWED'

/** By the rows. */
export function batchFaultsOf(
  { bill, rows, batches }: BillDraft,
  shop: BillShop,
  soldAt: number,
  freeOf: (at: number) => string,
): ReadonlyMap<string, BatchFault> {
  const items = new Map(
    rows.flatMap(({ product }) =>
      product
        ? [
            [
              product.id,
              {
                tracksBatches: true,
                serverId: product.id,
                negativeStockPolicy: product.negativeStockPolicy,
                tracksSerials: product.tracksSerials,
              },
            ],
          ]
        : [],
    ),
  )
  const lines = rows.flatMap((row, at) => {
    const { product, rowId: key } = row
    if (!product) return []
    const millis = (qtyToMillis(row.qty) ?? 0) + (qtyToMillis(row.free || freeOf(at)) ?? 0)
    const qty = millisToQtyString(inBaseUnit(millis, unitFactorOf(row)))
    return [{ key, productId: product.id, qty, batchId: batches[product.id]?.batchId ?? '' }]
  })
  const batchesOf = (id: string | null) => (id === null ? undefined : shop.batches.get(id))
  const shopRule = shop.prefs?.negativeStockPolicy
  const { expired, short, warned } = batchFaults(lines, items, batchesOf, {
    shopRule,
    trade: shop.trade.trade,
    now: soldAt,
  })
  const faults = new Map<string, BatchFault>()
  // What a saved bill took from its batch may be off the batch already. Where none is picked, the next one helps out.
  const isCounted = moduleOn(shop.template, 'stockPro')
  if (bill === null && isCounted && shop.trade.trade === 'pharmacy') {
    for (const key of warned) faults.set(key, 'SHORT_ALLOWED')
    for (const key of short) faults.set(key, 'SHORT')
  }
  for (const key of expired) faults.set(key, 'EXPIRED')
  return faults
}
