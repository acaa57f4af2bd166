/*
 * Adds up the lines of many bills into one row per item and unit. Each quantity is read from text
 * into whole thousandths, summed as an integer so that no decimal fraction drifts, and written
 * back as text at the end.
 */
import { millisToQtyString } from '#/billing/units'

const QUANTITY = /^(-?)(\d{1,12})(?:\.(\d{1,3}))?$/

/** Whole thousandths, or null for what is no plain quantity. */
export function toMilli(text: string | null | undefined): number | null {
  const [, sign, whole, rest = ''] = QUANTITY.exec((text ?? '').trim()) ?? []
  if (whole === undefined) return null
  // The fraction is filled up to three digits: 1.5 is 1000 + 500, and 1.05 is 1000 + 50.
  const milli = Number(whole) * 1000 + Number(rest.padEnd(3, '0'))
  return sign && milli ? -milli : milli
}

export const fromMilli = (milli: number): string =>
  `${milli < 0 ? '-' : ''}${millisToQtyString(Math.abs(milli))}`

interface BoughtLine {
  productId: string | null
  name: string | null
  quantity: string
  unit: string | null
  isCharge: boolean
}

export interface BoughtBill {
  /** "2026-12-23", or empty. */
  date: string
  lines: readonly BoughtLine[]
}

export interface BoughtItem {
  key: string
  name: string
  unit: string | null
  quantity: string
  bills: number
  lastBought: string
}

interface Sum {
  name: string
  unit: string | null
  milli: number
  /**
   * Positions of the bills in the input, so an item on two lines of one bill counts as one bill.
   */
  bills: Set<number>
  last: string
}

/**
 * What somebody has bought, the latest first. Boxes and pieces of one item are two rows: added up, two
 * boxes and five pieces would read seven boxes.
 */
export function itemsBought(bills: readonly BoughtBill[]): BoughtItem[] {
  const sums = new Map<string, Sum>()
  for (const [at, { date, lines }] of bills.entries()) {
    for (const { productId, quantity, unit, isCharge, ...line } of lines) {
      const name = (line.name ?? '').trim()
      const milli = toMilli(quantity)
      // A line without a product id goes by its lower-cased name, which puts "Sugar " and "sugar"
      // in one row.
      const item = productId || name.toLowerCase()
      if (isCharge || milli === null || !item) continue
      const key = unit ? `${item} ${unit}` : item
      const sum = sums.get(key) ?? {
        name: name || item,
        unit,
        milli: 0,
        bills: new Set(),
        last: '',
      }
      sums.set(key, sum)
      sum.milli += milli
      sum.bills.add(at)
      // Days written year first compare rightly as text. An empty date is greater than no other,
      // so an undated bill adds its quantity but changes neither name nor day.
      if (date > sum.last) {
        sum.last = date
        sum.name = name || sum.name
      }
    }
  }
  // Rows without a day come last, as empty text sorts below a date; equal days go by name.
  return [...sums]
    .map(([key, sum]) => ({
      key,
      name: sum.name,
      unit: sum.unit,
      quantity: fromMilli(sum.milli),
      bills: sum.bills.size,
      lastBought: sum.last,
    }))
    .sort((a, b) =>
      a.lastBought === b.lastBought
        ? a.name.localeCompare(b.name)
        : a.lastBought < b.lastBought
          ? 1
          : -1,
    )
}
