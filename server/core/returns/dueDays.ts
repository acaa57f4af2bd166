/*
 * Turns a form and the key of a period into its days, its label and the last day to file. Yearly
 * forms take an "FY" key and have fixed due days; the others get their bounds from the shared
 * period rules, and CMP08 alone has its due day worked out here.
 */
import { yearName } from '#/billing/lawDays'
import { dueDateFor, periodBounds, periodLabel } from '#/tax/returns/rules/returnPeriods'
import { refuse } from '../../frame/refusal'
import type { Days } from '../books/voucher'
import { daysOfYear } from '../books/years'

export type ReturnForm = 'GSTR1' | 'GSTR3B' | 'CMP08' | 'GSTR4' | 'GSTR9'

export const isPortalReturn = (form: ReturnForm): form is 'GSTR1' | 'GSTR3B' =>
  form === 'GSTR1' || form === 'GSTR3B'

export interface ReturnPeriod {
  days: Days
  label: string
  dueDay: string
}

const YEAR = /^FY(\d{4})$/

function yearPeriod(form: ReturnForm, first: number): ReturnPeriod {
  const year = yearName(first)
  return {
    days: daysOfYear(year)!,
    label: year,
    dueDay: form === 'GSTR4' ? `${first + 1}-06-30` : `${first + 1}-12-31`,
  }
}

/** A period that a form is filed for, "052026", "Q12026" or "FY2025", and the last day for it. */
export function returnPeriod(form: ReturnForm, key: string, stateCode: string): ReturnPeriod {
  const isYearly = form === 'GSTR4' || form === 'GSTR9'
  const year = YEAR.exec(key)?.[1]
  if (isYearly && year) return yearPeriod(form, Number(year))
  const bounds = isYearly ? null : periodBounds(key)
  // A yearly form without an "FY" key has no bounds and ends here, as does CMP08 with the key of a
  // month.
  if (!bounds || (form === 'CMP08' && !key.startsWith('Q'))) {
    return refuse(400, 'BAD_PERIOD', 'That is not a period of this return.')
  }
  const days = { from: bounds.from.slice(0, 10), to: bounds.to.slice(0, 10) }
  const due =
    form === 'CMP08'
      ? new Date(Date.UTC(Number(days.to.slice(0, 4)), Number(days.to.slice(5, 7)), 18))
      : dueDateFor(form, key, stateCode)!
  return { days, label: periodLabel(key), dueDay: due.toISOString().slice(0, 10) }
}
