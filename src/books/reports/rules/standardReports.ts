/*
 * Lists the standard reports as keys with labels. trk hands the label back in its source words, so
 * it still has to be translated when it is shown.
 */
import { trk } from '#/i18n/tr'

/** The reports of every shop, whatever its trade, in their order. */
export const STANDARD_REPORTS = [
  { key: 'sale', label: trk('Sale Report') },
  { key: 'profit-loss', label: trk('Profit & Loss') },
  { key: 'turnover-cash', label: trk('Turnover and Cash Share') },
  { key: 'cash-sheet', label: trk('Shop-day Cash Sheet') },
  { key: 'trial-balance', label: trk('Trial Balance') },
  { key: 'party-statement', label: trk('Party Statement') },
  { key: 'all-parties', label: trk('All Parties Report') },
  { key: 'party-totals', label: trk('Sale/Purchase by Party') },
  { key: 'expense-category', label: trk('Expense Category') },
  { key: 'stock-summary', label: trk('Stock Summary') },
  { key: 'stock-expiry', label: trk('Stock Expiry / Near-Expiry') },
  { key: 'hsn-summary', label: trk('Sale Summary by HSN') },
] as const

/**
 * Derived from the list, so a new entry adds its key here too. Without "as const" this would be
 * any string.
 */
export type StandardReport = (typeof STANDARD_REPORTS)[number]['key']
