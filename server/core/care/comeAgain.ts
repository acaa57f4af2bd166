import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import { textOf } from '#/billing/textOf'
import { type RecordRow, saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { valuesOf, WITH_BILLS } from '../books/heads'
import { LAST_DAY } from '../books/voucher'
import { buyerToday, fieldOf, type TradeBill } from '../reports/trade/billFacts'
import type { Row } from '../reports/trade/table'

const DAYS_BACK = 30

const COMES_ON = `json_extract(data, '$.tradeFields.comeAgainOn')`
const IS_TOLD = `kind = 'invoice' AND ${COMES_ON} IS NOT NULL`

/** Few among all: whoever plans visits has none, and waits for none. */
export const COME_AGAIN_INDEX = `
  CREATE INDEX IF NOT EXISTS bills_to_come_again ON records (business_id, ${COMES_ON}) WHERE ${IS_TOLD};
`

interface Visit {
  contactId: string
  patientName?: unknown
  buyerName: unknown
}

/** A walk-in's bills are many people's, and a father's his children's. */
const patientOf = ({ contactId, patientName, buyerName }: Visit): string =>
  `${contactId} ${(textOf(patientName) || textOf(buyerName)).trim().toLowerCase()}`

/** The last day on which each patient of these customers was there, whoever wrote the bill. */
function lastVisits(shop: Shop, contactIds: readonly string[], from: string) {
  const rows = shop.whole.rows<Visit & { day: string }>(
    `${WITH_BILLS} SELECT bill.contactId, data ->> '$.patientName' AS patientName,
       data ->> '$.buyerSnapshot.displayName' AS buyerName, max(day) AS day
     FROM bill JOIN records ON records.business_id = :business
       AND kind = 'invoice' AND records.id = bill.id
     WHERE bill.contactId IN (SELECT value FROM json_each(:contactIds))
     GROUP BY bill.contactId, patientName, buyerName ORDER BY max(day)`,
    { ...valuesOf({ from, to: LAST_DAY }), contactIds: JSON.stringify(contactIds) },
  )
  return new Map(rows.map((row) => [patientOf(row), row.day]))
}

/** On whose bill it says when to come again, until they were there on a later day: medicine is billed an hour after a visit. */
export function toldToCome(shop: Shop, daysAhead: number): Row[] {
  const today = indiaDay(shop.db.now())
  const told = shop
    .rows<RecordRow>(
      `SELECT * FROM records
       WHERE business_id = :business AND ${IS_TOLD} AND ${COMES_ON} BETWEEN :first AND :last`,
      { first: addDays(today, -DAYS_BACK), last: addDays(today, daysAhead) },
    )
    .map((row) => saved<TradeBill & { patientName?: unknown }>(row))
    .filter(({ status }) => status === 'ISSUED')
  const [first] = told.map(({ invoiceDate }) => indiaDay(invoiceDate)).toSorted()
  if (!first) return []
  const seen = lastVisits(
    shop,
    told.map(({ contactId }) => contactId),
    first,
  )
  return told.flatMap((bill) => {
    const { contactId, patientName, invoiceDate } = bill
    const buyerName = bill.buyerSnapshot['displayName']
    const lastDay = seen.get(patientOf({ contactId, patientName, buyerName })) ?? ''
    if (lastDay > indiaDay(invoiceDate)) return []
    const { customer, phone } = buyerToday(shop, bill)
    return { day: fieldOf(bill, 'comeAgainOn'), customer: textOf(patientName) || customer, phone }
  })
}
