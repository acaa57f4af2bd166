import { type RecordRow, type Saved, saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Sale } from './sales'

const STATES = ['unbilled', 'billed', 'cancelled'] as const
export type SaleState = (typeof STATES)[number]

export const saleStateOf = (text: string | undefined): SaleState | undefined =>
  STATES.find((state) => state === text)

export interface SalesAsked {
  from?: string | undefined
  to?: string | undefined
  /** The buyer. */
  contactId?: string | undefined
  state?: SaleState | undefined
}

/** Its bill says whether a sale is billed: one that was cancelled bills nothing. */
const IS_BILLED = `EXISTS (
  SELECT 1 FROM records AS bill WHERE bill.business_id = :business AND bill.kind = 'invoice'
    AND bill.id = json_extract(sale.data, '$.invoiceId')
    AND json_extract(bill.data, '$.status') <> 'CANCELLED')`

const SOLD = `json_extract(sale.data, '$.cancelReason') IS NULL`

const OF_STATE: Record<SaleState, string> = {
  unbilled: `${SOLD} AND NOT ${IS_BILLED}`,
  billed: `${SOLD} AND ${IS_BILLED}`,
  cancelled: `NOT ${SOLD}`,
}

/** The newest first. */
export function findSales(shop: Shop, { from, to, contactId, state }: SalesAsked): Saved<Sale>[] {
  const conditions = [
    `sale.business_id = :business AND sale.kind = 'mandiSale'`,
    from && `json_extract(sale.data, '$.saleDate') >= :from`,
    to && `json_extract(sale.data, '$.saleDate') <= :to`,
    contactId && `json_extract(sale.data, '$.contactId') = :contactId`,
    state && OF_STATE[state],
  ].filter(Boolean)
  return shop.whole
    .rows<RecordRow>(
      `SELECT sale.* FROM records AS sale WHERE ${conditions.join(' AND ')}
       ORDER BY json_extract(sale.data, '$.saleDate') DESC, sale.created_at DESC, sale.rowid DESC`,
      { ...(from && { from }), ...(to && { to }), ...(contactId && { contactId }) },
    )
    .map((row) => saved<Sale>(row))
}
