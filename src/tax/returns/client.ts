import { trk } from '#/i18n/tr'
import { allPages, type ListPage } from '#/net/allPages'
import { api, withQuery } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type { FilingFrequency } from './rules/returnPeriods'

/** What a shop does against a rule on purpose; its accountant is told. */
export interface RuleSetAside {
  id: string
  /** Null for one from before the days were kept. */
  day: string | null
  breaks: string
  citation: string
  reason: string
  /** The bill, flat or challan that it was done for. */
  about: string | null
}

/** What the server asks about a GST rate: of a bill's line, or of an expense. */
export interface GstFlag {
  id: string
  reason: string
  engineRateBps: number | null
  line: {
    id: string
    item: string
    hsnCode?: string | null
    invoicedRateBps: number
    taxableAmountPaise: number
    currentTaxPaise: number
  } | null
  invoice?: { invoiceNumber: string | null; party: string | null } | null
  expense?: {
    category: string
    inputGstPaise: number
    vendorName?: string | null
    invoiceNumber?: string | null
  } | null
  /** Only accountants are told. */
  rule?: RuleSetAside
}

/** A corrected bill that nobody has issued yet. */
export interface CorrectedDraft {
  draftId: string
  /** The number of the bill that was cancelled for it. */
  insteadOf: string | null
}

export type LineFlag = GstFlag & { line: NonNullable<GstFlag['line']> }

export const isLineFlag = (flag: GstFlag): flag is LineFlag => Boolean(flag.line)

export type GstReturn = 'GSTR1' | 'GSTR3B'

export interface GstFiling {
  id: string
  returnType: GstReturn
  period: string
  status: 'DRAFT' | 'REVIEWED' | 'FILED'
  outputTaxPaise: number
  eligibleItcPaise: number
  netPayablePaise: number
  /** Of a quarter that is to be filed: what was paid for its months by now. */
  paidPaise?: number
  arn?: string | null
  filedAt?: string | null
}

export const GSTR1_SECTIONS = [
  { key: 'b2b', label: trk('B2B — bills to registered buyers') },
  { key: 'b2cl', label: trk('B2C large — inter-state over ₹1 lakh') },
  { key: 'b2cs', label: trk('B2C small — rate-wise summary rows') },
  { key: 'exp', label: trk('Exports') },
  { key: 'cdnr', label: trk('Credit / debit notes — registered') },
  { key: 'cdnur', label: trk('Credit / debit notes — unregistered') },
  { key: 'advances', label: trk('Table 11A — advances for services without a bill yet') },
  { key: 'adjusted', label: trk('Table 11B — earlier advances that bills have used') },
  { key: 'supeco', label: trk('Table 14 — sales through apps that pay the GST') },
  { key: 'hsn', label: trk('HSN summary rows') },
  { key: 'docs', label: trk('Document series') },
] as const

/** Both as `periodBounds` gives them. */
export interface ReturnRange {
  from: string
  to: string
}

export interface RateCorrection {
  correctedRateBps: number
  correctedHsnCode?: string
  note?: string
}

export const getFlagCount = (): Promise<unknown> => api.get('/gst-review/flags/count')

export interface FlagPage extends ListPage<GstFlag> {
  drafts: readonly CorrectedDraft[]
}

export async function listFlags(pages = 1): Promise<FlagPage> {
  let drafts: FlagPage['drafts'] = []
  const list = await allPages(async (page) => {
    const answer = await api.get<FlagPage>(`/gst-review/flags?page=${page}&limit=25`)
    drafts = answer.drafts
    return answer
  }, pages)
  return { ...list, drafts }
}

export const acknowledgeFlag = (id: string, note: string, keyed: Keyed): Promise<object> =>
  api.post(`/gst-review/flags/${id}/acknowledge`, { note }, keyed)

export const correctFlag = (
  id: string,
  body: RateCorrection,
  keyed: Keyed,
): Promise<{ correction: { number: string } }> =>
  api.post(`/gst-review/flags/${id}/correct`, body, keyed)

export const cancelReissueFlag = (
  id: string,
  body: RateCorrection,
  keyed: Keyed,
): Promise<{ draftId: string }> => api.post(`/gst-review/flags/${id}/cancel-reissue`, body, keyed)

const report = <Answer>(name: string, { from, to }: ReturnRange): Promise<Answer> =>
  api.get(withQuery(`/billing-reports/${name}`, { from, to }))

export interface TaxSummary {
  invoiceTaxPaise: number
  creditTaxPaise: number
  /** On advances for services, and on other income. */
  billlessTaxPaise: number
  cgstPaise: number
  sgstPaise: number
  utgstPaise: number
  igstPaise: number
  netTaxPaise: number
}

export const getTaxSummary = (range: ReturnRange) => report<TaxSummary>('tax-summary', range)

export interface ClosePeriodPreview {
  exportReady: boolean
  rowCounts: { b2b: number; creditNotes: number }
  tax: { netTaxPaise: number }
  blockers: readonly string[]
  warnings: readonly string[]
}

export const getClosePeriodPreview = (range: ReturnRange) =>
  report<ClosePeriodPreview>('close-period-preview', range)

export interface HsnRow {
  code: string
  description: string
  unit: string
  gstRateBps: number
  quantity: string
  taxableAmountPaise: number
  igstPaise: number
  cgstPaise: number
  sgstPaise: number
  utgstPaise: number
  cessPaise: number
}

/** A section without rows may be absent. */
export type Gstr1 = {
  [Key in (typeof GSTR1_SECTIONS)[number]['key']]?: Key extends 'hsn'
    ? readonly HsnRow[]
    : readonly object[]
}

export const getGstr1 = (range: ReturnRange) => report<Gstr1>('gstr-1', range)

export async function getHsnSummary(range: ReturnRange): Promise<readonly HsnRow[]> {
  const { hsn } = await getGstr1(range)
  return Array.isArray(hsn) ? hsn : []
}

interface DraftDocument {
  documentId: string
  number: string | null
  totalTaxPaise: number
}

export interface Gstr1Draft {
  b2b: readonly (DraftDocument & { gstin?: string | null })[]
  creditNotes: readonly DraftDocument[]
}

export const getGstr1Draft = (range: ReturnRange) => report<Gstr1Draft>('gstr-1-draft', range)

export interface SupplyRow {
  taxableAmountPaise: number
  igstPaise?: number
  cgstPaise?: number
  sgstPaise?: number
  cessPaise?: number
}

type HeadTotals = Record<'igstPaise' | 'cgstPaise' | 'sgstPaise', number>

/** What a document changes in a return that is not that of its own month; below zero it was taken back. */
export interface LateDocument {
  type: string
  documentId: string
  number: string | null
  day: string
  partyName: string
  taxPaise: number
  creditPaise: number
}

export interface Gstr3b {
  outwardTaxableSupplies: SupplyRow
  zeroRatedSupplies: SupplyRow
  exemptNilSupplies: SupplyRow
  nonGstSupplies?: SupplyRow
  /** Orders of delivery apps, which pay their GST. */
  appSupplies?: Pick<SupplyRow, 'taxableAmountPaise'>
  inwardReverseCharge?: SupplyRow
  rcmCashPayablePaise: number
  /** Below zero: tax on goods that had gone back, which earlier returns could not take off. */
  rcmBroughtPaise?: number
  /** The same of this one, for the next. */
  rcmLeftPaise?: number
  eligibleItc: HeadTotals
  /** What earlier returns have left of theirs, and pays for this one too. */
  creditBrought?: HeadTotals
  /** On lost stock, and taken off the credit above: the portal asks for it in a row of its own. */
  itcPaidBack?: HeadTotals
  netPayable: HeadTotals
  /** No credit pays for it. */
  cessPayablePaise: number
  itcIneligiblePaise: number
  /** On bills that were entered after the last day on which the law gives it. */
  itcTooLatePaise?: number
  itcBlocked: { paise: number; byClause: { scheme?: number; owner?: number } }
  commonItcReviewNote?: string | null
  /** What came, or changed, after the return of its own month was prepared, and counts in this one. */
  fromFiled?: readonly LateDocument[]
  /** Its credit is claimed here, though the shop has not accepted the bill on the portal. */
  notAccepted?: readonly { partyName: string; number: string; creditPaise: number }[]
  /** What is paid without the credit of which suppliers have not told the portal, in the server's words. */
  untoldCredit?: string | null
}

export const getGstr3b = (range: ReturnRange) => report<Gstr3b>('gstr-3b', range)

export async function listFilings(): Promise<{ items: readonly GstFiling[] }> {
  const { filings } = await api.get<{ filings?: readonly GstFiling[] }>('/gst-returns')
  return { items: filings ?? [] }
}

/** Another shop of the same registration, and the tax on its sales of a period. */
export interface SameGstin {
  name: string
  taxPaise: number
}

export const listSameGstin = (period: string): Promise<{ shops: readonly SameGstin[] }> =>
  api.get(withQuery('/gst-returns/same-gstin', { period }))

export const prepareReturn = (
  returnType: GstReturn,
  period: string,
  keyed: Keyed,
): Promise<unknown> => api.post('/gst-returns/prepare', { returnType, period }, keyed)

export const markReturnFiled = (id: string, arn: string, keyed: Keyed): Promise<unknown> =>
  api.post(`/gst-returns/${id}/mark-filed`, { arn }, keyed)

export const getNetPayable = (
  id: string,
): Promise<Pick<GstFiling, 'outputTaxPaise' | 'eligibleItcPaise' | 'netPayablePaise'>> =>
  api.get(`/gst-returns/${id}/net-payable`)

/** The portal's own file, kept as it came. */
export const getGstr1Export = (period: string): Promise<object> =>
  api.get(withQuery('/billing-reports/gstr-1-export', { period }))

export interface Import2b {
  period: string
  sourceLabel: string
  /** Whose file it is: another firm's would replace the month. */
  gstin: string
  invoices: readonly object[]
}

export const import2b = (
  body: Import2b,
  keyed: Keyed,
): Promise<{
  alreadyImported: boolean
  invoiceCount: number
  period: string
  totalItcPaise: number
  replacedPrevious: boolean
}> => api.post('/gst-returns/2b/import', body, keyed)

export interface Gstr2bMonth {
  imported: boolean
  importedAt?: string | null
  totals: { invoiceCount: number; taxablePaise: number; itcPaise: number }
}

export const get2b = (period: string): Promise<Gstr2bMonth> =>
  api.get(withQuery('/gst-returns/2b', { period }))

export interface ItcMatchRow {
  supplierName: string | null
  supplierGstin: string
  billNumber: string
  bookItcPaise: number
  portalItcPaise: number
}

interface BookSide {
  count: number
  bookItcPaise: number
}

export interface ItcMatch {
  matched: BookSide
  mismatched: BookSide & { rows: readonly ItcMatchRow[] }
  missingIn2b: BookSide & { rows: readonly ItcMatchRow[] }
  missingInBooks: { count: number; portalItcPaise: number; rows: readonly ItcMatchRow[] }
  totals: { ledgerItcPaise: number; portalItcPaise: number }
}

export const getItcMatch = (period: string): Promise<ItcMatch> =>
  api.get(withQuery('/gst-returns/itc-match', { period }))

export const setFilingFrequency = (
  businessId: string,
  gstFilingFrequency: FilingFrequency,
): Promise<unknown> => api.patch(`/businesses/${businessId}`, { gstFilingFrequency })
