/*
 * Holds the remark that explains which goods a stock credit list takes to be left in stock.
 */
import { trk } from '#/i18n/tr'

export const STOCK_CREDIT_NOTES = {
  lastBought: trk('What was bought last is taken to be in stock still.'),
} as const
