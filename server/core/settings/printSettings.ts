import { z } from 'zod'
import {
  IFSC_RE,
  type PrintSettings,
  REVIEW_URL_RE,
  VPA_RE,
} from '#/settings/business/rules/printSettings'
import type { Shop } from '../../frame/shop'

const words = (longest: number) => z.string().trim().max(longest)
/** An empty text takes it off the bills. */
const shaped = (longest: number, shape: RegExp, sentence: string) =>
  words(longest).refine((text) => text === '' || shape.test(text), sentence)

const DOCUMENTS = ['INVOICE', 'ESTIMATE', 'SALES_DEBIT_NOTE', 'CREDIT_NOTE'] as const
const documents = z.array(z.enum(DOCUMENTS)).max(DOCUMENTS.length)

/** What the shop prints on its bills. */
export const printSettingsInput = z
  .object({
    bankAccountName: words(140),
    bankName: words(140),
    bankAccountNumber: words(34),
    bankIfsc: shaped(11, IFSC_RE, 'An IFSC looks like HDFC0001234.'),
    bankBranch: words(140),
    showBankOnInvoice: z.boolean(),
    bankUpiId: shaped(100, VPA_RE, 'A UPI ID looks like name@bank.'),
    upiPayeeName: words(50),
    upiQrDocumentTypes: documents,
    hsnSummaryDocumentTypes: documents.nullable(),
    showMrpColumn: z.boolean(),
    showSalesperson: z.boolean(),
    showGoogleReview: z.boolean(),
    googleReviewUrl: shaped(300, REVIEW_URL_RE, 'The review link begins with https://.'),
    signatoryName: words(140),
    signatoryDesignation: words(100),
  })
  .partial()

export type KeptPrintSettings = z.output<typeof printSettingsInput>

export const START_PRINT: KeptPrintSettings = {
  bankUpiId: '',
  upiPayeeName: '',
  showBankOnInvoice: false,
}

export const printSettingsOf = (shop: Shop): KeptPrintSettings => ({
  ...START_PRINT,
  ...shop.records<KeptPrintSettings>('printSettings').find(shop.id),
})

export const savePrintSettings = (shop: Shop, changes: KeptPrintSettings): KeptPrintSettings =>
  shop.records<KeptPrintSettings>('printSettings').put(shop.id, changes, START_PRINT)

/** The documents by which a customer may pay. */
const PAID_FOR = ['INVOICE', 'ESTIMATE', 'SALES_DEBIT_NOTE'] as const
export type Printed = (typeof PAID_FOR)[number]
export const isPaidFor = (documentType: string): documentType is Printed =>
  PAID_FOR.some((one) => one === documentType)

/** Without a list every document that is to be paid has the code. */
export const hasUpiCode = (
  { upiQrDocumentTypes: types }: Pick<PrintSettings, 'upiQrDocumentTypes'>,
  document: Printed,
): boolean => !types || types.includes(document)

/** Null where the shop has not chosen, or has no choice: then the layout decides. */
export const hasHsnSummary = (
  { hsnSummaryDocumentTypes: types }: KeptPrintSettings,
  document: string,
): boolean | null =>
  DOCUMENTS.some((one) => one === document) && types ? types.some((one) => one === document) : null

/** When the look of the shop's documents last changed: phones keep pictures of them. */
export const lookChangedAt = (shop: Shop): string | null =>
  shop.row<{ at: string | null }>(
    `SELECT max(updated_at) AS at FROM records
     WHERE business_id = :business AND kind IN
       ('printSettings', 'billLook', 'printImage', 'preferences', 'business', 'customField', 'dsc')`,
  )?.at ?? null
