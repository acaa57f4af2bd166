/*
 * Finds lorry receipts for a list and counts them for a summary, with SQL over the JSON in
 * `records`. The fragments are shared, so the list's `unbilled` filter and the summary's count go
 * by one condition. `filterOf` turns a query into conditions and named values, and `receiptPage`
 * uses that pair twice, for the total and for the rows. `:business` is not among those values:
 * `shop.row` and `shop.rows` have to bind it.
 */
import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import type { LrSummary } from '#/desks/transport/client'
import { OVERDUE_DAYS } from '#/desks/transport/rules/lrList'
import { normVehicleNo } from '#/settings/business/documents/rules/categories'
import type { Values } from '../../frame/database'
import { type Page, placeIn } from '../../frame/pages'
import { type RecordRow, type Saved, saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { soughtText } from '../../frame/soughtText'
import type { Receipt } from './lorryReceipts'

/**
 * The name goes into the SQL as it is, so it has to come from the code and not from a query. The
 * receipts must have the alias `lr`.
 */
const field = (name: string): string => `json_extract(lr.data, '$.${name}')`

/**
 * Of whoever made the bill: it is billed also for those who may not see that. A draft that is left lying asks nobody
 * for the freight.
 */
const IS_BILLED = `EXISTS (
  SELECT 1 FROM main.records AS bill WHERE bill.business_id = :business AND bill.kind = 'invoice'
    AND bill.id = ${field('invoiceId')} AND json_extract(bill.data, '$.status') NOT IN ('DRAFT', 'CANCELLED'))`
const IS_OPEN = `${field('status')} IN ('BOOKED', 'IN_TRANSIT')`
/**
 * A receipt without an `invoiceId` counts as unbilled too: a comparison with NULL matches no bill,
 * so the `EXISTS` is false.
 */
const IS_UNBILLED = `(${field('status')} <> 'CANCELLED' AND NOT ${IS_BILLED})`
/**
 * Ends inside its WHERE, so that further conditions can follow with AND.
 */
const FROM_RECEIPTS = `FROM records AS lr WHERE lr.business_id = :business AND lr.kind = 'consignmentNote'`

const partyName = (name: string): string =>
  `(SELECT json_extract(party.data, '$.displayName') FROM records AS party
    WHERE party.business_id = :business AND party.kind = 'contact' AND party.id = ${field(name)})`

/**
 * In SQLite a text joined to NULL is NULL: without `coalesce`, a receipt with no driver could not
 * be found by its number either. The blank keeps one field from running into the next.
 */
const SEARCHED = ['number', 'fromPlace', 'toPlace', 'vehicleNo', 'truck', 'driverName']
  .concat('goodsDescription', 'ewayBillNo')
  .map(field)
  .concat(['consignorContactId', 'consigneeContactId'].map(partyName))
  .map((text) => `coalesce(${text}, '')`)
  .join(` || ' ' || `)

type Query = Record<string, string | undefined>

interface Filter {
  sql: string
  values: Values
}

const holds = (name: string, place: string): string =>
  `instr(${soughtText(field(name))}, search_text(:${place})) > 0`

function filterOf(shop: Shop, query: Query): Filter {
  const { status, search, from, to, vehicleNo, fromPlace, toPlace, invoiceId, overdue } = query
  const conditions: string[] = []
  const values: Values = {}
  // The values share one object, so two conditions must not use the same name for different
  // values.
  const ask = (sql: string, given: Values = {}) => {
    conditions.push(sql)
    Object.assign(values, given)
  }
  if (status === 'unbilled') ask(IS_UNBILLED)
  else if (status) ask(`${field('status')} = :status`, { status })
  if (from) ask(`${field('lrDate')} >= :from`, { from })
  if (to) ask(`${field('lrDate')} <= :to`, { to })
  if (vehicleNo) ask(holds('truck', 'truck'), { truck: normVehicleNo(vehicleNo) })
  if (fromPlace) ask(holds('fromPlace', 'fromPlace'), { fromPlace })
  if (toPlace) ask(holds('toPlace', 'toPlace'), { toPlace })
  if (invoiceId) ask(`${field('invoiceId')} = :invoiceId`, { invoiceId })
  if (overdue === 'true') {
    // Strictly before: a receipt exactly `OVERDUE_DAYS` old is not late yet.
    const before = addDays(indiaDay(shop.db.now()), -OVERDUE_DAYS)
    ask(`${IS_OPEN} AND ${field('lrDate')} < :before`, { before })
  }
  const words = search?.trim().split(/\s+/).filter(Boolean) ?? []
  // Each word has to occur somewhere, in any order: two words become `word0` and `word1`, and may
  // match different fields.
  for (const [at, word] of words.entries()) {
    ask(`instr(${soughtText(SEARCHED)}, search_text(:word${at})) > 0`, { [`word${at}`]: word })
  }
  return { sql: conditions.map((one) => ` AND ${one}`).join(''), values }
}

/** One page, the newest first; of what is late, the oldest. */
export function receiptPage(shop: Shop, query: Query): Page<Saved<Receipt>> {
  const { sql, values } = filterOf(shop, query)
  const { page, limit } = placeIn(query, 50)
  const { total } = shop.row<{ total: number }>(
    `SELECT count(*) AS total ${FROM_RECEIPTS}${sql}`,
    values,
  )!
  const way = query['overdue'] === 'true' ? 'ASC' : 'DESC'
  // `rowid` settles ties of day and creation time, so that the order is the same for each page.
  // Page 3 at 50 a page skips 100 rows.
  const rows = shop.rows<RecordRow>(
    `SELECT lr.* ${FROM_RECEIPTS}${sql}
     ORDER BY ${field('lrDate')} ${way}, lr.created_at ${way}, lr.rowid ${way}
     LIMIT :limit OFFSET :offset`,
    { ...values, limit, offset: (page - 1) * limit },
  )
  return {
    items: rows.map((row) => saved<Receipt>(row)),
    pagination: { page, limit, total, totalPages: Math.ceil(total / limit) },
  }
}

export function summaryOf(shop: Shop): LrSummary {
  // An aggregate without GROUP BY gives one row even where there are no receipts: the counts are 0
  // and `oldestDay` is null.
  const found = shop.row<Omit<LrSummary, 'unbilled'> & { lrs: number; oldestDay: string | null }>(
    `SELECT
       count(*) FILTER (WHERE ${field('lrDate')} = :today AND ${field('status')} <> 'CANCELLED') AS bookedToday,
       count(*) FILTER (WHERE ${field('status')} = 'IN_TRANSIT') AS inTransit,
       count(*) FILTER (WHERE substr(${field('deliveredAt')}, 1, 10) = :today) AS deliveredToday,
       count(*) FILTER (WHERE ${IS_UNBILLED}) AS lrs,
       min(${field('lrDate')}) FILTER (WHERE ${IS_UNBILLED}) AS oldestDay
     ${FROM_RECEIPTS}`,
    { today: indiaDay(shop.db.now()) },
  )!
  const { lrs, oldestDay, ...counts } = found
  return { ...counts, unbilled: { lrs, oldestDay } }
}
