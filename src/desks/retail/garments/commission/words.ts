/*
 * Builds the phrases that the commission views share, so that the same figures read alike in each
 * of them.
 */
import { formatPaise } from '#/billing/units'
import { tr, trc, trf } from '#/i18n/tr'
import { shortDate } from '#/ui/dates'
import { dotted } from '#/ui/dotted'
import type { SalesmanBill } from './client'

export const noSales = (): string => tr('No sales with a salesperson in this period.')

export const soldWords = (row: { salesPaise: number; returnsPaise: number }): string =>
  trf('Sales {0} · returns {1}', formatPaise(row.salesPaise), formatPaise(row.returnsPaise))

/**
 * Takes two numbers instead of a row, so the totals line can use it too. Commission comes first
 * and due second; swapped arguments would still compile.
 */
export const earnedWords = (commissionPaise: number, duePaise: number): string =>
  `${formatPaise(commissionPaise)} · ${trc('commission', 'Still due')} ${formatPaise(duePaise)}`

/** When a bill was made, and for whom. */
export const billWords = ({ invoiceDate, customerName }: SalesmanBill): string =>
  dotted([shortDate(invoiceDate), customerName])
