import { addDays } from '../../../src/billing/lawDays'
import type { Shop } from '../../frame/shop'
import { FIRST_DAY } from '../books/voucher'
import { type Figures, figuresBy, WITH_GST } from '../figures/figures'
import { daysOfPeriod, periodOfMonth } from './periods'
import { reversedIn } from './reversals'
import { type Heads, NOTHING, setOff } from './setOff'

export const added = (a: Heads, b: Heads): Heads => ({
  ...{ igst: a.igst + b.igst, cgst: a.cgst + b.cgst, sgst: a.sgst + b.sgst },
})

export const sumOf = ({ igst, cgst, sgst }: Heads): number => igst + cgst + sgst

const headsOf = ({ igstPaise, cgstPaise, sgstPaise }: Figures['inputGst']): Heads => ({
  ...{ igst: igstPaise, cgst: cgstPaise, sgst: sgstPaise },
})

/** What a period's sales owe, and the credit that its purchases bring. */
export const taxOf = ({ gst, inputGst }: Pick<Figures, 'gst' | 'inputGst'>) => ({
  ...{ owed: headsOf(gst), credit: headsOf(inputGst) },
})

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
    const lost = reversedIn(shop, daysOfPeriod(periodOfMonth(month, false)))
    const back = { igst: -lost.IGST, cgst: -lost.CGST, sgst: -lost.SGST }
    left = setOff(owed, added(added(credit, back), left)).left
  }
  return left
}
