/*
 * Finds a shop's sales in the records table, all of them or a page at a time, narrowed by day,
 * buyer and state. Both finders take their SQL and bound values from `conditionsOf`, so a filter
 * means the same for the full list, for a page and for its total. Whether a sale is billed is not
 * stored as such: it is worked out in SQL from the sale's `invoiceId` and the bills that were
 * cancelled.
 */
import { type RecordRow, type Saved, saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Sale } from './sales'

const STATES = ['unbilled', 'billed', 'cancelled'] as const
export type SaleState = (typeof STATES)[number]

/**
 * Text that names no state gives undefined, and `conditionsOf` then leaves the state out: all
 * states are found, and nothing is refused.
 */
export const saleStateOf = (text: string | undefined): SaleState | undefined =>
  STATES.find((state) => state === text)

export interface SalesAsked {
  from?: string | undefined
  to?: string | undefined
  /** The buyer. */
  contactId?: string | undefined
  state?: SaleState | undefined
}

/**
 * The index and `FREED` share this text because SQLite uses a partial index only where the query's
 * condition implies that of the index. Under `INDEXED BY` a mismatch is an error, not just a slow
 * query.
 */
const CANCELLED_BILL = `kind = 'invoice' AND json_extract(data, '$.origin') = 'MANDI'
  AND json_extract(data, '$.status') = 'CANCELLED'`

/** The home screen asks what is still to bill: without it, every bill would be read for that. */
export const CANCELLED_BILLS_INDEX = `
  CREATE INDEX IF NOT EXISTS mandi_cancelled_bills ON records (business_id, id) WHERE ${CANCELLED_BILL};
`

const SOLD = `json_extract(sale.data, '$.cancelReason') IS NULL`
/** A bill that was cancelled bills nothing. SQLite by itself would read all bills for these few. */
const FREED = `(SELECT id FROM records INDEXED BY mandi_cancelled_bills
  WHERE business_id = :business AND ${CANCELLED_BILL})`

const ON = `json_extract(data, '$.invoiceId')`
/**
 * Kind and expression have to stay as in `SALE_INDEXES`, or the index named here cannot be used.
 */
const WITH_BILL = (which: string): string =>
  `SELECT rowid FROM records INDEXED BY mandi_sales_by_invoiceId
   WHERE business_id = :business AND kind = 'mandiSale' AND ${ON} ${which}`
/**
 * Either no bill or a cancelled one. No sale can be in both halves, so `UNION ALL` need not look
 * for doubles.
 */
const FREE = `sale.rowid IN (${WITH_BILL('IS NULL')} UNION ALL ${WITH_BILL(`IN ${FREED}`)})`

const OF_STATE: Record<SaleState, string> = {
  unbilled: `${SOLD} AND ${FREE}`,
  billed: `${SOLD} AND NOT ${FREE}`,
  cancelled: `NOT ${SOLD}`,
}

/**
 * An empty or absent filter drops out of the SQL and the values together, so no parameter is left
 * unbound. Days are compared as text, both ends included.
 */
function conditionsOf({ from, to, contactId, state }: SalesAsked) {
  const conditions = [
    `sale.business_id = :business AND sale.kind = 'mandiSale'`,
    from && `json_extract(sale.data, '$.saleDate') >= :from`,
    to && `json_extract(sale.data, '$.saleDate') <= :to`,
    contactId && `json_extract(sale.data, '$.contactId') = :contactId`,
    state && OF_STATE[state],
  ].filter(Boolean)
  const values = { ...(from && { from }), ...(to && { to }), ...(contactId && { contactId }) }
  return { sql: conditions.join(' AND '), values }
}

/**
 * The rowid settles ties: without it, sales of the same day and moment could change places between
 * two pages, and one be shown twice or missed.
 */
const NEWEST_FIRST = `ORDER BY json_extract(sale.data, '$.saleDate') DESC, sale.created_at DESC, sale.rowid DESC`

/** The newest first. */
export function findSales(shop: Shop, asked: SalesAsked): Saved<Sale>[] {
  const { sql, values } = conditionsOf(asked)
  return shop.whole
    .rows<RecordRow>(`SELECT sale.* FROM records AS sale WHERE ${sql} ${NEWEST_FIRST}`, values)
    .map((row) => saved<Sale>(row))
}

/** Some of them: the desk asks for page after page, and a year has tens of thousands. */
export function newestSales(
  shop: Shop,
  asked: SalesAsked,
  place: { limit: number; offset: number },
): { total: number; items: Saved<Sale>[] } {
  const { sql, values } = conditionsOf(asked)
  const { whole } = shop
  const count = `SELECT count(*) AS total FROM records AS sale WHERE ${sql}`
  const rows = whole.rows<RecordRow>(
    `SELECT sale.* FROM records AS sale WHERE ${sql} ${NEWEST_FIRST} LIMIT :limit OFFSET :offset`,
    { ...values, ...place },
  )
  // A bare `count(*)` gives one row even where nothing matches, hence the `!`. It has no limit, so
  // the total is that of all pages.
  return {
    total: whole.row<{ total: number }>(count, values)!.total,
    items: rows.map((row) => saved<Sale>(row)),
  }
}
