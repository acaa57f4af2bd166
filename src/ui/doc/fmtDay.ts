import { istDate, type Moment } from '../dates'

/** 05 Apr 2026, on India's calendar; a dash where there is no such day. */
export const fmtDay = (day: Moment | null | undefined): string =>
  istDate(day || undefined, { day: '2-digit', month: 'short', year: 'numeric' })
