/*
 * Prepares the list of lorry receipts: filters become query parameters, lateness is counted in
 * days, and receipts become rows of text for a CSV. A filter counts as on exactly when it puts
 * something into the query, so the two cannot disagree.
 */
import { paiseToRupeeString } from '#/settings/data/rules/csvCell'
import { daysBetween } from '#/trade/rules/daysBetween'
import { type LorryReceipt, lrAmountPaise } from './lorryReceipt'

/** A receipt that is on the road longer than this is late. */
export const OVERDUE_DAYS = 7

export interface LrFilters {
  from?: string
  to?: string
  vehicleNo?: string
  fromPlace?: string
  toPlace?: string
  /** The receipts of one freight bill. */
  invoiceId?: string
  overdue?: boolean
}

const TEXT_FILTERS = ['from', 'to', 'vehicleNo', 'fromPlace', 'toPlace', 'invoiceId'] as const

export function lrFilterQuery(filters: LrFilters): Record<string, string> {
  const texts = TEXT_FILTERS.flatMap((key) => {
    // Text of spaces alone is trimmed to nothing and leaves its filter out.
    const text = filters[key]?.trim()
    return text ? [[key, text] as const] : []
  })
  // An overdue of false is not sent at all: the parameter is either "true" or absent.
  return { ...Object.fromEntries(texts), ...(filters.overdue && { overdue: 'true' }) }
}

export const lrFiltersOn = (filters: LrFilters): boolean =>
  Object.keys(lrFilterQuery(filters)).length > 0

export function daysOverdue(
  { status, lrDate }: Pick<LorryReceipt, 'status' | 'lrDate'>,
  today: string,
  allowance = OVERDUE_DAYS,
): number {
  // Delivered and cancelled receipts have no days late, however old they are.
  if (status !== 'BOOKED' && status !== 'IN_TRANSIT') return 0
  // With the allowance of 7, a receipt of 2026-12-01 is 9 days old on 2026-12-10 and so 2 days
  // late. Within the allowance, or when the days cannot be counted, the result is 0.
  return Math.max(0, (daysBetween(lrDate.slice(0, 10), today) ?? 0) - allowance)
}

/** Read by other programs, so the same in every language. */
export const LR_CSV_HEAD = [
  'LR no.',
  'Date',
  'From',
  'To',
  'Vehicle no.',
  'Driver',
  'Consignor',
  'Consignee',
  'Goods',
  'Packages',
  'Weight (kg)',
  'E-way bill',
  'Freight and charges',
  'Payment',
  'Status',
  'Days late',
] as const

/**
 * Only their position ties the cells to LR_CSV_HEAD, so both must change together. A receipt that
 * is not late gets an empty last cell instead of 0.
 */
export const lrCsvRows = (receipts: readonly LorryReceipt[], today: string): string[][] =>
  receipts.map((lr) => [
    lr.number,
    lr.lrDate.slice(0, 10),
    lr.fromPlace,
    lr.toPlace,
    lr.vehicleNo ?? '',
    lr.driverName ?? '',
    lr.consignorName ?? '',
    lr.consigneeName ?? '',
    lr.goodsDescription,
    String(lr.packages ?? ''),
    lr.weightKg ?? '',
    lr.ewayBillNo ?? '',
    paiseToRupeeString(lrAmountPaise(lr)),
    lr.paymentBasis,
    lr.status,
    String(daysOverdue(lr, today) || ''),
  ])
