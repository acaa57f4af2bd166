import { usePeriod as useAnyPeriod } from '#/books/reports/parts/usePeriod'
import { DatePick } from './DatePick'

/**
 * The period of a desk's list: what to send, the `key` for the question, and the `picker` to show. It begins
 * with this month.
 */
export const usePeriod = () =>
  useAnyPeriod('month', ['month', 'lastMonth', 'last30', 'custom'], DatePick)
