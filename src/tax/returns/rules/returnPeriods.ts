import { indiaDay } from '#/billing/indiaDay'
import { MONTHS_LONG } from '#/i18n/months'
import { getLang, tr } from '#/i18n/tr'

/** A return's period is a month ("042025") or a quarter of the financial year ("Q12025"). */

export type FilingFrequency = 'MONTHLY' | 'QUARTERLY'

/** April, July, October and January. */
const QUARTER_START_MONTHS = [4, 7, 10, 1] as const
const LEAST_PERIODS = 6

/** These states file a quarterly GSTR-3B by the 22nd, all others by the 24th. */
const DAY22_STATE_CODES: ReadonlySet<string> = new Set(
  '22 23 24 26 27 29 30 31 32 33 34 35 36 37'.split(' '),
)

interface Period {
  startMonth: number
  year: number
  months: 1 | 3
}

function readPeriod(key: string): Period | null {
  const month = /^(0[1-9]|1[0-2])(\d{4})$/.exec(key)
  if (month) return { startMonth: Number(month[1]), year: Number(month[2]), months: 1 }
  const quarter = /^Q([1-4])(\d{4})$/.exec(key)
  const startMonth = quarter && QUARTER_START_MONTHS[Number(quarter[1]) - 1]
  return startMonth ? { startMonth, year: Number(quarter[2]), months: 3 } : null
}

const nameOf = (month: number): string => tr(MONTHS_LONG[(month - 1) % 12] ?? '')

/** Only English months can be cut after three letters. */
const shortNameOf = (month: number): string =>
  getLang() === 'en' ? nameOf(month).slice(0, 3) : nameOf(month)

export function periodLabel(key: string): string {
  const period = readPeriod(key)
  if (!period) return key
  const { startMonth, year, months } = period
  if (months === 1) return `${nameOf(startMonth)} ${year}`
  return `${shortNameOf(startMonth)}-${shortNameOf(startMonth + 2)} ${year}`
}

/** The same of a day in the calendar of returns, whose own label is English; a year has no other one. */
export function periodOfEntry(entry: { key: string; periodLabel: string }): string {
  const key = entry.key.slice(entry.key.lastIndexOf('-') + 1)
  return readPeriod(key) ? periodLabel(key) : entry.periodLabel
}

export function dueDateFor(returnType: string, key: string, stateCode?: string | null) {
  const period = readPeriod(key)
  if (!period) return null
  const { startMonth, year, months } = period
  const quarterly3b = !stateCode || DAY22_STATE_CODES.has(stateCode) ? 22 : 24
  const day = returnType === 'GSTR1' ? (months === 1 ? 11 : 13) : months === 1 ? 20 : quarterly3b
  return new Date(Date.UTC(year, startMonth - 1 + months, day))
}

/** The server reads the first ten characters of each as a day in India. */
export function periodBounds(key: string): { from: string; to: string } | null {
  const period = readPeriod(key)
  if (!period) return null
  const { startMonth, year, months } = period
  return {
    from: new Date(Date.UTC(year, startMonth - 1, 1)).toISOString(),
    to: new Date(Date.UTC(year, startMonth - 1 + months, 1) - 1).toISOString(),
  }
}

/** Counted from the year 0, in India: at half past midnight it is another month there than in London. */
function monthsOf(now: Date): number {
  const [year = 0, month = 1] = indiaDay(now).split('-').map(Number)
  return year * 12 + month - 1
}

/** The periods of this financial year so far, and never fewer than six. */
export function fyPeriodCount(frequency: FilingFrequency, now = new Date()): number {
  const month = ((monthsOf(now) + 9) % 12) + 1
  return Math.max(LEAST_PERIODS, frequency === 'MONTHLY' ? month : Math.ceil(month / 3))
}

/** Newest first. The first one is still running. */
export function recentPeriods(
  frequency: FilingFrequency,
  now = new Date(),
  count = fyPeriodCount(frequency, now),
): string[] {
  const step = frequency === 'MONTHLY' ? 1 : 3
  return Array.from({ length: count }, (_, index) => {
    const months = monthsOf(now) - index * step
    const year = Math.floor(months / 12)
    const month = (months % 12) + 1
    return step === 1 ? `${String(month).padStart(2, '0')}${year}` : `Q${quarterOf(month)}${year}`
  })
}

/** April to June is the first. */
export const quarterOf = (month: number): number => Math.floor(((month + 8) % 12) / 3) + 1

/** The period that a month "2026-05" is filed in. */
export function periodOfMonth(month: string, isQuarterly: boolean): string {
  const [year = '', number = ''] = month.split('-')
  return isQuarterly ? `Q${quarterOf(Number(number))}${year}` : `${number}${year}`
}
