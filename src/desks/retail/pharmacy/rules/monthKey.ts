import { indiaDay } from '#/billing/indiaDay'

/** "2026-12", by the days of India. */
export const monthKey = (moment: number | Date = Date.now()): string => indiaDay(moment).slice(0, 7)
