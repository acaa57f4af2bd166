/** Why goods leave other than by a sale. A trade shows some of them, in its own words. */
export const STOCK_REASONS = [
  'DAMAGED',
  'EXPIRED',
  'THEFT',
  'WASTAGE',
  'OWN_USE',
  'SAMPLE',
  'OTHER',
  'KARIGAR',
  'HALLMARK',
  'MELTED',
  'ON_APPROVAL',
  'ISSUED_SITE',
  'USED_IN_JOB',
  'PRODUCTION',
  'JOB_WORK',
] as const

export type StockReason = (typeof STOCK_REASONS)[number]
