import { isCostHeading } from '../../rules/isCostHeading'
import { plainHeading } from '../../rules/plainHeading'
import { importGstBps, importPricePaise } from './cells'
import { plainRate, withoutUnit } from './plainCells'
import type { ColumnMap, ItemColumn } from './profiles'

const YES = /^(y|yes|true|1|हाँ|हां|હા)$/i
const NO = /^(n|no|false|0|नहीं|ના)$/i

/** Whether a price has its GST in it, by what a file says of it: "Inclusive", "Without tax", "Yes". */
export function isWithTax(said: string): boolean | null {
  const text = said.trim()
  if (NO.test(text) || /\+(?! *cess)|\b(excl|without|before|extra)/i.test(text)) return false
  return YES.test(text) || /\b(incl|with\b|after\b)/i.test(text) ? true : null
}

const isOfTax = (heading: string): boolean => /\b(gst|tax(es)?)\b/i.test(heading)

/** "With tax" and "Without tax" below a heading such as "Tax type", or "Yes" below "Tax included". */
export function saysWithTax(heading: string, cells: readonly string[]): boolean {
  const said = cells.filter((cell) => cell.trim() !== '')
  return (
    isOfTax(heading) &&
    !isCostHeading(heading) &&
    said.length > 0 &&
    said.every(
      (cell) =>
        isWithTax(cell) !== null &&
        // A column of "0" is of rates.
        (isWithTax(heading) === true || /[a-z]{4}/i.test(cell)),
    )
  )
}

/**
 * What the price of a new item means, by what its file says and what is usual. Where no GST is charged, it is what
 * customers pay, and nobody has said that tax comes on top: the shop is asked on the day on which it begins to.
 */
export const taxInPrice = (
  said: boolean | null,
  { usual, isTaxed }: { usual: boolean; isTaxed: boolean },
): boolean | null => (isTaxed ? (said ?? usual) : said || null)

/** What a customer pays where GST comes on top. */
export const withGst = (pricePaise: number, rateBps: number | null): number =>
  Math.round((pricePaise * (10_000 + (rateBps ?? 0))) / 10_000)

interface Priced {
  pricePaise: number
  rateBps: number | null
  mrpPaise: number | null
}

/**
 * Nobody may ask for more than the MRP: a price that GST would lift above it has its GST in it, whatever a file
 * leaves unsaid. A paisa is what rounding adds to a price without it. One above it already is that of a whole box.
 */
export const passesMrp = ({ pricePaise, rateBps, mrpPaise }: Priced): boolean =>
  mrpPaise !== null && pricePaise <= mrpPaise && withGst(pricePaise, rateBps) > mrpPaise + 1

/**
 * A list has all of its prices in one way: where some can be no other, GST is in those well below their MRP, too. A few
 * may stand beside an MRP of last year.
 */
export function somePassMrp(prices: readonly Priced[]): boolean {
  const told = prices.filter(({ mrpPaise }) => mrpPaise !== null)
  return told.filter(passesMrp).length * 10 > told.length
}

export const isMrpHeading = (heading: string): boolean => /\bmrp\b/.test(plainHeading(heading))

/** "Price (incl. GST)" says it of all its prices; a maximum retail price has all taxes in it by law, and a basic one none. */
export function isHeadedWithTax(priceHeading: string): boolean | null {
  if (isMrpHeading(priceHeading)) return true
  if (/\bbasic\b/i.test(priceHeading)) return false
  // "Rate Incl." leaves the tax unsaid.
  const isSaid = isOfTax(priceHeading) || /\b(incl|excl)(usive)?\W*$/i.test(priceHeading)
  return isSaid ? isWithTax(priceHeading) : null
}

/** The same of each row under the headings; null where the file does not say. */
export function pricesWithTax(
  [heading = [], ...rows]: readonly (readonly string[])[],
  { price }: ColumnMap<ItemColumn>,
): (boolean | null)[] {
  const all = price === undefined ? null : isHeadedWithTax(heading[price] ?? '')
  const at = heading.findIndex(
    (cell, column) =>
      column !== price &&
      ((isOfTax(cell) && isWithTax(cell) !== null) ||
        saysWithTax(
          cell,
          rows.map((row) => row[column] ?? ''),
        )),
  )
  return rows.map((row) => isWithTax(row[at] ?? '') ?? all)
}

/**
 * What the rows under the headings say of prices and MRPs.
 * @param usualBps of rows that name no rate
 */
export function pricesBesideMrp(
  [heading = [], ...rows]: readonly (readonly string[])[],
  { price, gst }: ColumnMap<ItemColumn>,
  usualBps: number | null,
): Priced[] {
  const mrp = heading.findIndex((cell) => isMrpHeading(cell) && !/disc|%/i.test(cell))
  const paiseIn = (row: readonly string[], at = -1) =>
    importPricePaise(withoutUnit(row[at] ?? '')) ?? 0
  return rows.map((row) => ({
    pricePaise: paiseIn(row, price),
    rateBps: importGstBps(plainRate(row[gst ?? -1] ?? '')) ?? usualBps,
    mrpPaise: paiseIn(row, mrp) || null,
  }))
}
