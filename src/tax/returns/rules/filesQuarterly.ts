import { type FilingFrequency, fyPeriodCount, periodOfMonth, recentPeriods } from './returnPeriods'

export interface FilesBy {
  gstFilingFrequency?: string | null | undefined
  /** How often it filed before, the earliest first, each with its last day: that of a quarter. */
  formerFrequencies?: readonly { frequency: FilingFrequency; until: string }[] | null | undefined
}

/** Whether a month "2026-05" is filed with its quarter: what was filed by the month stays so. */
export const filesQuarterly = (
  { gstFilingFrequency, formerFrequencies }: FilesBy,
  month: string,
): boolean =>
  (formerFrequencies?.find(({ until }) => `${month}-01` <= until)?.frequency ??
    gstFilingFrequency) === 'QUARTERLY'

const MOST_MONTHS = 18

/** The periods that a shop files, the newest first. The first one is still running. */
export function filedPeriods(shop: FilesBy, now = new Date()): string[] {
  const frequency = shop.gstFilingFrequency === 'QUARTERLY' ? 'QUARTERLY' : 'MONTHLY'
  const periods = recentPeriods('MONTHLY', now, MOST_MONTHS).map((key) => {
    const month = `${key.slice(2)}-${key.slice(0, 2)}`
    return periodOfMonth(month, filesQuarterly(shop, month))
  })
  return [...new Set(periods)].slice(0, fyPeriodCount(frequency, now))
}
