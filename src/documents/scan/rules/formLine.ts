/*
 * Turns a scanned draft into the texts with which the purchase form starts: `formLineOf` for a
 * row, `headOf` for the top of the bill. Missing values become empty texts instead of null. Along
 * with its texts a row carries what a person has to look at, gathered from the server's remarks
 * and from what is empty or doubtful in the row itself; `lineNeedsCheck` reads that result.
 */
import { paiseToInput, qtyText } from '#/billing/units'
import type { ScanDraftV2, ScanLine } from './scanDraft'

/** A box of the form that somebody has to look at. */
export type ReviewField =
  | 'description'
  | 'hsnCode'
  | 'quantity'
  | 'unitCost'
  | 'discount'
  | 'gstRate'
  | 'item'
  | 'packQty'

/** The server's words for these boxes, in small letters alone. */
const REVIEW_FIELD_WORDS: Readonly<Record<ReviewField, readonly string[]>> = {
  description: ['description', 'name', 'item', 'itemname', 'productname'],
  hsnCode: ['hsn', 'hsncode', 'sac'],
  quantity: ['quantity', 'qty'],
  unitCost: ['unitcost', 'unitcostpaise', 'rate', 'unitprice', 'price'],
  discount: ['discount', 'discountpaise'],
  gstRate: ['gst', 'gstrate', 'gstratebps', 'tax', 'taxrate'],
  item: ['match', 'matchedproductid', 'product', 'productid', 'matchconfidence'],
  packQty: ['packqty', 'pack', 'packsize'],
}

/**
 * Turned round for looking up a word. A word listed under two fields would go to the later one, so
 * each may stand only once; "item" leads to the description, not to the field `item`.
 */
const FIELD_OF = new Map(
  Object.entries(REVIEW_FIELD_WORDS).flatMap(([field, words]) =>
    words.map((word) => [word, field as ReviewField] as const),
  ),
)

/**
 * Small letters come first, since the pattern would drop capitals: "GST rate" becomes "gstrate".
 * Null means that the word names no box.
 */
export const reviewFieldOf = (word: string): ReviewField | null =>
  FIELD_OF.get(word.toLowerCase().replace(/[^a-z]/g, '')) ?? null

/** A line as the boxes of the purchase form start. */
export interface ScanFormLine {
  description: string
  hsnCode: string
  quantity: string
  unit: string
  packQty: string
  packUnit: string
  unitCost: string
  discount: string
  /** In per cent, without its sign. */
  gstRate: string
  productId: string | null
  /** What has to be looked at. */
  review: readonly ReviewField[]
  /**
   * Remarks of the server that name no box, kept as they were written.
   */
  notes: readonly string[]
}

const trimmed = (text: string | null | undefined): string => text?.trim() ?? ''

/** 1250 basis points are 12.5. */
export const bpsText = (bps: number): string => String(bps / 100)

/**
 * Zero is an amount and is shown; only a missing one leaves the box empty.
 */
const moneyText = (paise: number | null | undefined): string =>
  typeof paise === 'number' ? paiseToInput(paise) : ''

export function formLineOf(line: ScanLine): ScanFormLine {
  // A set, because the server and the rules below may name the same box.
  const review = new Set<ReviewField>()
  const notes: string[] = []
  for (const entry of line.needsReview ?? []) {
    const field = reviewFieldOf(entry)
    if (field) review.add(field)
    else if (entry.trim()) notes.push(entry.trim())
  }
  const productId = line.matchedProductId || null
  // "34.01" becomes "3401". A pack unit without a quantity is dropped, and a discount of zero
  // counts as none, while a GST rate of zero is kept as "0" and so is not taken for missing.
  const texts = {
    description: trimmed(line.description),
    hsnCode: (line.hsnCode ?? '').replace(/\D/g, ''),
    quantity: qtyText(line.quantity),
    unit: trimmed(line.unit),
    packQty: qtyText(line.packQty),
    packUnit: line.packQty ? trimmed(line.packUnit) : '',
    unitCost: moneyText(line.unitCostPaise),
    discount: line.discountPaise ? moneyText(line.discountPaise) : '',
    gstRate: typeof line.gstRateBps === 'number' ? bpsText(line.gstRateBps) : '',
  }
  // Tests the finished texts, so an HSN code without a single digit counts as missing too. Unit
  // and pack may stay empty.
  for (const field of ['description', 'quantity', 'unitCost', 'hsnCode', 'gstRate'] as const) {
    if (texts[field] === '') review.add(field)
  }
  // A discount is flagged even when it was read without trouble.
  if ((line.discountPaise ?? 0) > 0) review.add('discount')
  if (productId && line.matchConfidence === 'low') review.add('item')
  return { ...texts, productId, review: [...review], notes }
}

export const lineNeedsCheck = ({ review, notes }: ScanFormLine): boolean =>
  review.length > 0 || notes.length > 0

export interface ScanHead {
  supplierName: string
  supplierGstin: string
  billNumber: string
  /** "YYYY-MM-DD", or empty. */
  billDate: string
  dueDate: string
}

/**
 * Keeps the first ten characters of a timestamp without shifting time zones; "1/12/2026" has
 * another shape and gives an empty text.
 */
const dayOf = (date: string | null | undefined): string =>
  /^\d{4}-\d{2}-\d{2}/.exec(date ?? '')?.[0] ?? ''

export const headOf = ({
  supplier,
  invoiceNumber,
  invoiceDate,
  dueDate,
}: ScanDraftV2): ScanHead => ({
  supplierName: trimmed(supplier?.name),
  supplierGstin: trimmed(supplier?.gstin).toUpperCase(),
  billNumber: trimmed(invoiceNumber),
  billDate: dayOf(invoiceDate),
  dueDate: dayOf(dueDate),
})
