/*
 * Finds the first reason why a lorry receipt draft cannot be saved and gives it as a translated
 * title and text. The checks run in a fixed order: parties, places and goods, money, measures,
 * invoice details, then the day and the numbers. Inside a check the conditions are chained with
 * `??`, so the earliest failing one wins and null means the check has passed. Optional fields pass
 * while they are blank, because the small helpers look only at text that was filled in.
 */
import { tr, trf } from '#/i18n/tr'
import { daysBetween } from '#/trade/rules/daysBetween'
import { DAY_WINDOW } from '#/trade/rules/dayProblems'
import { ewayNoProblem, vehicleNoProblem } from '#/trade/rules/numberProblems'
import { amountOf } from '#/billing/amountOf'
import { hsnOk, pinOk } from './eway'
import { CHARGE_KEYS } from './lorryReceipt'
import { advanceOf, chargesOf, freightOf, type LrDraft } from './lrDraft'
import { lrMoneyProblem } from './lrMoney'
import { CHARGE_WORDS } from './lrWords'

/** Translated, as it is shown. */
interface Problem {
  title: string
  text: string
}

/**
 * A check that does not depend on the day simply leaves out the second parameter.
 */
type Check = (draft: LrDraft, today: string) => Problem | null

const isBlank = (text: string): boolean => text.trim() === ''
/**
 * Blank text passes here; a field that must be filled needs its own test, as the rate has in
 * `money`.
 */
const isNoAmount = (text: string): boolean => !isBlank(text) && amountOf(text) === null
/**
 * The test gets the trimmed text, so ' 123456789012 ' still counts as 12 digits.
 */
const isBad = (text: string, isGood: (text: string) => boolean): boolean =>
  !isBlank(text) && !isGood(text.trim())

/**
 * Both texts are worked out before the call, even when nothing fails, which is why callers with a
 * nullable problem write `?? ''`.
 */
const when = (fails: boolean, title: string, text: string): Problem | null =>
  fails ? { title, text } : null

const parties: Check = ({ consignor, consignee }) =>
  when(!consignor, tr('Choose the consignor'), tr('Who sends the goods?')) ??
  when(!consignee, tr('Choose the consignee'), tr('Who receives the goods?'))

const goods: Check = ({ fromPlace, toPlace, goodsDescription }) =>
  when(
    isBlank(fromPlace) || isBlank(toPlace),
    tr('Say where from and where to'),
    tr('Write the place the goods leave from and the place they go to.'),
  ) ??
  when(
    isBlank(goodsDescription),
    tr('Say what is carried'),
    tr('Write the goods, e.g. 40 bags cement.'),
  )

/**
 * Works out all the money facts first, then reports them in the order the form can be put right:
 * rate, freight, charges, advance, and the sum at the end.
 */
function money(draft: LrDraft): Problem | null {
  const { rateBasis, charges, paymentBasis, paidAtBookingMode, advance } = draft
  const freight = freightOf(draft)
  const charge = CHARGE_KEYS.find((key) => isNoAmount(charges[key]))
  const isPaid = paymentBasis === 'PAID'
  // The sum can be judged only once the freight is known. It is worked out before the single
  // amounts are checked but reported after them, so an unreadable charge is named before a
  // complaint about the total. A blank payment mode is left out rather than passed on as an empty
  // text.
  const together =
    freight.paise === null
      ? null
      : lrMoneyProblem({
          ...chargesOf(draft),
          freightPaise: freight.paise,
          paymentBasis,
          advancePaise: advanceOf(draft),
          ...(paidAtBookingMode && { paidAtBookingMode }),
        })
  // Once a rate basis is chosen, `!amountOf` turns down a numeric 0 as well as null. An unreadable
  // advance is overlooked on a PAID receipt. The last condition catches a freight that has neither
  // an amount nor a problem text of its own.
  return (
    when(
      rateBasis !== '' && !amountOf(draft.rate),
      tr('Check the rate'),
      tr('Type the rate in rupees, like 2.50'),
    ) ??
    when(freight.problem !== null, tr('Check the freight'), tr(freight.problem ?? '')) ??
    (charge
      ? { title: tr(CHARGE_WORDS[charge]), text: tr('Type the amount in rupees, like 500') }
      : null) ??
    when(
      !isPaid && isNoAmount(advance),
      tr('Advance paid at booking'),
      tr('Type the advance in rupees, like 5000'),
    ) ??
    when(together !== null, tr('Check the freight'), tr(together ?? '')) ??
    when(
      freight.paise === null,
      tr('Check the freight'),
      tr('Write a rupee amount like 12000 or 12000.50.'),
    )
  )
}

/**
 * Weight takes up to 9 digits and 3 decimals: '2000.5' passes, while '1,000' and '.5' do not. The
 * payment mode is the one field here that can fail for being blank, and then only on a PAID
 * receipt.
 */
const measures: Check = (draft) =>
  when(
    isNoAmount(draft.declaredValue),
    tr('Check the value of the goods'),
    tr('Write a rupee amount like 250000 or 250000.50.'),
  ) ??
  when(
    isBad(draft.packages, (text) => /^\d{1,7}$/.test(text)),
    tr('Check the packages'),
    tr('Write the number of packages as a whole number.'),
  ) ??
  when(
    isBad(draft.weightKg, (text) => /^\d{1,9}(\.\d{1,3})?$/.test(text)),
    tr('Check the weight'),
    tr('Write the weight in kg, like 2000 or 2000.5.'),
  ) ??
  when(
    isBad(draft.ewayBillNo, (text) => /^\d{12}$/.test(text)),
    tr('Check the e-way bill no.'),
    tr('An e-way bill number is 12 digits.'),
  ) ??
  when(
    draft.paymentBasis === 'PAID' && !draft.paidAtBookingMode,
    tr('How was the freight paid?'),
    tr('Say how the freight was paid at booking.'),
  )

/**
 * The two dates are compared as text, which gives the right order only while both are written year
 * first in the same form. The same day passes.
 */
const partA: Check = (draft) =>
  when(
    isNoAmount(draft.consignorInvoiceValue),
    tr("Check the value on the consignor's invoice"),
    tr('Write a rupee amount like 250000 or 250000.50.'),
  ) ??
  when(isBad(draft.goodsHsn, hsnOk), tr('Check the HSN'), tr('An HSN is 4 to 8 digits')) ??
  when(
    isBad(draft.fromPin, pinOk) || isBad(draft.toPin, pinOk),
    tr('Check the pin codes'),
    tr('A pin code is 6 digits'),
  ) ??
  when(
    draft.consignorInvoiceDate > draft.lrDate,
    tr("Check the consignor's invoice date"),
    tr('The invoice cannot be dated after the LR'),
  )

/**
 * After an optional plus come a digit and 5 to 14 more digits, spaces or hyphens, so '+91 98000
 * 00000' fits with 14 characters after the plus.
 */
const PHONE = /^\+?\d[\d -]{5,14}$/

/**
 * A date that cannot be counted gives null and fails like one too far off, in the past or in the
 * future. The vehicle number's problem hides that of the e-way bill until it is put right.
 */
const dayAndNumbers: Check = ({ lrDate, vehicleNo, ewayBillNo, driverPhone }, today) => {
  const days = daysBetween(today, lrDate)
  const number = vehicleNoProblem(vehicleNo) ?? ewayNoProblem(ewayBillNo)
  return (
    when(
      days === null || Math.abs(days) > DAY_WINDOW,
      tr('Check the LR date'),
      trf('{0} is more than a year from today - check the year', tr('The LR date')),
    ) ??
    when(number !== null, tr('Check the vehicle and e-way bill numbers'), tr(number ?? '')) ??
    when(
      isBad(driverPhone, (text) => PHONE.test(text)),
      tr("Check the driver's phone"),
      tr('Write a phone number, like 9800000000.'),
    )
  )
}

/** The first thing that keeps the form from being saved. */
export function lrProblem(draft: LrDraft, today: string): Problem | null {
  for (const check of [parties, goods, money, measures, partA, dayAndNumbers]) {
    const problem = check(draft, today)
    if (problem) return problem
  }
  return null
}
