/*
 * Refuses discounts and free quantities that can't be read, and discounts larger than what they
 * are taken from. The rows are checked in order, then the discount on the whole bill, so a fault
 * in a line is told first.
 */
import { percentToBps } from '#/billing/typedFields'
import { qtyToMillis, rupeesToPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { pricingOf } from '#/store/writes/priceDraft'
import { nameOf } from '../draft/billRow'
import { percentOff, rupeesOff } from '../estimate/billLine'
import { billDiscountTooBig, lineDiscountTooBig } from '../rules/discountLimits'
import type { BillCheck } from './BillCheck'

/**
 * Blank means nothing is free. Otherwise plain digits with at most three decimals: "1.125" passes,
 * while "1.1250", ".5" and "-1" don't.
 */
const isFree = (text: string): boolean =>
  text.trim() === '' || /^\d+(\.\d{1,3})?$/.test(text.trim())

export const discountProblem: BillCheck = ({ draft, bill }) => {
  for (const [i, row] of draft.rows.entries()) {
    const line = bill.lines[i]
    const name = `"${nameOf(row)}"`
    if (percentOff(row) === null || rupeesOff(row) === null) {
      return trf('Check the discount on {0}', name)
    }
    if (!isFree(row.free)) return trf('Check the free quantity of {0}', name)
    if (line && (line.discountBps || line.discountPaise) && qtyToMillis(line.qty) !== null) {
      if (lineDiscountTooBig(pricingOf(line, bill.modes.billOfSupply, bill.day))) {
        return trf('The discount on {0} is more than its price.', name)
      }
    }
  }
  const bps = draft.billPct === '' ? 0 : percentToBps(draft.billPct)
  const paise = draft.billOff === '' ? 0 : rupeesToPaise(draft.billOff)
  if (bps === null || paise === null) return tr('Check the discount on the whole bill.')
  // Lines without amounts count as 0 here. With one soap at ₹100.00, ₹100.01 off the bill is
  // refused.
  const basePaise = bill.views.reduce((all, { amounts }) => all + (amounts?.netPaise ?? 0), 0)
  return billDiscountTooBig(basePaise, bps, paise)
    ? tr('The discount on the whole bill is more than the bill.')
    : null
}
