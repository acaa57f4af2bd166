import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'
import { type Figures, figuresBy, WITH_GST } from '../figures/figures'
import type { Taxes } from './documents'
import { reversalsIn } from './reversals'
import { type Heads, NOTHING } from './setOff'

/** What some documents come to in a return: in months "2026-07", sums tell it without reading the documents. */
export interface MonthTax {
  /** On sales. */
  owed: Heads
  credit: Heads
  /** On what was bought, and owed by the shop itself. */
  reverseCharge: Heads
  /** What is sold without tax has to be told, too. */
  salesPaise: number
  billCount: number
}

export const NO_TAX: MonthTax = {
  owed: NOTHING,
  credit: NOTHING,
  reverseCharge: NOTHING,
  salesPaise: 0,
  billCount: 0,
}

export const added = (a: Heads, b: Heads, sign: 1 | -1 = 1): Heads => ({
  igst: a.igst + sign * b.igst,
  cgst: a.cgst + sign * b.cgst,
  sgst: a.sgst + sign * b.sgst,
  cess: a.cess + sign * b.cess,
})

export const sumOf = ({ igst, cgst, sgst, cess }: Heads): number => igst + cgst + sgst + cess

export const plus = (a: MonthTax, b: MonthTax, sign: 1 | -1 = 1): MonthTax => ({
  owed: added(a.owed, b.owed, sign),
  credit: added(a.credit, b.credit, sign),
  reverseCharge: added(a.reverseCharge, b.reverseCharge, sign),
  salesPaise: a.salesPaise + sign * b.salesPaise,
  billCount: a.billCount + sign * b.billCount,
})

/** A GSTR-1 tells what was sold, and a GSTR-3B what was bought as well. */
export type Side = 'sold' | 'bought'

export const partOf = (tax: MonthTax, side: Side): MonthTax =>
  side === 'sold'
    ? { ...tax, credit: NOTHING, reverseCharge: NOTHING }
    : { ...NO_TAX, credit: tax.credit, reverseCharge: tax.reverseCharge }

export const isNothing = ({ owed, credit, reverseCharge, ...rest }: MonthTax): boolean =>
  [owed, credit, reverseCharge, rest].every((sums) => Object.values(sums).every((sum) => sum === 0))

const headsOf = ({
  igstPaise,
  cgstPaise,
  sgstPaise,
  cessPaise = 0,
}: Figures['inputGst'] & Partial<Figures['gst']>): Heads => ({
  igst: igstPaise,
  cgst: cgstPaise,
  sgst: sgstPaise,
  cess: cessPaise,
})

const taxIn = ({ gst, inputGst, reverseCharge, netSalesPaise, billCount }: Figures): MonthTax => ({
  owed: headsOf(gst),
  credit: headsOf(inputGst),
  reverseCharge: headsOf(reverseCharge),
  salesPaise: netSalesPaise,
  billCount,
})

/** Each month of some days as the books have it now, whatever its return says. */
export function bookedTax(shop: Shop, days: Days): Map<string, MonthTax> {
  const months = new Map(
    [...figuresBy(shop, days, 'month', WITH_GST)].map(([month, figures]) => [
      month,
      taxIn(figures),
    ]),
  )
  for (const { day, taxes } of reversalsIn(shop, days)) {
    const month = day.slice(0, 7)
    months.set(month, plus(months.get(month) ?? NO_TAX, paidBack(taxes), -1))
  }
  return months
}

const paidBack = ({ IGST, CGST, SGST }: Taxes): MonthTax => ({
  ...NO_TAX,
  credit: { igst: IGST, cgst: CGST, sgst: SGST, cess: 0 },
})

/** The same for some days together. */
export const taxOfDays = (shop: Shop, days: Days, figures: Figures): MonthTax =>
  reversalsIn(shop, days).reduce((sum, { taxes }) => plus(sum, paidBack(taxes), -1), taxIn(figures))
