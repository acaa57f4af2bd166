/*
 * Lists sold items under warranty with their buyer, their bill and whether the cover has run out
 * by today. It first notes the months of cover for each item, then goes through the bills found by
 * those items or by a warrantyTill field, and makes a row for each kept line that has an end day.
 * A search narrows the rows to matching serial or part numbers.
 */
import { indiaDay } from '#/billing/indiaDay'
import { TRADE_WORDS } from '#/books/reports/rules/tradeColumns'
import { warrantyEndsOn, warrantyMonthsOf } from '#/trade/rules/warranty'
import { products } from '../../items/items'
import { serials } from '../../stock/pieces'
import { billsHaving, buyerOf, EVER_SOLD, fieldOf, linesKept } from './billFacts'
import { type Report, type Row, table } from './table'

/** What customers have with a warranty, the newest first. */
export const warrantyRegister: Report = (shop, { search }) => {
  const months = new Map(
    products(shop)
      .list()
      .flatMap((item) => {
        const { tradeFields, autoPart } = item
        const count = warrantyMonthsOf({ tradeFields, autoPart })
        return count === null ? [] : [[item.id, count] as const]
      }),
  )
  // A phone with two IMEI numbers is kept by the first.
  const otherwise = new Set(
    (search ? serials(shop).list() : [])
      .filter(({ imei2 }) => imei2?.toUpperCase().includes(search))
      .map(({ serialNo }) => serialNo),
  )
  const today = indiaDay(shop.db.now())
  const rows = billsHaving(shop, 'warrantyTill', [...months.keys()], EVER_SOLD).flatMap((bill) => {
    const day = indiaDay(bill.invoiceDate)
    return linesKept(shop, bill).flatMap((line): Row[] => {
      // An end day written on the line wins over the one reckoned from the bill's day and the
      // item's months. A line with neither is dropped below.
      const warrantyTill =
        fieldOf(line, 'warrantyTill') || warrantyEndsOn(day, months.get(line.productId ?? ''))
      const numbers = [...(line.serialNumbers ?? []), fieldOf(line, 'partNo')].filter(Boolean)
      // The search is in capitals already, so only the number is raised. The set holds serial
      // numbers as the stock keeps them and is asked with the number unchanged.
      const isSought = numbers.some(
        (number) => number.toUpperCase().includes(search) || otherwise.has(number),
      )
      if (!warrantyTill || (search && !isSought)) return []
      // The last day itself is still in warranty; only an end day before today is over.
      const status = warrantyTill < today ? TRADE_WORDS.warrantyOver : TRADE_WORDS.inWarranty
      return [
        {
          item: line.sourceName,
          serialNo: numbers.join(', '),
          day,
          ...buyerOf(bill),
          number: bill.invoiceNumber,
          warrantyTill,
          status,
        },
      ]
    })
  })
  return table({
    columns: [
      ...(['item', 'serialNo', 'day', 'number', 'customer', 'phone'] as const),
      ...(['warrantyTill', 'status'] as const),
    ],
    rows,
  })
}
