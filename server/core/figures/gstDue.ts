import { filesQuarterly } from '#/tax/returns/rules/filesQuarterly'
import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'
import { type Business, businessOf, schemeOn } from '../business/business'
import { leftBefore } from '../returns/creditLeft'
import { added, sumOf, taxOfDays } from '../returns/monthTax'
import { movedTax, withMoved } from '../returns/moved'
import { daysOfPeriod, filedPeriodOf, periodOfMonth } from '../returns/periods'
import { reverseDue } from '../returns/reverseToPay'
import { type Heads, setOff } from '../returns/setOff'
import { paidForQuarter } from '../returns/taxPaidFor'
import { compositionHalfPaise, soldInScheme } from './composition'
import { type Figures, figuresOf } from './figures'
import { turnoverWarnings } from './turnover'

/** From Chhattisgarh southwards a quarter's return is due two days earlier than in the north. */
const isSouthern = (stateCode: string): boolean => stateCode >= '22' && stateCode <= '37'

function dayAfterMonths(day: string, months: number, dayOfMonth: number): string {
  const [year, month] = [Number(day.slice(0, 4)), Number(day.slice(5, 7))]
  return new Date(Date.UTC(year, month - 1 + months, dayOfMonth)).toISOString().slice(0, 10)
}

/** The return that a day's bills go into, and the last day for it. */
function returnOf(business: Business, day: string): { returnLabel: string; dueDate: string } {
  const monthsOfQuarter = 3 - ((Number(day.slice(5, 7)) - 1) % 3)
  const { registrationType, stateCode } = business
  if (registrationType === 'composition') {
    return { returnLabel: 'CMP-08', dueDate: dayAfterMonths(day, monthsOfQuarter, 18) }
  }
  const dueDate = filesQuarterly(business, day.slice(0, 7))
    ? dayAfterMonths(day, monthsOfQuarter, isSouthern(stateCode) ? 22 : 24)
    : dayAfterMonths(day, 1, 20)
  return { returnLabel: registrationType === 'unregistered' ? 'GST' : 'GSTR-3B', dueDate }
}

/** What the months before have left of their credit pays for this one, too. */
function payable(shop: Shop, business: Business, days: Days, figures: Figures): number {
  const moved = movedTax(shop)
  const before = leftBefore(shop, days.from, moved)
  const toPay = (tax: Heads) => sumOf(reverseDue(tax, before.reverse).reverse)
  const booked = taxOfDays(shop, days, figures)
  if (business.registrationType === 'composition') {
    return (
      2 * compositionHalfPaise(business, soldInScheme(shop, days).taxedPaise) +
      toPay(booked.reverseCharge)
    )
  }
  const { owed, credit, reverseCharge } = withMoved(moved, days, booked)
  const { cash } = setOff(owed, added(credit, before.credit))
  return sumOf(cash) + toPay(reverseCharge)
}

/** A shop that has changed since owes for some days what it was registered for then. */
const asItWas = (business: Business, { to }: Days): Business => ({
  ...business,
  registrationType: schemeOn(business, to).registrationType,
})

export function gstDue(shop: Shop, days: Days, figures: Figures, today: string) {
  const now = businessOf(shop)
  const business = asItWas(now, days)
  return {
    currentPaise: payable(shop, business, days, figures),
    ...returnOf(business, days.to),
    turnoverWarnings: turnoverWarnings(shop, today, now),
  }
}

/**
 * What the return that `gstDue` names comes to so far: it may be that of a quarter, and the days a week. Of a quarter, the
 * first two months are paid ahead.
 */
export function dueWithReturn(shop: Shop, days: Days): number {
  const business = asItWas(businessOf(shop), days)
  const month = days.to.slice(0, 7)
  const isInScheme = business.registrationType === 'composition'
  const period = isInScheme ? periodOfMonth(month, true) : filedPeriodOf(business, month)
  const own = daysOfPeriod(period)
  // Who sees a part of the sales would have the whole shop's payments taken off it.
  const paidPaise = isInScheme || shop.isLimited ? 0 : paidForQuarter(shop, period)
  return Math.max(0, payable(shop, business, own, figuresOf(shop, own)) - paidPaise)
}
