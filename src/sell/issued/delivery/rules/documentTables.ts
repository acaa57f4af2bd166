import { trk } from '#/i18n/tr'

/** What documents there are, and in which ways they are put on paper. Captions are translated where shown. */

interface Choice<Value extends string = string> {
  value: Value
  label: string
}

export const DOCUMENT_TYPES = [
  { value: 'INVOICE', label: trk('Invoice') },
  { value: 'ESTIMATE', label: trk('Estimate') },
  { value: 'CREDIT_NOTE', label: trk('Credit note') },
  { value: 'SALES_DEBIT_NOTE', label: trk('Debit note') },
  { value: 'DELIVERY_CHALLAN', label: trk('Challan') },
  { value: 'RECEIPT', label: trk('Receipt') },
] as const satisfies Choice[]

/** The names that trade profiles and templates have for the types. */
export const DOC_KEY: Readonly<Record<string, string>> = {
  INVOICE: 'invoice',
  ESTIMATE: 'estimate',
  CREDIT_NOTE: 'creditNote',
  SALES_DEBIT_NOTE: 'salesDebitNote',
  DELIVERY_CHALLAN: 'challan',
  RECEIPT: 'receipt',
  SALES_ORDER: 'salesOrder',
  PURCHASE_ORDER: 'purchaseOrder',
  SUPPLIER_DEBIT_NOTE: 'supplierDebitNote',
  PURCHASE_BILL: 'purchaseBill',
  JOB_ORDER: 'jobOrder',
}

export const PRINT_FORMATS = [
  { value: 'A4', label: 'A4' },
  { value: 'A5', label: 'A5' },
  { value: 'THERMAL_80', label: '80mm' },
  { value: 'THERMAL_58', label: '58mm' },
] as const satisfies Choice[]

export type PrintFormat = (typeof PRINT_FORMATS)[number]['value']

/** On a roll, and not on sheets. */
export const isThermal = (format: string): boolean => format.startsWith('THERMAL')

/** Shown until the server has sent its own list, which may hold more. */
export const TEMPLATES: readonly Choice[] = [
  { value: 'CLASSICAL', label: trk('Classic') },
  { value: 'MINIMAL', label: trk('Minimal') },
  { value: 'BRAND_FORWARD', label: trk('Letterhead') },
  { value: 'MODERN', label: trk('Modern') },
  { value: 'BOLD_HEADER', label: trk('Bold header') },
  { value: 'ELEGANT_SERIF', label: trk('Elegant serif') },
  { value: 'COMPACT', label: trk('Compact') },
  { value: 'RETAIL', label: trk('Retail') },
  { value: 'WHOLESALE', label: trk('Wholesale') },
  { value: 'PHARMACY', label: trk('Pharmacy') },
  { value: 'RESTAURANT', label: trk('Restaurant') },
  { value: 'GARMENTS', label: trk('Garments') },
  { value: 'SERVICES', label: trk('Services') },
  { value: 'TRANSPORT', label: trk('Transport') },
  { value: 'EXPORT', label: trk('Export / SEZ') },
  { value: 'COLOURFUL', label: trk('Colourful') },
  { value: 'MONOCHROME', label: trk('Monochrome') },
]

export const BILL_COLOURS: readonly Choice[] = [
  { value: 'PEACOCK_TEAL', label: trk('Peacock Teal') },
  { value: 'BLACK_WHITE', label: trk('Black & White') },
  { value: 'SAFFRON', label: trk('Saffron / Orange') },
  { value: 'ROYAL_BLUE', label: trk('Royal Blue') },
  { value: 'RUBY_RED', label: trk('Ruby Red') },
  { value: 'FOREST_GREEN', label: trk('Forest Green') },
  { value: 'PURPLE', label: trk('Purple') },
  { value: 'CHARCOAL', label: trk('Charcoal') },
]

/** The printed words are the law's, in every language of the application. */
export const COPIES = [
  { value: 'ORIGINAL', label: trk('Original'), printed: 'Original for recipient' },
  { value: 'DUPLICATE', label: trk('Duplicate'), printed: 'Duplicate for transporter' },
  { value: 'TRIPLICATE', label: trk('Triplicate'), printed: 'Triplicate for supplier' },
] as const

export type Copy = (typeof COPIES)[number]['value']

/** Of a challan nobody is the recipient of a supply: the law names its copies otherwise. */
const CHALLAN_COPIES: Readonly<Record<Copy, string>> = {
  ORIGINAL: 'Original for consignee',
  DUPLICATE: 'Duplicate for transporter',
  TRIPLICATE: 'Triplicate for consignor',
}

export function copyPrinted(copy: string, documentType = 'INVOICE'): string {
  const found = COPIES.find(({ value }) => value === copy)
  if (!found) return ''
  return documentType === 'DELIVERY_CHALLAN' ? CHALLAN_COPIES[found.value] : found.printed
}

/** What each block of the preview needs: nothing, the server's details of the bill, or its own PDF. */
export const PRINT_OPTIONS = [
  { key: 'hsn', label: trk('HSN codes'), needs: null },
  { key: 'words', label: trk('Amount in words'), needs: 'online' },
  { key: 'bank', label: trk('Bank details'), needs: 'online' },
  { key: 'sign', label: trk('Signature'), needs: 'online' },
  { key: 'logo', label: trk('Business logo'), needs: 'pdf' },
  { key: 'qr', label: trk('UPI QR code'), needs: 'pdf' },
  { key: 'terms', label: trk('Terms & conditions'), needs: 'pdf' },
] as const

export type PrintOption = (typeof PRINT_OPTIONS)[number]['key']

/** The most documents that one merged PDF holds. */
export const BULK_MAX = 200
