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

/** The periods that a shop files, the newest first. The first one is still running. */
export function filedPeriods(shop: FilesBy, now = new Date()): string[] {
  const quarters = new Set(recentPeriods('QUARTERLY', now))
  const periods = recentPeriods('MONTHLY', now, quarters.size * 3).flatMap((key) => {
    const month = `${key.slice(2)}-${key.slice(0, 2)}`
    const isRecent = quarters.has(periodOfMonth(month, true))
    return isRecent ? periodOfMonth(month, filesQuarterly(shop, month)) : []
  })
  // In the year in which it changes to quarters, its months are still there.
  return [...new Set(periods)].slice(0, fyPeriodCount('MONTHLY', now))
}
