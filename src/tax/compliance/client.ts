/*
 * Describes the answers of the server's tax compliance and reversal routes and gives the screens
 * one typed function for each request. Reads put their parameters in the path or the query, while
 * every call that changes something also takes a `Keyed`, which is handed to `api` untouched.
 * Nothing is cached or caught here, so a failed request rejects in the caller. Amounts are in
 * paise, a hundredth of a rupee, and rates in basis points, where 100 is 1%.
 */
import { trk } from '#/i18n/tr'
import { api, withQuery } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type { GstReturn } from '../returns/client'
import type { TaxHeads } from './rules/lastPeriods'

/** The forms themselves have the same names in every language. */
export const FORM_LABEL = {
  GSTR1: 'GSTR-1',
  IFF: 'IFF',
  GSTR3B: 'GSTR-3B',
  PMT06: 'PMT-06',
  CMP08: 'CMP-08',
  GSTR4: 'GSTR-4',
  GSTR9: 'GSTR-9',
  ITC04: trk('ITC-04 (job work)'),
  TDS: 'TDS',
  TCS: 'TCS',
  TDS_RETURN: trk('TDS return'),
  TCS_RETURN: trk('TCS return'),
} as const

/**
 * Follows the keys of FORM_LABEL, so a form added there is at once accepted here, in calendar
 * entries and in late fee requests.
 */
export type TaxForm = keyof typeof FORM_LABEL

type TaxRow = TaxHeads & { taxablePaise: number }

export interface CalendarEntry {
  /**
   * Serves as the React key in the calendar list, so two entries of one answer must not share it.
   */
  key: string
  form: TaxForm
  periodLabel: string
  dueDate: string
  filed: boolean
  overdue: boolean
  optional: boolean
  /** The tax that is left to pay with a GSTR-3B that is not filed, once its period is over. */
  toPayPaise?: number
}

export const getCalendar = (
  from: string,
  to: string,
): Promise<{ items: readonly CalendarEntry[] }> =>
  api.get(withQuery('/gst-compliance/calendar', { from, to }))

export interface LateFeeAnswer {
  dueDate: string
  lateFee: { daysLate: number; totalPaise: number; citation: string }
  interest: { days: number; cashTaxPaise: number; interestPaise: number; citation: string }
  totalPaise: number
  alreadyFiled: boolean
}

/**
 * Without `filedOn` the request carries no filing date of its own, and the answer's `alreadyFiled`
 * tells whether the return is in.
 */
export const getLateFee = ({
  returnType,
  period,
  filedOn,
}: {
  returnType: TaxForm
  period: string
  filedOn?: string
}): Promise<LateFeeAnswer> =>
  api.get(withQuery('/gst-compliance/late-fee', { returnType, period, filedOn }))

/** Input credit to pay back on goods lost or thrown away. */
export interface LossReversal {
  suggestedPaise: number
  items: readonly {
    productId: string
    name: string
    reason: string
    /**
     * Text, not a number, so it has to be converted before any arithmetic; the same holds for the
     * quantities in ItcStock and SelfInvoiceDoc.
     */
    quantity: string
    unit?: string | null
    itcPaise: number
  }[]
  missingCostEntries: number
  /**
   * Null as long as nothing is confirmed. `paise` is the confirmed amount and may differ from the
   * suggestion, which is why the suggestion is kept beside it.
   */
  confirmed: { at: string; paise: number; suggestedPaise: number; reason?: string | null } | null
  /** What changes now counts in the next return. */
  returnFiled: boolean
}

interface Days {
  from: string
  to: string
}

/**
 * One path serves three verbs: GET reads the reversal, POST confirms it and DELETE withdraws it.
 * GET and DELETE name the days in the query, POST in its body.
 */
const LOSS_REVERSAL = '/billing-reports/gstr-3b/loss-reversal'

export const getLossReversal = ({ from, to }: Days): Promise<LossReversal> =>
  api.get(withQuery(LOSS_REVERSAL, { from, to }))

/**
 * Both the amount and the reason may be left out. The answer is typed unknown, so a caller that
 * needs the new state has to call getLossReversal again.
 */
export const confirmLossReversal = (
  body: Days & { amountPaise?: number; reason?: string },
  keyed: Keyed,
): Promise<unknown> => api.post(LOSS_REVERSAL, body, keyed)

export const withdrawLossReversal = ({ from, to }: Days, keyed: Keyed): Promise<unknown> =>
  api.del(withQuery(LOSS_REVERSAL, { from, to }), keyed)

export interface ItcStock {
  /**
   * A plain string here, though getItcStock asks only for ITC-01 or ITC-03; the compiler will not
   * catch a misspelt kind in a comparison.
   */
  kind: string
  asOn: string
  deadline: string
  daysLeft: number
  invoices: readonly {
    billId: string
    vendorName: string | null
    vendorGstin: string | null
    billNumber: string | null
    billDate: string
    creditPaise: number
    items: readonly { name: string; quantity: string }[]
  }[]
  totals: { creditPaise: number }
  needsCaCertificate: boolean
  itemsWithoutInvoice: number
  notes: readonly string[]
}

export const getItcStock = (kind: 'ITC-01' | 'ITC-03', asOn: string): Promise<ItcStock> =>
  api.get(withQuery('/billing-reports/itc-stock', { kind, asOn }))

export type ImsAction = 'ACCEPTED' | 'REJECTED' | 'PENDING'

/** The GSTIN and the number together name a row. */
export interface ImsRow {
  supplierGstin: string
  supplierName: string | null
  invoiceNumber: string
  /**
   * Null means that no action is recorded, which is different from the explicit 'PENDING'.
   */
  action: ImsAction | null
  itcEffect: 'counted' | 'lost' | 'deferred'
  itcPaise: number
  pushedAt: string | null
}

export interface ImsMonth {
  imported: boolean
  /** The month's GSTR-3B is filed, so nothing can be changed. */
  locked: boolean
  gspConnected: boolean
  totals: { itcCountedPaise: number; itcRejectedPaise: number; itcDeferredPaise: number }
  rows: readonly ImsRow[]
}

export interface CsvExport {
  fileName: string
  csv: string
}

export const getIms = (period: string): Promise<ImsMonth> =>
  api.get(withQuery('/gst-compliance/ims', { period }))

/**
 * One action applies to all the items sent, so accepting some rows and rejecting others takes two
 * calls. Each item needs both fields, because an invoice number alone may occur with several
 * suppliers. The answer is the whole month and can replace the one on screen.
 */
export const actIms = (
  period: string,
  action: ImsAction,
  items: readonly Pick<ImsRow, 'supplierGstin' | 'invoiceNumber'>[],
  keyed: Keyed,
): Promise<ImsMonth> => api.post('/gst-compliance/ims/actions', { period, action, items }, keyed)

export const exportIms = (period: string): Promise<CsvExport> =>
  api.get(withQuery('/gst-compliance/ims/export', { period }))

/**
 * Answers with a count only, not with the rows; `pushedAt` of the rows already loaded stays as it
 * was until getIms is called again.
 */
export const pushIms = (period: string, keyed: Keyed): Promise<{ pushed: number }> =>
  api.post('/gst-compliance/ims/push', { period }, keyed)

export interface Gstr9Draft {
  fyLabel: string
  dueDate: string
  /**
   * The letters are keys of the answer and must match the server's exactly; table 5 and table 8
   * hold bare numbers where this one holds full tax rows.
   */
  table4: Record<'A' | 'B' | 'C' | 'D' | 'F' | 'G' | 'I' | 'J' | 'N', TaxRow>
  table5: { N: number }
  turnoverPaise: number
  table6: Record<'B' | 'C' | 'D' | 'O', TaxHeads>
  table8: { A: number; D: number }
  table9: { paidThroughItcPaise: number; paidInCashPaise: number }
  notes: readonly string[]
}

export interface Cmp08Draft {
  periodLabel: string
  dueDate: string
  /**
   * Basis points: 100 is shown as 1%.
   */
  rateBps: number
  outward: { valuePaise: number; cgstPaise: number; sgstPaise: number }
  inwardReverseCharge: TaxRow
  totalTaxPaise: number
}

export interface Gstr4Draft {
  fyLabel: string
  dueDate: string
  table5: readonly {
    quarter: string
    outwardValuePaise: number
    cgstPaise: number
    sgstPaise: number
    rcmTaxPaise: number
  }[]
  table4: { A: { taxablePaise: number } }
  notes: readonly string[]
}

export const getGstr9 = (fy: string): Promise<Gstr9Draft> =>
  api.get(withQuery('/gst-compliance/gstr-9', { fy }))

export const getCmp08 = (period: string): Promise<Cmp08Draft> =>
  api.get(withQuery('/gst-compliance/cmp-08', { period }))

export const getGstr4 = (fy: string): Promise<Gstr4Draft> =>
  api.get(withQuery('/gst-compliance/gstr-4', { fy }))

/**
 * The period goes under a different query name for each kind: 'cmp-08' with Q22026 sends
 * period=Q22026, while 'gstr-4' with FY2025 sends fy=FY2025. Both add format=csv to the path that
 * otherwise gives the draft, and the answer is then a file name with its text.
 */
export const exportAnnual = (
  kind: 'gstr-9' | 'cmp-08' | 'gstr-4',
  period: string,
): Promise<CsvExport> =>
  api.get(
    withQuery(`/gst-compliance/${kind}`, {
      [kind === 'cmp-08' ? 'period' : 'fy']: period,
      format: 'csv',
    }),
  )

export interface RcmBill {
  id: string
  vendorName: string | null
  billNumber: string | null
  unregisteredSupplier: boolean
  /**
   * The number and `needsSelfInvoice` are separate fields: a null number alone does not say that a
   * self-invoice is due. The payment voucher fields below work the same way.
   */
  selfInvoiceNumber: string | null
  paymentVoucherNumber: string | null
  needsSelfInvoice: boolean
  needsPaymentVoucher: boolean
  rcmTaxPaise: number
}

export interface RcmPeriod {
  totals: { taxablePaise: number; rcmTaxPaise: number }
  bills: readonly RcmBill[]
}

export const getRcm = (period: string): Promise<RcmPeriod> =>
  api.get(withQuery('/gst-compliance/rcm', { period }))

/** Raised once for each bill: asked again, the server names the one that is there. */
export const raiseSelfInvoice = (
  billId: string,
  keyed: Keyed,
): Promise<{ selfInvoiceNumber: string }> =>
  api.post(`/gst-compliance/rcm/${billId}/self-invoice`, {}, keyed)

/**
 * Shares its path with getPaymentVoucher: POST raises the voucher and returns its number, GET
 * fetches the document to show.
 */
export const raisePaymentVoucher = (
  billId: string,
  keyed: Keyed,
): Promise<{ paymentVoucherNumber: string }> =>
  api.post(`/gst-compliance/rcm/${billId}/payment-voucher`, {}, keyed)

interface Recipient {
  tradeName?: string | null
  legalName?: string | null
  gstin?: string | null
}

export interface SelfInvoiceDoc {
  documentTitle: string
  selfInvoiceNumber: string
  selfInvoiceDate?: string | null
  recipient?: Recipient | null
  supplier: { name: string | null; billNumber: string | null; billDate: string }
  lines: readonly {
    lineNumber: number
    description: string | null
    hsnCode?: string | null
    quantity: string
    taxablePaise: number
    gstRateBps: number
    /**
     * The four tax heads are optional, so a sum over them must count a missing one as zero.
     */
    cgstPaise?: number
    sgstPaise?: number
    utgstPaise?: number
    igstPaise?: number
  }[]
  totals: { taxablePaise: number; taxPaise: number; totalPaise: number }
  declaration: string
}

/**
 * Refers to itself through `earlier`, so code that prints a voucher can print the earlier ones
 * with the same function.
 */
export interface PaymentVoucherDoc {
  documentTitle: string
  paymentVoucherNumber: string
  paymentVoucherDate?: string | null
  recipient?: Recipient | null
  supplier: {
    name: string | null
    gstin?: string | null
    billNumber: string | null
    billDate?: string | null
  }
  totals: { paidPaise: number; taxableValuePaise: number; taxPayablePaise: number }
  declaration: string
  /** Those of earlier payments on the same bill, the oldest first. */
  earlier?: readonly PaymentVoucherDoc[]
}

export const getSelfInvoice = (billId: string): Promise<SelfInvoiceDoc> =>
  api.get(`/gst-compliance/rcm/${billId}/self-invoice`)

export const getPaymentVoucher = (billId: string): Promise<PaymentVoucherDoc> =>
  api.get(`/gst-compliance/rcm/${billId}/payment-voucher`)

export interface PartyFiling {
  connected: boolean
  message: string | null
  badge: 'REGULAR' | 'LATE' | 'NOT_FILING' | null
  lastFiled: { returnType: string; period: string; filedOn: string | null } | null
}

/**
 * Without `refresh` the query value is null rather than false, so the word "false" is not what
 * gets passed on.
 */
export const getPartyFiling = (partyId: string, refresh = false): Promise<PartyFiling> =>
  api.get(withQuery(`/gst-compliance/filing-status/${partyId}`, { refresh: refresh || null }))

export interface TcsSettings {
  rateBps: number
  section: string | null
  /** One with `until` is no longer offered. */
  sections: readonly { code: string; until?: string | null }[]
  compositionRateBps: number | null
  compositionDefaultBps?: number | null
}

export const getTcsSettings = (): Promise<TcsSettings> => api.get('/gst-compliance/tcs/settings')

/**
 * The two shapes save different settings: the TCS rate goes together with its section, and the
 * composition rate goes alone. Whichever is sent, the full settings come back, so the caller can
 * replace its copy.
 */
export const saveTcsSettings = (
  changes: { rateBps: number; section: string | null } | { compositionRateBps: number | null },
  keyed: Keyed,
): Promise<TcsSettings> => api.put('/gst-compliance/tcs/settings', changes, keyed)

/** Null puts the party back on the shop's rate. */
export const setPartyTcs = (
  partyId: string,
  rateBps: number | null,
  keyed: Keyed,
): Promise<unknown> => api.put(`/gst-compliance/tcs/party/${partyId}`, { rateBps }, keyed)

/** How far a return has come on the portal. */
export interface PortalFiling {
  /**
   * Null stands for a filing with no stage yet. 'ERROR' does not tell how far the filing had come;
   * `lastError` holds the message.
   */
  stage:
    | 'OTP_SENT'
    | 'AUTHENTICATED'
    | 'SAVED'
    | 'SUBMITTED'
    | 'EVC_SENT'
    | 'FILED'
    | 'ERROR'
    | null
  arn: string | null
  tokenValid: boolean
  portalUsername: string | null
  lastError: string | null
}

export interface FilingStatus {
  connected: boolean
  registrationLive: boolean
  message: string | null
  session: PortalFiling | null
}

const FILING = '/gst-compliance/filing'

/**
 * Only 'GSTR3B' gets its own path; any other return goes to gstr-1. Filing GSTR3B with step 'evc'
 * therefore posts to /gst-compliance/filing/gstr-3b/evc. A return added to GstReturn would need
 * its own case here.
 */
const filingStep = (
  returnType: GstReturn,
  step: 'save' | 'submit' | 'evc' | 'file',
  body: { period: string; otp?: string },
  keyed: Keyed,
): Promise<PortalFiling> =>
  api.post(`${FILING}/${returnType === 'GSTR3B' ? 'gstr-3b' : 'gstr-1'}/${step}`, body, keyed)

export const getFiling = (period: string, returnType: GstReturn = 'GSTR1'): Promise<FilingStatus> =>
  api.get(withQuery(FILING, { period, returnType }))

/**
 * Opens the portal session, and filingVerify completes it with the OTP. Here the return is named
 * in the body, unlike the later steps, which name it in the path.
 */
export const filingOtp = (
  period: string,
  username: string,
  returnType: GstReturn,
  keyed: Keyed,
): Promise<PortalFiling> => api.post(`${FILING}/otp`, { period, username, returnType }, keyed)

export const filingVerify = (
  period: string,
  otp: string,
  returnType: GstReturn,
  keyed: Keyed,
): Promise<PortalFiling> => api.post(`${FILING}/verify`, { period, otp, returnType }, keyed)

export const filingSave = (period: string, returnType: GstReturn, keyed: Keyed) =>
  filingStep(returnType, 'save', { period }, keyed)

export const filingSubmit = (period: string, returnType: GstReturn, keyed: Keyed) =>
  filingStep(returnType, 'submit', { period }, keyed)

export const filingEvc = (period: string, returnType: GstReturn, keyed: Keyed) =>
  filingStep(returnType, 'evc', { period }, keyed)

/**
 * Takes an OTP of its own, separate from the one given to filingVerify, so filingEvc has to come
 * before it. The stages of PortalFiling run in the same order: saved, submitted, EVC sent, filed.
 */
export const filingFile = (period: string, otp: string, returnType: GstReturn, keyed: Keyed) =>
  filingStep(returnType, 'file', { period, otp }, keyed)

export interface Gstr3bPreview {
  offset: Record<'igst' | 'cgst' | 'sgst' | 'cess', { cashPaise: number }>
  /** What was paid of it by now: the first months of a quarter. */
  paidPaise?: number
  /**
   * Codes rather than sentences: the screen has to turn each into words, and a new code needs a
   * new text there.
   */
  warnings: readonly (
    | 'INTER_STATE_TABLE_EMPTY'
    | 'BROUGHT_FORWARD_FROM_BOOKS'
    | 'NOT_ACCEPTED'
    | 'CASH_LEDGER_NEEDED'
  )[]
}

export const getGstr3bPreview = (period: string): Promise<Gstr3bPreview> =>
  api.get(withQuery(`${FILING}/gstr-3b/preview`, { period }))
