/*
 * Prices a late return: a fee for each day up to a cap, plus yearly interest on the tax due in
 * cash. lateFeeOf counts the late days once and uses them for both parts, with rate and cap chosen
 * by form, nil return and turnover. Only salesOfYearBefore reads the shop; the rest works on what
 * it is handed, in paise.
 */
import type { LateFeeAnswer } from '#/tax/compliance/client'
import { daysBetween, fyStartYear } from '#/billing/lawDays'
import { timesOver } from '#/billing/rounding'
import type { Shop } from '../../frame/shop'
import { turnoverOf } from '../figures/passedOn'
import type { ReturnForm } from './dueDays'

const CRORE_PAISE = 1_000_000_000
const INTEREST_BPS = 1800

interface Late {
  form: ReturnForm
  dueDay: string
  filedOn: string
  /** What has to be paid with money, not with credit. */
  cashTaxPaise: number
  /** Nothing was sold, and nothing is owed. */
  isNil: boolean
  /** Of the year before. */
  turnoverPaise: number
}

interface Fee {
  perDayPaise: number
  mostPaise: number
  citation: string
}

/** Both halves together, the centre's and the state's. */
function feeOf({ form, isNil, turnoverPaise }: Late): Fee {
  switch (form) {
    case 'GSTR1':
    case 'GSTR3B':
      return {
        perDayPaise: isNil ? 20_00 : 50_00,
        mostPaise: isNil
          ? 500_00
          : turnoverPaise <= 1.5 * CRORE_PAISE
            ? 2000_00
            : turnoverPaise <= 5 * CRORE_PAISE
              ? 5000_00
              : 10_000_00,
        citation: 'CGST Act s.47(1); Notifications 19/2021 and 20/2021',
      }
    case 'GSTR4':
      return {
        perDayPaise: isNil ? 20_00 : 50_00,
        mostPaise: isNil ? 500_00 : 2000_00,
        citation: 'CGST Act s.47(1); Notification 21/2021',
      }
    case 'GSTR9': {
      // The cap is a share of turnover here, 4 in 10,000, or 50 above 20 crore rupees. At 10 crore
      // that is 40,000 rupees, reached after 400 days at 100 a day.
      const isLarge = turnoverPaise > 20 * CRORE_PAISE
      return {
        perDayPaise: isLarge ? 200_00 : turnoverPaise > 5 * CRORE_PAISE ? 100_00 : 50_00,
        mostPaise: timesOver(turnoverPaise, isLarge ? 50 : 4, 10_000),
        citation: 'CGST Act s.47(2); Notification 7/2023',
      }
    }
    case 'CMP08':
      return { perDayPaise: 0, mostPaise: 0, citation: 'CMP-08 has no late fee' }
  }
}

const hasInterest = (form: ReturnForm): boolean => form === 'GSTR3B' || form === 'CMP08'

/** By which the law limits a fee. */
export function salesOfYearBefore(shop: Shop, day: string): number {
  const year = fyStartYear(day) ?? 0
  return turnoverOf(shop, { from: `${year - 1}-04-01`, to: `${year}-03-31` })
}

/**
 * On 100,000 paise, 10 days come to 100,000 × 18,000 / 3,650,000, about 493 paise.
 */
export const interestOn = (taxPaise: number, days: number): number =>
  timesOver(taxPaise, INTEREST_BPS * Math.max(0, days), 10_000 * 365)

/** What it costs to file a return on a day. */
export function lateFeeOf(late: Late): Omit<LateFeeAnswer, 'alreadyFiled'> {
  const { form, dueDay, filedOn, cashTaxPaise } = late
  const daysLate = Math.max(0, daysBetween(dueDay, filedOn) ?? 0)
  const { perDayPaise, mostPaise, citation } = feeOf(late)
  // A nil GSTR3B 30 days late would cost 600 rupees, so the cap of 500 applies.
  const feePaise = Math.min(daysLate * perDayPaise, mostPaise)
  // With no cash tax the interest part shows 0 days, even when the fee part counts some.
  const days = hasInterest(form) && cashTaxPaise > 0 ? daysLate : 0
  const interestPaise = interestOn(cashTaxPaise, days)
  return {
    dueDate: dueDay,
    lateFee: { daysLate, totalPaise: feePaise, citation },
    interest: { days, cashTaxPaise, interestPaise, citation: 'CGST Act s.50(1); Rule 88B' },
    totalPaise: feePaise + interestPaise,
  }
}
