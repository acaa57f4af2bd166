import { monthBefore } from '#/books/reports/rules/dayRange'
import type { BookRange } from '../client'

export const TALLY_PERIOD_IDS = [
  'month',
  'lastMonth',
  'quarter',
  'lastQuarter',
  'fy',
  'lastFy',
] as const

export type TallyPeriodId = (typeof TALLY_PERIOD_IDS)[number]
export type TallyPart = 'masters' | 'vouchers'

export interface TallyFile {
  part: TallyPart
  name: string
  range: BookRange
}

type Range = Required<BookRange>

const firstOf = (year: number, month: number): string =>
  `${year}-${String(month).padStart(2, '0')}-01`

export function tallyRange(id: TallyPeriodId, today: string): Range {
  const [year, month] = [Number(today.slice(0, 4)), Number(today.slice(5, 7))]
  const quarter = firstOf(year, month - ((month - 1) % 3))
  const fy = month >= 4 ? year : year - 1
  switch (id) {
    case 'month':
      return { from: firstOf(year, month), to: today }
    case 'lastMonth':
      return monthBefore(today)
    case 'quarter':
      return { from: quarter, to: today }
    case 'lastQuarter': {
      const lastMonth = monthBefore(quarter)
      const middle = monthBefore(lastMonth.from)
      return { from: monthBefore(middle.from).from, to: lastMonth.to }
    }
    case 'fy':
      return { from: firstOf(fy, 4), to: today }
    case 'lastFy':
      return { from: firstOf(fy - 1, 4), to: `${fy}-03-31` }
  }
}

/** The years before the last one, of those in which something was entered: who imports for the first time needs them. */
export function earlierYears(labels: readonly string[], today: string): Range[] {
  const { from: last } = tallyRange('lastFy', today)
  return labels
    .map((label) => Number(label.slice(0, 4)))
    .map((year) => ({ from: firstOf(year, 4), to: `${year + 1}-03-31` }))
    .filter(({ from }) => from < last)
}

const isInside = (inner: Range, outer: Range): boolean =>
  outer.from <= inner.from && inner.to <= outer.to

/**
 * The files to ask for, in the order in which they are imported. A range that lies inside another is left
 * out: its vouchers would reach the accountant twice.
 */
export function tallyPlan(
  parts: readonly TallyPart[],
  periods: readonly TallyPeriodId[],
  today: string,
  extra: readonly BookRange[] = [],
): TallyFile[] {
  const masters: TallyFile[] = parts.includes('masters')
    ? [{ part: 'masters', name: 'tally-masters.xml', range: {} }]
    : []
  if (!parts.includes('vouchers')) return masters
  const typed = extra.flatMap(({ from, to }) => (from && to && to >= from ? { from, to } : []))
  const ranges = [...periods.map((id) => tallyRange(id, today)), ...typed]
  const kept = ranges.filter((range, at) =>
    ranges.every(
      (other, otherAt) =>
        otherAt === at ||
        !isInside(range, other) ||
        // Of two that are the same, the first stays.
        (isInside(other, range) && at < otherAt),
    ),
  )
  return [
    ...masters,
    ...kept.map((range): TallyFile => ({
      part: 'vouchers',
      name: `tally-vouchers-${range.from}_to_${range.to}.xml`,
      range,
    })),
  ]
}

export const tallyBundleName = (plan: readonly TallyFile[], today: string): string =>
  plan.length === 1 && plan[0] ? plan[0].name : `tally-export-${today}.zip`
