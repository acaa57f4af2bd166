/*
 * Describes the commission answers of the server and wraps each endpoint in one function. The
 * whole sheet, the bills, the member's own view and both exports take a range, which is spread
 * into the query; the list of payouts takes none. Totals arrive with the rows and are not added up
 * on the phone. Amounts are in paise, so 12550 is 125.50 rupees.
 */
import type { DayRange } from '#/books/reports/rules/dayRange'
import type { FileFormat } from '#/books/reports/rules/reportTable'
import type { PaidCommission } from '#/desks/kit/rules/paidCommission'
import { getLang } from '#/i18n/tr'
import { api, withQuery } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'

/**
 * Shared by a person's row, a single bill and a member's own sums, so one set of wording functions
 * fits them all.
 */
interface Earned {
  /** Before GST, of the period. */
  salesPaise: number
  returnsPaise: number
  commissionPaise: number
}

export interface SalesmanRow extends Earned {
  userId: string
  name: string
  /** Of all time. */
  duePaise: number
}

/**
 * The totals mix two spans in the way the rows do: commission is of the period, while due reaches
 * beyond it. Due can therefore be larger than the commission beside it.
 */
export interface SalesmanSheet {
  items: readonly SalesmanRow[]
  totalCommissionPaise: number
  totalDuePaise: number
  note: string
}

export interface SalesmanBill extends Earned {
  invoiceId: string
  invoiceNumber: string | null
  invoiceDate: string
  customerName: string | null
  /** Who sold it. */
  name: string
}

export interface SalesmanBills {
  items: readonly SalesmanBill[]
  totalCommissionPaise: number
  note: string
}

export interface SalesmanPayout {
  id: string
  userId: string
  amountPaise: number
  settledAt: string
}

export interface MyCommission {
  /** Null for whoever sold nothing and is owed nothing. */
  me: (Earned & { settledPaise: number; duePaise: number }) | null
  bills: readonly SalesmanBill[]
  payouts: readonly SalesmanPayout[]
  note: string
}

/** Refused to whoever may see their own alone. */
export const getCommission = (range: DayRange): Promise<SalesmanSheet> =>
  api.get(withQuery('/garments/commission', { ...range }))

export const getCommissionBills = (
  range: DayRange,
  userId: string | null,
): Promise<SalesmanBills> => api.get(withQuery('/garments/commission/bills', { ...range, userId }))

export const getMyCommission = (range: DayRange): Promise<MyCommission> =>
  api.get(withQuery('/garments/commission/mine', { ...range }))

export const listSalesmanPayouts = (): Promise<{ items: readonly SalesmanPayout[] }> =>
  api.get('/garments/commission/payouts')

/**
 * The body carries the person along with the payment details from the form. keyed travels as a
 * separate argument and is not part of the body.
 */
export const settleSalesmanCommission = (
  body: PaidCommission & { userId: string },
  keyed: Keyed,
): Promise<{ amountPaise: number }> => api.post('/garments/commission/settle', body, keyed)

/**
 * The language goes along because the file comes back as finished bytes, whereas the note of a
 * JSON answer is still put through tr on the phone.
 */
export const exportCommission = (range: DayRange, format: FileFormat): Promise<Uint8Array> =>
  api.getBytes(withQuery('/garments/commission/export', { ...range, format, lang: getLang() }))

export const exportCommissionBills = (
  range: DayRange,
  format: FileFormat,
  userId: string | null,
): Promise<Uint8Array> =>
  api.getBytes(
    withQuery('/garments/commission/bills/export', { ...range, format, userId, lang: getLang() }),
  )
