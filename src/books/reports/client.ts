/*
 * Talks to the server's insight endpoints for the reports: the types give the shape of each
 * answer, and the functions turn a choice and a day range into one request each. Reads with
 * parameters go through `withQuery` and `api.get`; files come back as bytes. The daily report
 * settings are the part that is also written, by `api.put`. Nothing is cached, checked or caught
 * here, so a failed request rejects to the caller, and the answer types are promises about the
 * server's JSON, not tested at run time.
 */
import { api, withQuery } from '#/net/client'
import type { Lang } from '#/i18n/tr'
import type { DayRange } from './rules/dayRange'
import type { Comparison } from './rules/insightWords'
import { type FileFormat, renderBody, type ReportTable } from './rules/reportTable'

/**
 * Typed by `FileFormat`, so a new format fails to compile until its MIME type is added here.
 */
export const INSIGHT_MIME: Readonly<Record<FileFormat, string>> = {
  csv: 'text/csv',
  xlsx: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  pdf: 'application/pdf',
}

/**
 * These words are sent as they stand in the `by` and `kind` parameters, so renaming one changes
 * the request.
 */
export type ProfitGroup = 'item' | 'bill' | 'party' | 'category'
export type DiscountGroup = 'bill' | 'party' | 'item'
export type TopKind = 'customers' | 'items' | 'suppliers'
export type PartyKind = 'customers' | 'suppliers'

/**
 * Both days are set here, unlike in a `DayRange`, which may be empty: the answer names the days it
 * covers.
 */
interface Period {
  from: string
  to: string
}

/**
 * The base of the grouped rows below; each insight adds its own figures to it by intersection.
 */
interface InsightRow {
  key: string
  label: string
  /** A second line, such as a bill's customer. */
  sub?: string | null
}

export interface ProfitInsight {
  /** False where the server cannot group by category. */
  available: boolean
  period: Period
  /**
   * The margin can be null, which is not the same as a margin of 0, so test for null before
   * formatting it.
   */
  totals: { salesPaise: number; costPaise: number; profitPaise: number; marginBps: number | null }
  /** Sold lines without a purchase price: all that they brought counts as profit. */
  lines: { missing: number }
  rows: readonly (InsightRow & {
    quantity?: string | null
    /**
     * Counts per row what `lines.missing` counts for the report; above 0, the row's profit is
     * overstated.
     */
    missingCostLines: number
    salesPaise: number
    profitPaise: number
    marginBps: number | null
  })[]
}

export interface DiscountInsight {
  period: Period
  totals: { discountPaise: number; grossPaise: number }
  rows: readonly (InsightRow & { discountPaise: number; grossPaise: number; count: number })[]
}

export interface TopInsight {
  period: Period
  /** The best first. */
  rows: readonly (InsightRow & { quantity?: string | null; valuePaise: number; count: number })[]
}

/**
 * `never` stands apart from `inactive`, and each status has its own count in `CustomerActivity`.
 */
export type CustomerStatus = 'active' | 'inactive' | 'never'

export interface CustomerActivity {
  days: number
  inactiveCount: number
  activeCount: number
  neverCount: number
  rows: readonly {
    id: string
    name: string
    phone: string | null
    status: CustomerStatus
    /**
     * Null has to be handled here and in `daysSince`, as a customer may have no bill at all.
     */
    lastBillOn: string | null
    daysSince: number | null
    lifetimePaise: number
  }[]
}

/**
 * Shared by the totals, the modes and the accounts of `CashInsight`, so one piece of code can show
 * all three.
 */
export interface InAndOut {
  inPaise: number
  outPaise: number
  netPaise: number
}

export interface CashInsight {
  period: Period
  totals: InAndOut
  byMode: readonly (InAndOut & { mode: string })[]
  byAccount: readonly (InAndOut & { accountId: string; name: string })[]
}

/**
 * Each figure is a `Comparison` of `period` with `prior`; both ranges come with the answer, so
 * they can be shown beside it.
 */
export interface CompareInsight {
  period: Period
  prior: Period
  salesPaise: Comparison
  collectionsPaise: Comparison
  purchasesPaise: Comparison
  expensesPaise: Comparison
  newCustomers: Comparison
}

export interface OverdueCustomer {
  contactId: string
  name: string
  phone: string | null
  daysOverdue: number
  invoiceCount: number
  overduePaise: number
  /** In which the customer is written to. */
  lang?: Lang
}

/**
 * Balances as they stand on the one day `asOf`, so the request takes no range, unlike
 * `PartyTotals`.
 */
export interface PartyBalances {
  kind: PartyKind
  asOf: string
  rows: readonly {
    name: string
    phone: string | null
    owedPaise: number
    overduePaise: number
    advancePaise: number
  }[]
  totalPaise: number
  overduePaise: number
  advancesPaise: number
}

export interface PartyTotals {
  kind: PartyKind
  rows: readonly { label: string; count: number; valuePaise: number }[]
  totalPaise: number
}

export interface SaleBills {
  rows: readonly {
    date: string
    kind: 'bill' | 'return'
    number: string | null
    customer: string | null
    totalPaise: number
    /**
     * Null is not a balance of 0, so a row without a balance must not be shown as settled.
     */
    balancePaise: number | null
  }[]
  /** Only the first are listed; the total is of all. */
  truncated: boolean
  totalPaise: number
}

/**
 * A table that describes itself: each column's `key` looks up the cell in a row and in `totals`.
 * Cells are `unknown`, so narrow them before use.
 */
export interface TradeReport {
  title: string
  columns: readonly { key: string; label: string; kind: string }[]
  rows: readonly Readonly<Record<string, unknown>>[]
  totals?: Readonly<Record<string, unknown>>
}

/**
 * Holds the settings for the whole shop and, under `me`, those of whoever asks. `chosen` and
 * `optedOut` are separate flags: a member can be chosen and still have stopped the mail.
 */
export interface DailyReport {
  enabled: boolean
  emailReady: boolean
  /** Whoever asks may switch it, and choose who gets it. */
  canEdit: boolean
  members: readonly {
    userId: string
    name?: string | null
    email?: string | null
    chosen: boolean
    optedOut: boolean
  }[]
  lastError?: string | null
  lastSentOn?: string | null
  me: { hasEmail: boolean; chosen: boolean; optedOut: boolean }
}

/**
 * Picks the two days alone, so nothing else that a range object carries ends up in the query.
 */
const days = ({ from, to }: DayRange) => ({ from, to })

/** All of these need `reports.read`: others are refused with 403. */
export const getProfit = (by: ProfitGroup, range: DayRange): Promise<ProfitInsight> =>
  api.get(withQuery('/insights/profit', { by, ...days(range) }))

export const getDiscounts = (by: DiscountGroup, range: DayRange): Promise<DiscountInsight> =>
  api.get(withQuery('/insights/discounts', { by, ...days(range) }))

export const getTop = (kind: TopKind, n: number, range: DayRange): Promise<TopInsight> =>
  api.get(withQuery('/insights/top', { kind, n, ...days(range) }))

/** @param quietDays so long without a bill, and a customer has gone quiet */
export const getCustomerActivity = (quietDays: number): Promise<CustomerActivity> =>
  api.get(withQuery('/insights/customer-activity', { days: quietDays }))

export const getCashByMode = (range: DayRange): Promise<CashInsight> =>
  api.get(withQuery('/insights/cash-by-mode', days(range)))

/**
 * Without a range no days are chosen here; the `period` and `prior` of the answer tell which were
 * compared.
 */
export const getCompare = (range: DayRange = {}): Promise<CompareInsight> =>
  api.get(withQuery('/insights/compare', days(range)))

export const getOverdueCustomers = (limit = 5): Promise<{ rows: readonly OverdueCustomer[] }> =>
  api.get(withQuery('/insights/overdue-customers', { limit }))

/** A file of a view; `view` is its `report` and what was chosen in it. */
export const exportInsight = (
  view: Readonly<Record<string, string | number | undefined>>,
  format: FileFormat,
): Promise<Uint8Array> => api.getBytes(withQuery('/insights/export', { ...view, format }))

export const getPartyBalances = (kind: PartyKind): Promise<PartyBalances> =>
  api.get(withQuery('/insights/party-balances', { kind }))

export const getPartyTotals = (kind: PartyKind, range: DayRange): Promise<PartyTotals> =>
  api.get(withQuery('/insights/party-totals', { kind, ...days(range) }))

export const getSaleBills = (range: DayRange): Promise<SaleBills> =>
  api.get(withQuery('/insights/sale-bills', days(range)))

/**
 * The key is encoded because it is part of the path: `a/b` becomes `a%2Fb` and stays one segment.
 */
export const tradeReport = (
  key: string,
  query: Readonly<Record<string, string | undefined>> = {},
): Promise<TradeReport> => api.get(withQuery(`/insights/trade/${encodeURIComponent(key)}`, query))

/**
 * The table travels in the body of a POST, unlike `exportInsight`, where the query merely names
 * the view and the server finds the figures.
 */
export const renderReportTable = (table: ReportTable, format: FileFormat): Promise<Uint8Array> =>
  api.postBytes('/insights/render', renderBody(table, format))

export const getDailyReport = (): Promise<DailyReport> => api.get('/insights/daily-report')

/**
 * Sends the full list of recipients, not a difference, so pass everyone who is to stay chosen,
 * also when switching off.
 */
export const saveDailyReport = (
  enabled: boolean,
  recipientUserIds: readonly string[],
): Promise<unknown> => api.put('/insights/daily-report', { enabled, recipientUserIds })

/**
 * True to receive it, false to stop: the reverse of the `optedOut` flag in the answer.
 */
export const setMyDailyReport = (receive: boolean): Promise<unknown> =>
  api.put('/insights/daily-report/me', { receive })

export const sendDailyReportSample = (): Promise<{ sentTo: string }> =>
  api.ask('/insights/daily-report/sample', {})
