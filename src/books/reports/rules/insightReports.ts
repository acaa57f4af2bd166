import { trk } from '#/i18n/tr'

/** Short analyses of the shop's books, in their order. */
export const INSIGHT_REPORTS = [
  { key: 'compare', label: trk('This month vs before') },
  { key: 'profit-item', label: trk('Item-wise Profit') },
  { key: 'profit-bill', label: trk('Bill-wise Profit') },
  { key: 'profit-party', label: trk('Party-wise Profit') },
  { key: 'profit-category', label: trk('Category-wise Profit') },
  { key: 'discounts', label: trk('Discount Report') },
  { key: 'top', label: trk('Top customers, items and suppliers') },
  { key: 'customers', label: trk('Active and inactive customers') },
  { key: 'cash', label: trk('Cash in and out by mode') },
] as const

export type InsightReport = (typeof INSIGHT_REPORTS)[number]['key']

/** A shop that keeps no stock has no cost of goods to take off. */
export const insightsFor = (keepsStock: boolean) =>
  INSIGHT_REPORTS.filter(({ key }) => keepsStock || !key.startsWith('profit-'))
