import { istDate } from '../dates'

/** "Apr 2026" of "2026-04". */
export const fmtMonth = (month: string): string =>
  istDate(`${month}-01`, { month: 'short', year: 'numeric' })
