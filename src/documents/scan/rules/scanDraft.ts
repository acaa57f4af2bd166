/** What a paper is. */
export type DocumentKind =
  | 'PURCHASE_BILL'
  | 'EXPENSE_RECEIPT'
  | 'SUPPLIER_CREDIT_NOTE'
  | 'SUPPLIER_DEBIT_NOTE'
  | 'DELIVERY_CHALLAN'
  | 'EWAY_BILL'
  | 'SUPPLIER_QUOTATION'
  | 'OTHER'

export interface ScanLine {
  description?: string | null
  hsnCode?: string | null
  quantity?: number | string | null
  /** The unit in which it was bought, as printed. */
  unit?: string | null
  /** Pieces in one such unit. */
  packQty?: number | string | null
  packUnit?: string | null
  unitCostPaise?: number | null
  discountPaise?: number | null
  gstRateBps?: number | null
  lineTotalPaise?: number | null
  matchedProductId?: string | null
  /** "low" marks a doubtful match. */
  matchConfidence?: string | null
  /** Fields to look at, or remarks in words. */
  needsReview?: readonly string[] | null
}

/** A supplier's paper as the server has read it. */
export interface ScanDraftV2 {
  version: 2
  documentKind?: DocumentKind | null
  /** "UNCLEAR" where it may not belong to the business. */
  relevance?: string | null
  supplier?: {
    name?: string | null
    gstin?: string | null
    address?: string | null
    stateCode?: string | null
    phone?: string | null
  } | null
  invoiceNumber?: string | null
  invoiceDate?: string | null
  dueDate?: string | null
  notes?: string | null
  /** As printed. */
  totals?: { taxablePaise?: number | null; totalPaise?: number | null } | null
  pages?: number | null
  lines: readonly ScanLine[]
  questions?: readonly { code?: string | null; lineIndex?: number | null }[] | null
  checks?: readonly { code?: string | null; message?: string | null }[] | null
}

/** A draft with what was answered, and the scan that it came from. */
export interface ScannedPaper {
  id?: string | undefined
  draft: ScanDraftV2
}

export function isScanDraftV2(value: unknown): value is ScanDraftV2 {
  if (typeof value !== 'object' || value === null) return false
  return 'version' in value && value.version === 2 && 'lines' in value && Array.isArray(value.lines)
}
