/*
 * Describes the answers of the server's accounting, tax, interest and financial-year endpoints and
 * wraps each endpoint in one function. The functions keep no state: they build a path, pass it to
 * the shared api client and return its promise, so a failure reaches the caller as it came. The
 * answer shapes are types only, and nothing here checks them at run time. Money travels in paise
 * throughout. The POST calls take a Keyed argument from the caller and pass it on beside the body;
 * the reads and the PUT calls do not.
 */
import { api, withQuery } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'

export const EXPORT_MIME = {
  pdf: 'application/pdf',
  xlsx: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  csv: 'text/csv',
} as const

/**
 * Taken from the keys of EXPORT_MIME, so a format added there is at once accepted by
 * exportStatement and cannot lack its MIME type.
 */
export type ExportFormat = keyof typeof EXPORT_MIME

/** Without days the server takes its usual period. */
export interface BookRange {
  from?: string
  to?: string
}

/**
 * Both amounts are present on every posting. The day book passes the pair to sideOf to get one
 * amount and one side to show.
 */
export interface Posting {
  accountCode: string
  debitPaise: number
  creditPaise: number
}

/**
 * The id is not relied on as unique by itself: the day book joins it to voucherType for its row
 * keys and for remembering which row is open.
 */
export interface DaybookVoucher {
  id: string
  date: string
  voucherType: string
  voucherNumber: string
  partyName?: string | null
  narration?: string | null
  amountPaise: number
  debitPaise: number
  postings: readonly Posting[]
}

/**
 * After getDaybook, rows may hold several server pages joined together. meta.total is compared
 * with rows.length to decide whether there are more to fetch, so it has to count the vouchers not
 * yet loaded as well.
 */
export interface DaybookPage {
  from: string
  totals: { voucherCount: number; debitPaise: number }
  meta: { total: number }
  rows: readonly DaybookVoucher[]
}

/**
 * balancePaise carries no side of its own; the screens print normalBalance next to it, and the
 * figure is to be read against that side.
 */
export interface LedgerAccount {
  accountId: string
  code: string
  name: string
  type: 'asset' | 'liability' | 'equity' | 'income' | 'expense'
  normalBalance: 'debit' | 'credit'
  balancePaise: number
  entryCount: number
  source: string
}

export interface LedgerLine {
  voucherId: string
  date: string
  voucherType: string
  voucherNumber: string
  partyName?: string | null
  narration?: string | null
  debitPaise: number
  creditPaise: number
  runningBalancePaise: number
}

/**
 * The lines can be fewer than lineCount. With 100 lines and a lineCount of 250 the account screen
 * offers to show more; once the two are equal the offer goes. The opening and closing balances
 * come from the server and are not added up from the lines.
 */
export interface AccountLedger {
  openingBalancePaise: number
  closingBalancePaise: number
  /** Of a busy account only the newest are sent. */
  lineCount: number
  lines: readonly LedgerLine[]
}

/**
 * The server gives its own verdict in balanced, besides the totals and the difference. The balance
 * check shows that verdict and does not compare the totals itself.
 */
export interface TrialBalance {
  asOf: string
  balanced: boolean
  debitTotalPaise: number
  creditTotalPaise: number
  imbalancePaise: number
  voucherCount: number
  rows: readonly {
    accountId: string
    code: string
    name: string
    debitPaise: number
    creditPaise: number
  }[]
}

export interface FinancialLine {
  code: string
  name: string
  amountPaise: number
}

interface Section {
  lines: readonly FinancialLine[]
  totalPaise: number
}

/**
 * The optional figures may be missing from an answer, which is not the same as zero: a reader has
 * to test for undefined before adding or showing them.
 */
export interface ProfitLoss {
  from: string
  to: string
  income: Section
  costOfGoodsSold: {
    totalPaise: number
    openingStockPaise?: number
    purchasesPaise?: number
    closingStockPaise?: number
  }
  grossProfitPaise: number
  expenses: Section
  netProfitPaise: number
  netMarginBps: number
  farmerProduce?: { soldPaise: number }
  /** Of the income, what was paid for customers, such as the fare of a ticket. */
  collectedPaise?: number
  /** What a commission agent owes the market's committee at the end of these days. */
  marketFeePaise?: number
  /** What a kitchen has bought and not counted out since: most of it may be cooked. */
  kitchenStockPaise?: number
  /** Purchase bills whose goods count as used up, since nobody has taken them into stock. */
  notTakenInCount?: number
  compare?: { from: string; to: string }
  compareRows?: readonly {
    key: string
    label: string
    currentPaise: number
    priorPaise: number
    changePaise: number
    /**
     * Can be null although changePaise is always a number, so it needs a check before it is
     * formatted.
     */
    changeBps: number | null
  }[]
}

export interface BalanceSheet {
  asOf: string
  balanced: boolean
  assets: { lines: readonly FinancialLine[] }
  totalAssetsPaise: number
  liabilities: Section
  equity: { lines: readonly FinancialLine[]; retainedEarningsPaise: number }
  totalLiabilitiesAndEquityPaise: number
  differencePaise: number
}

export interface CashSheet {
  openingPaise: number
  closingPaise: number
  inPaise: number
  outPaise: number
  rows: readonly {
    /** Absent where only the day is known. */
    at?: string | null
    kind: string
    description: string
    reference?: string | null
    inPaise: number
    outPaise: number
  }[]
  /** Without one nobody has said what lay in the drawer; older servers do not tell. */
  hasCashAccount?: boolean
}

export interface CashFlow {
  from: string
  to: string
  openingCashPaise: number
  netChangePaise: number
  closingCashPaise: number
  tiesOut: boolean
  differencePaise: number
  sections: readonly {
    key: string
    label: string
    totalPaise: number
    lines: readonly { key: string; label: string; amountPaise: number }[]
  }[]
}

/** TDS and TCS alike. */
export interface TaxDeductionReport {
  available: boolean
  note?: string | null
  totalGrossPaise: number
  totalTdsPaise: number
  sections: readonly {
    section: string
    /**
     * getTcsReport answers in this same shape, so there this field and totalTdsPaise carry TCS,
     * whatever their names say.
     */
    tdsPaise: number
    parties: readonly {
      contactId?: string | null
      partyName: string
      count: number
      grossPaise: number
      tdsPaise: number
    }[]
  }[]
  declarations?: readonly {
    id: string
    partyName: string
    pan: string
    date: string
    amountPaise: number
  }[]
}

export interface InterestOverdue {
  asOf: string
  defaultRateBps: number
  totalOutstandingPaise: number
  totalInterestPaise: number
  parties: readonly {
    contactId: string
    partyName: string
    rateBps: number
    /** "party" when the party has a rate of its own. */
    rateSource: string
    interestPaise: number
    outstandingPaise: number
    invoices: readonly {
      invoiceId: string
      invoiceNumber: string
      balanceDuePaise: number
      daysOverdue: number
      dueDate: string
      interestPaise: number
    }[]
  }[]
}

export interface Foundation {
  readinessScore: number
  blockers: readonly string[]
  sourceCoverage: readonly {
    id: string
    label: string
    status: 'ready' | 'partial' | 'missing' | 'locked'
  }[]
}

export interface FinancialYear {
  id: string
  label: string
  status: string
  closedAt?: string | null
  reopenedAt?: string | null
  reopenReason?: string | null
}

export interface CloseBlocker {
  code: string
  description: string
  count: number
  /**
   * Permission to mark as seen sits on each reason, not on the blocker, so one blocker can hold
   * reasons that allow it beside reasons that do not.
   */
  byReason?: readonly { reasonCode: string; count: number; markSeenAllowed: boolean }[]
}

export interface ClosePreview {
  label: string
  startDate: string
  endDate: string
  status: string
  snapshot: {
    issuedInvoiceCount: number
    salesTotalPaise: number
    taxCollectedPaise: number
    paymentsReceivedPaise: number
    purchaseTotalPaise: number
    carriedForwardReceivablePaise: number
  }
  blockers: readonly CloseBlocker[]
  /** Supplier's bills whose goods are no stock of this year yet. */
  notTakenInCount?: number
}

/**
 * Each line must name an account and at least one of the two sides. The type does not make debits
 * equal credits, so whoever builds the entry has to see to that. The idempotencyKey is part of the
 * body and is separate from the Keyed argument that createJournalEntry also wants.
 */
export interface JournalBody {
  entryDate: string
  narration: string
  idempotencyKey: string
  lines: readonly ({ accountCode: string } & ({ debitPaise: number } | { creditPaise: number }))[]
}

/** The newest vouchers, so many pages of them. */
export async function getDaybook(pages = 1): Promise<DaybookPage> {
  // Asks for pages 1 to `pages` at the same time, 50 vouchers each: 3 pages make three requests
  // and at most 150 rows. Promise.all keeps the order of the requests whichever answers first, and
  // one failed page fails the whole call.
  const [first, ...others] = await Promise.all(
    Array.from({ length: pages }, (_, at) =>
      api.get<DaybookPage>(`/accounting/daybook?page=${at + 1}&limit=50`),
    ),
  )
  // from, totals and meta are taken from the first page, and only the rows are joined. `pages`
  // must be at least 1: with 0 there is no first answer, and reading its rows throws.
  return { ...first!, rows: [first!, ...others].flatMap(({ rows }) => rows) }
}

/**
 * The list comes wrapped in an object, whereas AccountsTab wants the bare array, so the code that
 * loads it has to take out accounts.
 */
export const getChartOfAccounts = (): Promise<{ accounts: readonly LedgerAccount[] }> =>
  api.get('/accounting/ledgers')

/**
 * There is no page number here: a longer list is had by asking again with a higher limit. The id
 * is encoded so that a slash or question mark in it cannot alter the path.
 */
export const getAccountLedger = (accountId: string, limit: number): Promise<AccountLedger> =>
  api.get(withQuery(`/accounting/ledgers/${encodeURIComponent(accountId)}`, { limit }))

export const getTrialBalance = (asOf?: string): Promise<TrialBalance> =>
  api.get(withQuery('/accounting/trial-balance', { asOf }))

export const getCashSheet = (day?: string): Promise<CashSheet> =>
  api.get(withQuery('/bank-accounts/cash-sheet', { day }))

export const createJournalEntry = (
  entry: JournalBody,
  keyed: Keyed,
): Promise<{ voucherNumber: string; totalDebitPaise: number }> =>
  api.post('/accounting/journal', entry, keyed)

/**
 * The default of {} lets a caller leave the range out, since destructuring undefined would throw.
 * `compare || null` turns false into null, so withQuery gets either true or null and never the
 * value false.
 */
export const getProfitLoss = (
  compare: boolean,
  { from, to }: BookRange = {},
): Promise<ProfitLoss> =>
  api.get(withQuery('/accounting/reports/profit-loss', { from, to, compare: compare || null }))

/** Of today, unless another day is named. */
export const getBalanceSheet = (asOf?: string): Promise<BalanceSheet> =>
  api.get(withQuery('/accounting/reports/balance-sheet', { asOf }))

/**
 * Resolves to the raw bytes of the file; EXPORT_MIME[format] has the type to save or share them
 * under.
 */
export const exportStatement = (
  report: 'profit-loss' | 'balance-sheet' | 'trial-balance' | 'cash-flow',
  format: ExportFormat,
  extra: BookRange = {},
): Promise<Uint8Array> =>
  api.getBytes(withQuery('/accounting/reports/export', { report, format, ...extra }))

export const getCashFlow = (range: BookRange): Promise<CashFlow> =>
  api.get(withQuery('/accounting/reports/cash-flow', { ...range }))

export const getTdsReport = (
  direction: 'payable' | 'receivable',
  range: BookRange,
): Promise<TaxDeductionReport> => api.get(withQuery('/accounting/tds', { direction, ...range }))

/**
 * The directions are named differently from those of getTdsReport: 'collected' and 'paid' here,
 * 'payable' and 'receivable' there. The two sets cannot be exchanged.
 */
export const getTcsReport = (
  direction: 'collected' | 'paid',
  range: BookRange,
): Promise<TaxDeductionReport> => api.get(withQuery('/accounting/tcs', { direction, ...range }))

export const getInterestOverdue = (): Promise<InterestOverdue> =>
  api.get('/accounting/interest-overdue')

/**
 * Sends the new rate itself and not a change to it, so sending the same call twice asks for the
 * same result.
 */
export const setInterestDefault = (defaultRateBps: number): Promise<unknown> =>
  api.put('/accounting/interest-overdue/settings', { defaultRateBps })

/** Null puts the party back on the shop's rate. */
export const setPartyInterestRate = (contactId: string, rateBps: number | null): Promise<unknown> =>
  api.put(`/accounting/interest-overdue/parties/${contactId}`, { rateBps })

export const makeInterestDebitNote = (invoiceId: string, keyed: Keyed): Promise<unknown> =>
  api.post('/accounting/interest-overdue/debit-note', { invoiceId }, keyed)

export const tallyExport = (part: 'masters' | 'vouchers', range: BookRange): Promise<Uint8Array> =>
  api.getBytes(withQuery('/accounting/tally-export', { part, ...range }))

export const getFoundation = (): Promise<Foundation> => api.get('/accounting/foundation')

export const listFinancialYears = (): Promise<{
  data: readonly FinancialYear[]
  currentLabel: string
  /** Those in which something was entered, the earliest first. */
  bookedLabels: readonly string[]
}> => api.get('/financial-year')

export const getClosePreview = (label: string): Promise<ClosePreview> =>
  api.get(withQuery('/financial-year/close-preview', { label }))

export const closeFinancialYear = (label: string, keyed: Keyed): Promise<unknown> =>
  api.post('/financial-year/close', { label }, keyed)

/**
 * Goes by the year's id, while the preview and the closing go by its label. Both are plain strings
 * in FinancialYear, so the compiler will not notice if one is passed for the other.
 */
export const reopenFinancialYear = (
  yearId: string,
  reason: string,
  keyed: Keyed,
): Promise<unknown> => api.post(`/financial-year/${yearId}/reopen`, { reason }, keyed)

export const acknowledgeFlagReason = (
  reasonCode: string,
  keyed: Keyed,
): Promise<{ count: number }> =>
  api.post('/gst-review/flags/acknowledge-reason', { reasonCode }, keyed)
