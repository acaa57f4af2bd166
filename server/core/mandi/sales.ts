import type { RateUnit } from '#/desks/mandi/rules/rateUnits'
import { type RecordRow, type Records, saved, type Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'

/** What one buyer took of a lot at the auction. */
export interface Sale {
  lotId: string
  /** The buyer. */
  contactId: string
  /** Thousandths of the lot's unit. */
  quantityMilli: number
  bags: number
  /** For the lot's own unit. */
  ratePaise: number
  rateUnit: RateUnit
  /** As it was called, when that was for another unit. */
  rateTypedPaise: number | null
  amountPaise: number
  saleDate: string
  /** Set once it is cancelled. */
  cancelReason: string | null
  /** The buyer's bill. One that was cancelled or deleted bills nothing: `billOfSale` looks. */
  invoiceId: string | null
}

export const SALE_INDEXES = ['lotId', 'saleDate', 'contactId', 'invoiceId']
  .map(
    (field) => `
  CREATE INDEX IF NOT EXISTS mandi_sales_by_${field} ON records (business_id, json_extract(data, '$.${field}'))
    WHERE kind = 'mandiSale';
`,
  )
  .join('')

export const sales = (shop: Shop): Records<Sale> => shop.records<Sale>('mandiSale', 'Sale')

const OF_LOTS = `FROM records WHERE business_id = :business AND kind = 'mandiSale'
  AND json_extract(data, '$.lotId') IN (SELECT value FROM json_each(:lotIds))`

/** All sales of these lots, the cancelled ones too, in the order in which they were made. */
export const salesOfLots = (shop: Shop, lotIds: readonly string[]): Saved<Sale>[] =>
  shop
    .rows<RecordRow>(`SELECT * ${OF_LOTS} ORDER BY +created_at, rowid`, {
      lotIds: JSON.stringify(lotIds),
    })
    .map((row) => saved<Sale>(row))

/** What was sold of a lot, without what was cancelled. */
export interface Sold {
  sales: number
  milli: number
  bags: number
  paise: number
}

export const NOTHING_SOLD: Sold = { sales: 0, milli: 0, bags: 0, paise: 0 }

export function soldOfLots(shop: Shop, lotIds: readonly string[]): ReadonlyMap<string, Sold> {
  const rows = shop.rows<Sold & { lotId: string }>(
    `SELECT json_extract(data, '$.lotId') AS lotId, count(*) AS sales,
       sum(json_extract(data, '$.quantityMilli')) AS milli, sum(json_extract(data, '$.bags')) AS bags,
       sum(json_extract(data, '$.amountPaise')) AS paise
     ${OF_LOTS} AND json_extract(data, '$.cancelReason') IS NULL GROUP BY lotId`,
    { lotIds: JSON.stringify(lotIds) },
  )
  return new Map(rows.map(({ lotId, ...sold }) => [lotId, sold]))
}
