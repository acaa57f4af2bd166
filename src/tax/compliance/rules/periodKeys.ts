/*
 * Tells which kind of period a typed key names, leaving it to periodBounds whether a month or
 * quarter exists.
 */
import { periodBounds } from '#/tax/returns/rules/returnPeriods'

/**
 * Six digits are not enough: periodBounds has to know the month as well.
 */
export const isMonthKey = (key: string): boolean => /^\d{6}$/.test(key) && isReturnKey(key)
export const isQuarterKey = (key: string): boolean => key.startsWith('Q') && isReturnKey(key)
/**
 * Checks the form only, from FY2000 to FY2099, without asking periodBounds.
 */
export const isYearKey = (key: string): boolean => /^FY20\d{2}$/.test(key)
/** A month or a quarter. */
export const isReturnKey = (key: string): boolean => periodBounds(key) !== null
