import { usePeriod as useAnyPeriod } from '#/books/reports/parts/usePeriod'

/** The period of a desk's list: it begins with this month. */
export const usePeriod = () => useAnyPeriod('month', ['month', 'lastMonth', 'last30', 'custom'])
