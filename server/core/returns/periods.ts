import { indiaDay } from '../../../src/billing/indiaDay'
import { periodBounds, quarterOf } from '../../../src/tax/returns/rules/returnPeriods'
import { refuse } from '../../frame/refusal'
import type { Days } from '../books/voucher'

/** The days of a return's period such as "052026" or "Q12026". */
export function daysOfPeriod(period: string): Days {
  const bounds = periodBounds(period)
  if (!bounds) return refuse(400, 'BAD_PERIOD', 'That is not a return period.')
  return { from: bounds.from.slice(0, 10), to: bounds.to.slice(0, 10) }
}

/** The period that a month "2026-05" is filed in. */
export function periodOfMonth(month: string, isQuarterly: boolean): string {
  const [year = '', number = ''] = month.split('-')
  return isQuarterly ? `Q${quarterOf(Number(number))}${year}` : `${number}${year}`
}

export const isOver = (period: string, now: number): boolean =>
  daysOfPeriod(period).to < indiaDay(now)
