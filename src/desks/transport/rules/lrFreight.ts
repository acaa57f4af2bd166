/*
 * Works out the freight and the totals from values that the boxes have read, finds what
 * contradicts in them, and builds the body to send. All of these share one way to get the freight
 * and to drop an advance from a paid receipt, so the sums that are checked and sent agree. lrBody
 * checks nothing itself: a freight that cannot be worked out goes as 0, so lrProblem belongs
 * before it.
 */
import { tr, trf } from '#/i18n/tr'
import { daysBetween } from '#/trade/rules/daysBetween'
import { DAY_WINDOW } from '#/trade/rules/dayProblems'
import { ewayNoProblem, vehicleNoProblem } from '#/trade/rules/numberProblems'
import { rateFreightPaise } from './freight'
import type { FreightPayers } from './freightPayers'
import type { LorryReceiptBody } from './lorryReceipt'
import type { LrValues } from './lrBoxes'
import { lrMoneyProblem, lrTotals } from './lrMoney'

/** What the form can tell of the freight while it is typed. */
export function freightOf(values: LrValues): { paise?: number | null; problem?: string } {
  const { rateBasis: basis, ratePaise, freightPaise } = values
  if (!basis) return { paise: freightPaise }
  // A rate that is missing or 0 gives an empty answer, with neither a sum nor a problem.
  return ratePaise ? rateFreightPaise({ ...values, basis }) : {}
}

/** Nothing that is paid in full has an advance, whatever was typed before. */
const amountsOf = (values: LrValues) => ({
  ...values,
  advancePaise: values.paymentBasis === 'PAID' ? null : values.advancePaise,
})

export function totalsOf(values: LrValues): ReturnType<typeof lrTotals> | null {
  const { paise } = freightOf(values)
  // The loose comparison catches null and undefined, as the freight can be either, and lets 0
  // through.
  return paise == null ? null : lrTotals({ ...amountsOf(values), freightPaise: paise })
}

/** What does not hold together, of boxes that can all be read. */
export function lrProblem(values: LrValues, today: string): string | null {
  const { lrDate, paymentBasis, paidAtBookingMode, consignorInvoiceDate, ...lr } = values
  const { paise, problem } = freightOf(values)
  // Checks run in order and the first trouble is the one returned, so a problem with the rate
  // hides the later ones.
  if (problem) return tr(problem)
  // An unknown freight counts as 0 here, so an advance without any charges beside it is refused as
  // too large.
  const money = lrMoneyProblem({
    ...amountsOf(values),
    freightPaise: paise ?? 0,
    paymentBasis,
    paidAtBookingMode: paidAtBookingMode || undefined,
  })
  if (money) return tr(money)
  if (paymentBasis === 'PAID' && !paidAtBookingMode) {
    return tr('Say how the freight was paid at booking.')
  }
  // Both are "YYYY-MM-DD", so comparing them as text compares the days.
  if (lrDate && consignorInvoiceDate && consignorInvoiceDate > lrDate) {
    return tr('The invoice cannot be dated after the LR')
  }
  // Infinity stands in when the days cannot be counted, which refuses such a date as well.
  // Math.abs covers both past and future.
  if (Math.abs(daysBetween(today, lrDate ?? '') ?? Infinity) > DAY_WINDOW) {
    return trf('{0} is more than a year from today - check the year', tr('The LR date'))
  }
  const number = vehicleNoProblem(lr.vehicleNo) ?? ewayNoProblem(lr.ewayBillNo)
  return number && tr(number)
}

/** The whole receipt, also of a change: what it leaves out is emptied. */
export function lrBody(values: LrValues, payers: FreightPayers): LorryReceiptBody {
  const { paymentBasis, paidAtBookingMode, packages, packageUnit } = values
  const amounts = amountsOf(values)
  // An advance typed before PAID was chosen is already null in amounts, but PAID alone is enough
  // to send the mode.
  const isPaidNow = paymentBasis === 'PAID' || amounts.advancePaise !== null
  const whole = {
    ...amounts,
    freightPaise: freightOf(values).paise ?? 0,
    ...payers,
    packageUnit: packages === null ? null : packageUnit,
    paidAtBookingMode: isPaidNow ? paidAtBookingMode : null,
  }
  // A 0 is kept. The cast is not checked, so the required fields depend on the boxes having been
  // filled.
  return Object.fromEntries(
    Object.entries(whole).filter(([, value]) => value !== null && value !== ''),
  ) as unknown as LorryReceiptBody
}
