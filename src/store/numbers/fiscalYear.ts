import { yearName } from '#/billing/lawDays'
import { yearOf } from '#/net/country'

/** The home country's fiscal year of a time, as in "2025-26". */
export const fiscalYearOf = (time: number = Date.now()): string => yearName(yearOf(time))
