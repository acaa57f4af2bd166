import { indiaDay } from '#/billing/indiaDay'
import { MOST_MILLIS } from '#/billing/mostPaise'
import { qtyToMillis } from '#/billing/units'
import { trk } from '#/i18n/tr'
import { parseExpiry } from '#/sell/bill/rules/batchExpiry'
import type { OpeningStock } from '#/store/writes/items'

/** What is on the shelf, as typed. */
export interface StockText {
  openingQty: string
  openingDate: string
  batchNo: string
  mfgDate: string
  expDate: string
  reorderLevel: string
}

interface StockKind {
  isNew: boolean
  tracksBatches: boolean
  tracksSerials: boolean
  /** Keeps a lot or shade number, and no expiry date. */
  lotOnly: boolean
}

const isNothing = (text: string): boolean => /^(0+(\.0{1,3})?)?$/.test(text.trim())

const isQuantity = (text: string): boolean =>
  isNothing(text) || (qtyToMillis(text) ?? Infinity) <= MOST_MILLIS

/** A day that the calendar has: the server would refuse the 31st of June when it is too late. */
function isDay(text: string): boolean {
  const day = text.trim()
  if (day === '') return true
  if (!/^\d{4}-\d{2}-\d{2}$/.test(day)) return false
  const time = Date.parse(`${day}T00:00:00Z`)
  return !Number.isNaN(time) && new Date(time).toISOString().startsWith(day)
}

/** A pack has "09/27" on it, which means the last day of that month. */
function expiryDay(text: string): string {
  const time = parseExpiry(text)
  return time === null ? text.trim() : new Date(time).toISOString().slice(0, 10)
}

/** The server books no stock of nothing. */
const hasOpening = (text: StockText, { isNew, tracksSerials }: StockKind): boolean =>
  isNew && !tracksSerials && !isNothing(text.openingQty)

export function stockProblem(text: StockText, kind: StockKind): string | null {
  const opening = hasOpening(text, kind)
  const batch = opening && kind.tracksBatches
  const isReadable =
    isQuantity(text.reorderLevel) &&
    (!opening || (isQuantity(text.openingQty) && isDay(text.openingDate))) &&
    (!batch || (isDay(text.mfgDate) && (kind.lotOnly || isDay(expiryDay(text.expDate)))))
  if (!isReadable) {
    return trk('Quantities take up to 3 decimals (like 2.5), dates are YYYY-MM-DD.')
  }
  if (opening && text.openingDate.trim() > indiaDay(Date.now())) {
    return trk('That day is still to come. Choose today or an earlier one.')
  }
  const isWhole = text.batchNo.trim() !== '' && (kind.lotOnly || text.expDate.trim() !== '')
  return batch && !isWhole
    ? trk('Stock of a batch-tracked item needs its batch number and expiry date.')
    : null
}

/** What waits on the phone until the item is on the server; only what was typed. */
export function openingStockOf(stock: StockText, kind: StockKind): OpeningStock {
  const text = { ...stock, expDate: expiryDay(stock.expDate) }
  const typed = (key: keyof StockText): Partial<Record<keyof StockText, string>> => {
    const value = text[key].trim()
    return value ? { [key]: value } : {}
  }
  const opening = hasOpening(text, kind)
  const batch = opening && kind.tracksBatches
  return {
    ...(opening && { ...typed('openingQty'), openingDate: text.openingDate.trim() }),
    ...(batch && { ...typed('batchNo'), ...typed('mfgDate') }),
    ...(batch && !kind.lotOnly && typed('expDate')),
    ...typed('reorderLevel'),
  }
}
