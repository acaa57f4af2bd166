import { indiaDay } from '#/billing/indiaDay'
import { addDays, fyStartYear, yearName } from '#/billing/lawDays'
import type { CalendarEntry } from '#/tax/compliance/client'
import { periodLabel } from '#/tax/returns/rules/returnPeriods'
import type { Shop } from '../../frame/shop'
import { creditOn, sumsOf } from '../books/books'
import { ALL_DAYS } from '../books/voucher'
import { businessOf } from '../business/business'
import { jobWorkChallans } from '../jobwork/challans'
import { itc04Data } from '../jobwork/itc04'
import { deductedIn } from './deducted'
import { daysOfMonth, daysOfPeriod, periodOfMonth } from './periods'

/** From this turnover of the year before on, goods at job workers are told twice a year. */
const HALF_YEARLY_CRORE = 5

/** Nobody can say here that one was handed in, so that none is ever called late. */
const entry = (
  form: CalendarEntry['form'],
  key: string,
  label: string,
  dueDate: string,
): CalendarEntry => ({
  key: `${form}-${key}`,
  form,
  periodLabel: label,
  dueDate,
  filed: false,
  optional: false,
  overdue: false,
})

/** The quarter's last month has the longest time, for the year is closed with it. */
function dueOfQuarter(quarter: string, form: 'TDS_RETURN' | 'TCS_RETURN'): string {
  const { to } = daysOfPeriod(quarter)
  const next = (addDays(to, 1) ?? to).slice(0, 7)
  const month = to.endsWith('-03-31') ? `${to.slice(0, 4)}-05` : next
  return form === 'TCS_RETURN' ? `${month}-15` : daysOfMonth(month).to
}

const ofQuarters = (
  form: 'TDS_RETURN' | 'TCS_RETURN',
  months: readonly string[],
): CalendarEntry[] =>
  [...new Set(months.map((month) => periodOfMonth(month, true)))].map((quarter) =>
    entry(form, quarter, periodLabel(quarter), dueOfQuarter(quarter, form)),
  )

const monthsWithTcs = (shop: Shop): string[] =>
  sumsOf(shop, ALL_DAYS, 'month', ['invoice']).flatMap((sum) =>
    creditOn([sum], { account: 'tcs' }) > 0 ? sum.group : [],
  )

function jobWork(shop: Shop): CalendarEntry[] {
  const { registrationType, aatoCrore } = businessOf(shop)
  if (registrationType !== 'regular') return []
  if (!jobWorkChallans(shop).first({ direction: 'OUT', isCancelled: false })) return []
  const today = indiaDay(shop.db.now())
  const year = fyStartYear(today) ?? 0
  const parts = (aatoCrore ?? 0) > HALF_YEARLY_CRORE ? (['H1', 'H2'] as const) : (['YEAR'] as const)
  return [year - 1, year].flatMap((first) =>
    parts.flatMap((period) => {
      const fy = yearName(first)
      const { from, dueBy, ...tables } = itc04Data(shop, { fy, period })
      const rows = [
        tables.table4Sent,
        tables.table5aReceivedBack,
        tables.table5cSuppliedFromJobWorker,
        tables.notBackAtPeriodEnd,
      ]
      if (from > today || rows.every(({ length }) => length === 0)) return []
      return entry('ITC04', `${fy}-${period}`, period === 'YEAR' ? fy : `${fy} ${period}`, dueBy)
    }),
  )
}

/** What the tax offices have to be told beside the returns of GST: each day late of the first two costs ₹200. */
export const statementsDue = (shop: Shop): CalendarEntry[] => [
  ...ofQuarters(
    'TDS_RETURN',
    deductedIn(shop).flatMap(({ month, hasOwnForm }) => (hasOwnForm ? [] : month)),
  ),
  ...ofQuarters('TCS_RETURN', monthsWithTcs(shop)),
  ...jobWork(shop),
]
