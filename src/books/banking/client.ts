/*
 * Holds the shapes of what the banking screens send and receive, and one thin function for each
 * request. The functions build a path and pass on the promise of api; they keep no state, and the
 * answer types are declared, not checked at run time. Amounts are in paise. A bank's file goes
 * through previewStatement and importStatement, then getReconciliation lists its lines; matchLine
 * ties a line to entries of the books, while getLineDraft and postLineDraft write the entry that
 * is lacking.
 */
import { trk } from '#/i18n/tr'
import { api, withQuery } from '#/net/client'
import { formFile } from '#/net/formFile'
import type { Keyed } from '#/net/requestHeaders'
import type { Answer, LineReading, SettlingKind } from './rules/lineReading'

/**
 * BankAccount takes its type from these keys, so a kind added here is at once allowed there and
 * has its label.
 */
export const ACCOUNT_TYPE_LABEL = {
  CASH: trk('Cash'),
  BANK: trk('Bank'),
  WALLET: trk('Wallet'),
  CREDIT_CARD: trk('Credit card'),
} as const

export interface BankAccount {
  id: string
  name: string
  type: keyof typeof ACCOUNT_TYPE_LABEL
  bankName?: string | null
  branch?: string | null
  /**
   * The full number is not part of an account; it has to be asked for with revealAccountNumber.
   */
  accountNumberMasked?: string | null
  /** Below zero on a credit card is money owed. */
  balancePaise: number
  /** On cheques that have not cleared; not in the balance. */
  unclearedInPaise: number
  /**
   * A closed account stays a record but is no place for new money: depositChoices leaves it out.
   */
  isActive: boolean
  /**
   * Decides which bank account is the default for deposits. defaultDepositId compares it as text
   * and takes a missing one as empty, which sorts before any date.
   */
  createdAt?: string | null
  reconciliation?: {
    statementLines: number
    unmatchedLines: number
    lastStatementDate?: string | null
  } | null
}

/**
 * Both conditions are needed: -50000 on a credit card is 500 rupees owed, while the same figure on
 * a bank account is an overdraft and gives false. A card at zero owes nothing.
 */
export const isOwedCard = ({
  type,
  balancePaise,
}: Pick<BankAccount, 'type' | 'balancePaise'>): boolean =>
  type === 'CREDIT_CARD' && balancePaise < 0

/**
 * ChequeStatus comes from these keys, and with it the filter and the summary of listCheques.
 */
export const CHEQUE_STATUS_LABEL = {
  PENDING: trk('Waiting to clear'),
  CLEARED: trk('Cleared'),
  BOUNCED: trk('Bounced'),
  CANCELLED: trk('Cancelled'),
} as const

export type ChequeStatus = keyof typeof CHEQUE_STATUS_LABEL

export interface ChequeRecord {
  id: string
  direction: 'INBOUND' | 'OUTBOUND'
  chequeNumber: string
  chequeDate: string
  amountPaise: number
  partyName?: string | null
  bankAccountName?: string | null
  status: ChequeStatus
  bounceReason?: string | null
  /** The receipt that it paid, which a bounce reverses. */
  paymentId?: string | null
}

export interface BookEntry {
  /** Goes back to the server unchanged when entries are matched. */
  kind: string
  /**
   * Sent together with the kind when a line is matched; matchLine passes on these two and nothing
   * else of the entry.
   */
  id: string
  date: string
  description: string
  reference?: string | null
  /**
   * Money in and money out stand in separate fields and not as one signed amount; candidatesFor
   * reads the side on which the bank line moved.
   */
  inPaise: number
  outPaise: number
  partyName?: string | null
  /** False while it is booked to no account. */
  attributed?: boolean
}

export interface StatementLine {
  id: string
  txnDate: string
  narration: string
  reference?: string | null
  /**
   * Above zero it marks the line as money in. candidatesFor looks at debitPaise only when this is
   * not so.
   */
  creditPaise: number
  debitPaise: number
  status: 'UNMATCHED' | 'MATCHED' | 'IGNORED'
  matches?: readonly BookEntry[]
  suggestion?: {
    confidence: 'high' | 'medium' | 'low'
    reasons: readonly string[]
    entries: readonly BookEntry[]
  } | null
  invoiceSuggestion?: {
    exact: boolean
    invoiceNumber?: string | null
    partyName?: string | null
    balanceDuePaise: number
  } | null
}

/** Which column of a bank's file holds what, counted from 0. */
export interface StatementMapping {
  /**
   * Besides the date and the narration the columns may be null or left out, because banks lay out
   * their files differently.
   */
  headerRow: number
  /** -1 while none is picked. */
  date: number
  narration: number
  reference?: number | null
  balance?: number | null
  debit?: number | null
  credit?: number | null
  amount?: number | null
  drCr?: number | null
  dateFormat?: 'DMY' | 'MDY' | 'YMD'
}

/**
 * The account number goes up in full here, though BankAccount brings it back masked, so a saved
 * account cannot simply be sent back as a body.
 */
export interface AccountBody {
  name: string
  type: BankAccount['type']
  bankName?: string
  branch?: string
  accountNumber?: string
  ifsc?: string
  openingBalancePaise?: number
  openingBalanceDate?: string
}

/**
 * What the ledger and the statement have in common; the ledger's rows also say whether they have
 * cleared.
 */
interface AccountRow {
  id: string
  kind: string
  date: string
  description: string
  reference?: string | null
  inPaise: number
  outPaise: number
}

/** An account as somebody sees it who takes or pays money, and may not see how much there is. */
export type AccountName = Pick<BankAccount, 'id' | 'name' | 'type' | 'isActive' | 'createdAt'>

/**
 * Answers in one of two shapes, depending on what the user may see. Check totals for null before
 * reading any balance: with null totals the accounts carry names and kinds only.
 */
export const listAccounts = (): Promise<
  | {
      accounts: readonly BankAccount[]
      totals: {
        balancePaise: number
        /** Freight that was paid at booking and has no bill yet; older servers say nothing of it. */
        unbilledPaise?: number
      }
    }
  | { accounts: readonly AccountName[]; totals: null }
> => api.get('/bank-accounts')

/** The newest 25 rows, oldest first. */
export const getAccountLedger = (
  id: string,
): Promise<{
  openingBalancePaise: number
  closingBalancePaise: number
  rows: readonly (AccountRow & { cleared: boolean })[]
}> => api.get(`/bank-accounts/${id}/transactions?limit=25`)

/**
 * The server's copy of the new account comes back, with the id that the later calls need.
 */
export const createAccount = (body: AccountBody, keyed: Keyed): Promise<BankAccount> =>
  api.post('/bank-accounts', body, keyed)

/**
 * Only the fields in the body are meant to change. accountBody builds it that way, and gives an
 * empty object when nothing is new.
 */
export const updateAccount = (
  id: string,
  body: Partial<AccountBody>,
  keyed: Keyed,
): Promise<BankAccount> => api.patch(`/bank-accounts/${id}`, body, keyed)

export const deactivateAccount = (id: string, keyed: Keyed): Promise<BankAccount> =>
  api.post(`/bank-accounts/${id}/deactivate`, {}, keyed)

/** For the owner alone; the server logs each look. */
export const revealAccountNumber = (
  id: string,
): Promise<{ accountNumber: string; ifsc?: string | null }> =>
  api.get(`/bank-accounts/${id}/account-number`)

/**
 * Either name may be missing, so a reader needs a fallback, as TransfersView has with its word for
 * an account.
 */
export interface MoneyTransfer {
  id: string
  fromAccountName?: string | null
  toAccountName?: string | null
  transferredAt: string
  reference?: string | null
  amountPaise: number
}

/**
 * Asks for 50 at most and takes no page or offset, so callers cannot reach further back through
 * it.
 */
export const listTransfers = (): Promise<{ transfers: readonly MoneyTransfer[] }> =>
  api.get('/bank-accounts/transfers?limit=50')

/**
 * The idempotency key is a field of the body here, next to the keyed argument that createTransfer
 * takes like the other writes.
 */
export interface MoneyTransferBody {
  fromBankAccountId: string
  toBankAccountId: string
  amountPaise: number
  transferredAt: string
  reference?: string
  idempotencyKey: string
}

/**
 * Names the accounts by id and has no transfer id or date, so it cannot be put into the list of
 * MoneyTransfer; the list has to be read again.
 */
export interface MovedMoney {
  fromId: string
  toId: string
  amountPaise: number
}

export const createTransfer = (body: MoneyTransferBody, keyed: Keyed): Promise<MovedMoney> =>
  api.post('/bank-accounts/transfers', body, keyed)

/**
 * At most 100 cheques are asked for, so meta.total can be more than the length of the list. The
 * summary may lack a status altogether, which has to be read as no cheques and not as an error.
 */
export const listCheques = (
  status?: ChequeStatus,
): Promise<{
  cheques: readonly ChequeRecord[]
  summary: Partial<Record<ChequeStatus, { count: number; amountPaise: number }>>
  meta: { total: number }
}> => api.get(withQuery('/cheques', { limit: 100, status }))

export interface ChequeBody {
  direction: ChequeRecord['direction']
  chequeNumber: string
  chequeDate: string
  amountPaise: number
  partyName?: string
  bankAccountId?: string
}

export const createCheque = (body: ChequeBody, keyed: Keyed): Promise<ChequeRecord> =>
  api.post('/cheques', body, keyed)

export const clearCheque = (id: string, keyed: Keyed): Promise<ChequeRecord> =>
  api.post(`/cheques/${id}/clear`, {}, keyed)

/**
 * Unlike clearCheque this does not answer with the cheque, but with what the bounce undid: the
 * amount taken back and the invoices that are open again. The cheque's new status has to be read
 * anew.
 */
export const bounceCheque = (
  id: string,
  reason: string,
  keyed: Keyed,
): Promise<{ reversedPaise: number; reopenedInvoiceIds: readonly string[] }> =>
  api.post(`/cheques/${id}/bounce`, { reason }, keyed)

/**
 * Sends no limit, unlike getAccountLedger; the range is bounded by from and to, and either may be
 * left out.
 */
export const getAccountStatement = (
  id: string,
  { from, to }: { from?: string; to?: string },
): Promise<{
  inPaise: number
  outPaise: number
  closingBalancePaise: number
  rows: readonly AccountRow[]
}> => api.get(withQuery(`/bank-accounts/${id}/statement`, { from, to }))

/**
 * The two sides of the comparison: lines holds what the bank says, unmatchedBook what the books
 * have without a line for it.
 */
export interface Reconciliation {
  summary: {
    statementLines: number
    unmatched: number
    matched: number
    ignored: number
    lastStatementDate?: string | null
    /** Null when the bank's file has no balance. */
    statementBalancePaise: number | null
    booksBalancePaise: number
  }
  lines: readonly StatementLine[]
  unmatchedBook: readonly BookEntry[]
}

/**
 * Asks for every status, so matched and ignored lines come too; whoever wants the open ones has to
 * filter by status.
 */
export const getReconciliation = (id: string): Promise<Reconciliation> =>
  api.get(`/bank-accounts/${id}/reconciliation?status=all`)

/**
 * Says which line changed and its amounts, but not its new status or its matches.
 */
export type ChangedLine = Pick<StatementLine, 'id' | 'creditPaise' | 'debitPaise'>

export const matchLine = (
  id: string,
  lineId: string,
  entries: readonly Pick<BookEntry, 'kind' | 'id'>[],
  keyed: Keyed,
): Promise<ChangedLine> => {
  // A whole BookEntry fits the parameter's type, so the two fields are picked out here; otherwise
  // dates, names and amounts would travel along.
  const sent = entries.map((entry) => ({ kind: entry.kind, id: entry.id }))
  return api.post(`/bank-accounts/${id}/reconciliation/match`, { lineId, entries: sent }, keyed)
}

export const unmatchLine = (id: string, lineId: string, keyed: Keyed): Promise<ChangedLine> =>
  api.post(`/bank-accounts/${id}/reconciliation/unmatch`, { lineId }, keyed)

/**
 * One request for both directions: true sets the line aside, false takes it back.
 */
export const ignoreLine = (
  id: string,
  lineId: string,
  ignored: boolean,
  keyed: Keyed,
): Promise<ChangedLine> =>
  api.post(`/bank-accounts/${id}/reconciliation/ignore`, { lineId, ignored }, keyed)

/**
 * What the server proposes for a line without an entry. startLine fills the form from it, and
 * lineDraftBody needs it again to see what was changed.
 */
export interface LineDraft {
  kind: 'receipt' | 'expense'
  amountPaise: number
  date: string
  reference?: string | null
  narration: string
  contactId?: string | null
  contactName?: string | null
  category?: string | null
  invoiceId?: string | null
  invoiceNumber?: string | null
  invoiceBalanceDuePaise?: number | null
  reading: LineReading
  /** The shop's other accounts: money that only moved between them is neither earned nor spent. */
  otherAccounts?: readonly { id: string; name: string }[]
  /** What the books have of those days that no line is for: it may be this money, and would come in a second time. */
  known?: readonly BookEntry[] | null
}

/** @param contactId whom somebody has picked, where the line's words name nobody */
export const getLineDraft = (id: string, lineId: string, contactId?: string): Promise<LineDraft> =>
  api.get(withQuery(`/bank-accounts/${id}/reconciliation/lines/${lineId}/draft`, { contactId }))

/**
 * lineDraftBody fills this in one of three ways: settles alone beside the kind; otherAccountId
 * with perhaps a note; or the typed party, category, notes and invoice.
 */
export interface LineDraftBody {
  kind: LineDraft['kind']
  contactId?: string
  payerName?: string
  category?: string
  notes?: string
  invoiceId?: string
  /** Where the line is what its draft says, and nothing was typed. */
  settles?: Answer<SettlingKind>
  /** The account that the money came from or went to. */
  otherAccountId?: string
}

export const postLineDraft = (
  id: string,
  lineId: string,
  body: LineDraftBody,
  keyed: Keyed,
): Promise<{ amountPaise: number }> =>
  api.post(`/bank-accounts/${id}/reconciliation/lines/${lineId}/post`, body, keyed)

export interface Brs {
  reconciled: boolean
  booksBalancePaise: number
  adjustedBooksBalancePaise: number
  /** Null when the bank's statement does not reach the day. */
  bankBalancePaise: number | null
  /**
   * Test for null before using it: in arithmetic null counts as 0 and would pass for a balance
   * that agrees.
   */
  differencePaise: number | null
  totals: {
    depositsNotCreditedPaise: number
    paymentsNotDebitedPaise: number
    bankCreditsNotInBooksPaise: number
    bankDebitsNotInBooksPaise: number
  }
  depositsNotCredited: readonly BookEntry[]
  paymentsNotDebited: readonly BookEntry[]
  bankCreditsNotInBooks: readonly StatementLine[]
  bankDebitsNotInBooks: readonly StatementLine[]
}

export const getBrs = (id: string, asOf?: string): Promise<Brs> =>
  api.get(withQuery(`/bank-accounts/${id}/brs`, { asOf }))

export interface StatementFile {
  name: string
  bytes: Uint8Array
}

/**
 * Builds the upload for both the preview, which has no mapping yet, and the import, which must
 * have one.
 */
export function statementForm(file: StatementFile, mapping?: StatementMapping): FormData {
  // Goes by the ending of the name in either case, so March.XLSX is a spreadsheet; any other name
  // is sent as CSV.
  const type = /\.xlsx$/i.test(file.name)
    ? 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet'
    : 'text/csv'
  const form = new FormData()
  form.append('file', ...formFile(file.bytes, file.name, type))
  // A form field carries text, hence the JSON. Without a mapping the field is left out, not sent
  // empty.
  if (mapping) form.append('mapping', JSON.stringify(mapping))
  return form
}

/**
 * The mapping may be partial or missing, and importStatement wants a complete one, so the gaps
 * have to be filled in between.
 */
export interface StatementPreview {
  fileName: string
  rowCount: number
  headers: readonly string[]
  sampleRows: readonly (readonly string[])[]
  headerRow: number
  mapping?: Partial<StatementMapping> | null
  mappingSource?: 'saved' | 'detected' | null
  detectedBank?: string | null
}

export const previewStatement = (id: string, file: StatementFile): Promise<StatementPreview> =>
  api.askForm(`/bank-accounts/${id}/statements/preview`, statementForm(file))

/**
 * Rows can fail one by one: a promise that resolves may still bring errors, so they have to be
 * shown beside the counts.
 */
export interface StatementImport {
  imported: number
  duplicates: number
  skipped: number
  autoMatchSuggestions: number
  errors: readonly { row: number; message: string }[]
}

export const importStatement = (
  id: string,
  file: StatementFile,
  mapping: StatementMapping,
  keyed: Keyed,
): Promise<StatementImport> =>
  api.postForm(`/bank-accounts/${id}/statements/import`, statementForm(file, mapping), keyed)

export interface TdsQuote {
  tdsPaise: number
  /** What the TDS is worked on. */
  basePaise: number
  netPaise: number
  /** The server took the typed amount. */
  typed: boolean
  warnings?: readonly {
    code: string
    section?: string
    /** The usual rates of that section, as text. */
    usual?: string
  }[]
}

/**
 * The rate is in basis points: 200 is 2%. The extras are spread last, so one named grossPaise or
 * rateBps would replace the argument.
 */
export const getTdsQuote = (
  grossPaise: number,
  rateBps: number,
  extras: Readonly<Record<string, string | number | null | undefined>> = {},
): Promise<TdsQuote> => api.get(withQuery('/tds/quote', { grossPaise, rateBps, ...extras }))

export const getCashDay = (day?: string): Promise<{ counted?: { day: string } | null }> =>
  api.get(withQuery('/cash-day', { day }))

/**
 * The one write here without a keyed argument. It is a PUT that names its day and sends the whole
 * count, not a difference.
 */
export const setCashOpening = (body: { countedPaise: number; day: string }): Promise<unknown> =>
  api.put('/cash-day/opening', body)
