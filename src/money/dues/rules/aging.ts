import { trk } from '#/i18n/tr'

/** How long money has been owed. The labels are shown through `tr`. */
export const AGING_BUCKETS = [
  { key: 'current', label: trk('bill|Not due yet'), overdue: false },
  { key: 'days1To30', label: trk('1–30 days'), overdue: true },
  { key: 'days31To60', label: trk('31–60 days'), overdue: true },
  { key: 'days61To90', label: trk('61–90 days'), overdue: true },
  { key: 'days90Plus', label: trk('Over 90 days'), overdue: true },
] as const

export type AgingBucket = (typeof AGING_BUCKETS)[number]['key']

/** A figure for the period asked for, and for the one before it. */
export interface PeriodPair {
  currentPaise: number
  priorPaise: number
}

/** The change in whole percent; null when there was nothing before. */
export const deltaPct = ({ currentPaise, priorPaise }: PeriodPair): number | null =>
  priorPaise === 0 ? null : Math.round(((currentPaise - priorPaise) / Math.abs(priorPaise)) * 100)
