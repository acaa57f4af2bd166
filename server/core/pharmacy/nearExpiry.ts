/*
 * Lists the batches that expire soon under their supplier, counts them for the summary, and sets
 * or clears the short-expiry mark of one batch. The mark lives in `stock_batches`:
 * `markShortExpiry` writes it, and `nearExpiry` reads the marked ids afresh on each call and joins
 * them to the rows of the expiry desk. The list and the count draw on different functions, but
 * both keep only rows of the kind 'batch'.
 */
import type {
  ExpiringBatch,
  ExpiringFromSupplier,
  PharmacySummary,
} from '#/desks/retail/pharmacy/client'
import { isShortExpiry } from '#/sell/till/rules/batches'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { expiringGoods } from '../stock/expiryDesk'
import { expiryDesk } from '../purchases/expiryReturns'

/** The desk opens with so many days, and the home screen counts the same ones. */
const USUAL_DAYS = 90

/**
 * One query for all marks, so that the rows can be checked without asking the database for each.
 */
const markedBatches = (shop: Shop): ReadonlySet<string> =>
  new Set(
    shop
      .rows<{ id: string }>(
        'SELECT id FROM stock_batches WHERE business_id = :business AND short_expiry = 1',
      )
      .map(({ id }) => id),
  )

/** Batches that expire within the days, by the distributor who brought them. */
export function nearExpiry(shop: Shop, days: number, showsCosts: boolean): ExpiringFromSupplier[] {
  const marked = markedBatches(shop)
  const now = shop.db.now()
  return expiryDesk(shop, days, showsCosts).items.flatMap(({ supplierId, supplierName, rows }) => {
    const batches = rows.flatMap((row): ExpiringBatch[] => {
      if (row.kind !== 'batch') return []
      const { key: batchId, productName, batchNo, expired, expDate, daysLeft } = row
      // The tick is the stored mark alone. `shortExpiry` is what `isShortExpiry` makes of the mark
      // and the date together, with the same `now` for all rows.
      const shortExpiryTicked = marked.has(batchId)
      const shortExpiry = isShortExpiry({ expDate, shortExpiry: shortExpiryTicked }, now)
      return [
        {
          batchId,
          productName,
          batchNo: batchNo ?? '',
          expired,
          expDate,
          daysLeft,
          quantityInStock: row.quantityInStock,
          valuePaise: row.valuePaise ?? null,
          returnable: row.returnable === true,
          drafted: row.drafted === true,
          billNumber: row.billNumber ?? null,
          shortExpiry,
          shortExpiryTicked,
        },
      ]
    })
    // A supplier whose rows hold no batch is dropped. Batches without a known supplier stay, under
    // a null id.
    return batches.length > 0 ? [{ supplierId: supplierId ?? null, supplierName, batches }] : []
  })
}

/**
 * Expired batches are part of `batches` too: 5 with 2 expired are sent as 5 and 2, not as 3 and 2.
 */
export function nearExpiryCounts(shop: Shop): PharmacySummary['nearExpiry'] {
  const batches = expiringGoods(shop, USUAL_DAYS).filter(({ kind }) => kind === 'batch')
  const expired = batches.filter((batch) => batch.expired).length
  return { batches: batches.length, expired, days: USUAL_DAYS }
}

/** Marked, a batch is offered first on a bill, whatever its day. */
export function markShortExpiry(shop: Shop, batchId: string, on: boolean): void {
  // Clearing writes NULL, not 0. SQLite counts the rows it matched, so marking a batch twice is no
  // error; zero means that this business has no batch of that id.
  const found = shop.run(
    'UPDATE stock_batches SET short_expiry = :on WHERE business_id = :business AND id = :batchId',
    { batchId, on: on ? 1 : null },
  )
  if (found === 0) refuse(404, 'NO_BATCH', 'This item has no such batch.')
}
