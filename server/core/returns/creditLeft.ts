import { addDays } from '#/billing/lawDays'
import type { Shop } from '../../frame/shop'
import { type Days, FIRST_DAY } from '../books/voucher'
import { type Figures, figuresBy, WITH_GST } from '../figures/figures'
import { daysOfPeriod, periodOfMonth } from './periods'
import { reversedIn } from './reversals'
import { type Heads, NOTHING, setOff } from './setOff'

export const added = (a: Heads, b: Heads): Heads => ({
  igst: a.igst + b.igst,
  cgst: a.cgst + b.cgst,
  sgst: a.sgst + b.sgst,
  cess: a.cess + b.cess,
})

export const sumOf = ({ igst, cgst, sgst, cess }: Heads): number => igst + cgst + sgst + cess

const headsOf = (taxes: Figures['gst'] | Figures['inputGst']): Heads => ({
  igst: taxes.igstPaise,
  cgst: taxes.cgstPaise,
  sgst: taxes.sgstPaise,
  cess: 'cessPaise' in taxes ? taxes.cessPaise : 0,
})

/** What a period's sales owe, and the credit that its purchases bring. */
export const taxOf = ({ gst, inputGst }: Pick<Figures, 'gst' | 'inputGst'>) => ({
  owed: headsOf(gst),
  credit: headsOf(inputGst),
})

/** Credit on goods that were lost goes back: less than nothing. */
export function paidBack(shop: Shop, days: Days): Heads {
  const { IGST, CGST, SGST } = reversedIn(shop, days)
  return { ...NOTHING, igst: 0 - IGST, cgst: 0 - CGST, sgst: 0 - SGST }
}

/**
 * The credit that the months before a day have left, as far as the books go back: goods are bought before they
 * are sold, and what is not used in one month pays for the next.
 */
export function creditLeft(shop: Shop, day: string): Heads {
  const months = figuresBy(
    shop,
    { from: FIRST_DAY, to: addDays(day, -1) ?? day },
    'month',
    WITH_GST,
  )
  let left = NOTHING
  for (const [month, figures] of [...months].toSorted(([a], [b]) => (a < b ? -1 : 1))) {
    const { owed, credit } = taxOf(figures)
    const back = paidBack(shop, daysOfPeriod(periodOfMonth(month, false)))
    left = setOff(owed, added(added(credit, back), left)).left
  }
  return left
}
