import { trk } from '#/i18n/tr'
import type { TradeProfile, DocKind } from '#/trade/rules/tradeProfile'
import { IFSC_RE, type PrintSettings, REVIEW_URL_RE, VPA_RE } from './printSettings'

interface TextField {
  key: TextKey
  /** Shown by `tr`. */
  label: string
  longest: number
}

export type TextKey =
  | 'bankAccountName'
  | 'bankName'
  | 'bankAccountNumber'
  | 'bankIfsc'
  | 'bankBranch'
  | 'bankUpiId'
  | 'upiPayeeName'
  | 'googleReviewUrl'
  | 'signatoryName'
  | 'signatoryDesignation'

export type SwitchKey =
  | 'showBankOnInvoice'
  | 'showMrpColumn'
  | 'showSalesperson'
  | 'showGoogleReview'

export const BANK_FIELDS: readonly TextField[] = [
  { key: 'bankAccountName', label: trk('Account holder name'), longest: 140 },
  { key: 'bankName', label: trk('Bank'), longest: 140 },
  { key: 'bankAccountNumber', label: trk('Account number'), longest: 34 },
  { key: 'bankIfsc', label: trk('IFSC'), longest: 11 },
  { key: 'bankBranch', label: trk('Branch'), longest: 140 },
]

export interface PrintDoc {
  value: string
  /** Shown by `tr`. */
  label: string
}

/** The documents by which a customer can pay. */
export const QR_DOCS: readonly PrintDoc[] = [
  { value: 'INVOICE', label: trk('Invoice') },
  { value: 'ESTIMATE', label: trk('Estimate') },
  { value: 'SALES_DEBIT_NOTE', label: trk('Debit note') },
]

export const HSN_DOCS: readonly PrintDoc[] = [
  ...QR_DOCS,
  { value: 'CREDIT_NOTE', label: trk('Credit note') },
]

const KIND_OF: Readonly<Record<string, DocKind>> = {
  ESTIMATE: 'estimate',
  SALES_DEBIT_NOTE: 'salesDebitNote',
  CREDIT_NOTE: 'creditNote',
}

/** Those that the trade has, and those that were chosen before: nobody could take them off otherwise. */
export const printDocsFor = (
  options: readonly PrintDoc[],
  { docs }: Pick<TradeProfile, 'docs'>,
  saved: readonly string[] | null | undefined,
): readonly PrintDoc[] =>
  options.filter(
    ({ value }) => docs.includes(KIND_OF[value] ?? 'invoice') || saved?.includes(value) === true,
  )

/** A bill of supply bears no tax that could be summed up. */
export const hsnSummaryOffered = (documentKind: string | null | undefined): boolean =>
  documentKind !== 'BILL_OF_SUPPLY'

export type PrintForm = Record<TextKey, string> &
  Record<SwitchKey, boolean> & {
    upiQrDocumentTypes: readonly string[]
    hsnSummaryDocumentTypes: readonly string[]
  }

const TEXTS: readonly TextKey[] = [
  ...BANK_FIELDS.map(({ key }) => key),
  'bankUpiId',
  'upiPayeeName',
  'googleReviewUrl',
  'signatoryName',
  'signatoryDesignation',
]

const valuesOf = (docs: readonly PrintDoc[]): string[] => docs.map(({ value }) => value)

/** The record as it stands in the boxes; without a list every document that the trade has is marked. */
export const printFormOf = (
  settings: PrintSettings,
  profile: Pick<TradeProfile, 'docs'>,
): PrintForm => ({
  ...(Object.fromEntries(TEXTS.map((key) => [key, settings[key] ?? ''])) as Record<
    TextKey,
    string
  >),
  showBankOnInvoice: settings.showBankOnInvoice ?? false,
  showMrpColumn: settings.showMrpColumn ?? true,
  showSalesperson: settings.showSalesperson ?? false,
  showGoogleReview: settings.showGoogleReview ?? false,
  upiQrDocumentTypes: settings.upiQrDocumentTypes ?? valuesOf(printDocsFor(QR_DOCS, profile, null)),
  hsnSummaryDocumentTypes:
    settings.hsnSummaryDocumentTypes ?? valuesOf(printDocsFor(HSN_DOCS, profile, null)),
})

const tidy = (key: string, value: unknown): unknown => {
  if (typeof value !== 'string') return value
  return key === 'bankIfsc' ? value.trim().toUpperCase() : value.trim()
}

/**
 * What was changed, and nothing else: another device may have changed the rest. What was emptied is sent
 * as empty, so that a closed account leaves the bills.
 */
export const printChanges = (
  settings: PrintSettings,
  typed: Partial<PrintForm>,
): Partial<PrintSettings> =>
  Object.fromEntries(
    Object.entries(typed)
      .map(([key, value]) => [key, tidy(key, value)] as const)
      .filter(
        ([key, value]) =>
          JSON.stringify(value) !==
          JSON.stringify(
            settings[key as keyof PrintForm] ?? (typeof value === 'string' ? '' : null),
          ),
      ),
  )

const CHECKS: Partial<Record<TextKey, { shape: RegExp; words: string }>> = {
  bankIfsc: { shape: IFSC_RE, words: trk('An IFSC looks like HDFC0001234') },
  bankUpiId: { shape: VPA_RE, words: trk('A UPI ID looks like {0}') },
  googleReviewUrl: {
    shape: REVIEW_URL_RE,
    words: trk('Paste the https:// link from your Google Business profile'),
  },
}

/** What is wrong with a text, to be filled with an example; null when nothing is. */
export function printProblem(form: PrintForm, key: TextKey): string | null {
  const text = String(tidy(key, form[key]))
  const check = CHECKS[key]
  return !check || text === '' || check.shape.test(text) ? null : check.words
}
