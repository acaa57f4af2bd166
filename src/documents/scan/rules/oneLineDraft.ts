import { isScanDraftV2, type ScanDraftV2 } from './scanDraft'

/** A reader that is not up to date gives one row of a bill, or the rows of a longer one as notes. */
export interface ScanDraftV1 {
  vendorName?: string | null
  vendorGstin?: string | null
  billNumber?: string | null
  billDate?: string | null
  itemDescription?: string | null
  quantity?: number | null
  unitCostPaise?: number | null
  gstRateBps?: number | null
  /** A row of the bill on each line. */
  notes?: string | null
}

/** What the server says about a draft's fields. */
export interface FieldNotes {
  scannedHsnCode?: string | null
  rateReview?: {
    scannedRateBps?: number | null
    /** As the law has it. */
    engineRateBps?: number | null
    message: string
  } | null
  missingFields: readonly string[]
  corrections: readonly string[]
}

interface Read {
  draft?: ScanDraftV1 | null
  draftV2?: ScanDraftV2 | null
  fieldNotes?: FieldNotes | null
}

/** The draft of a paper, whichever reader it comes from; null where nothing was read. */
export function draftOf({ draft, draftV2, fieldNotes }: Read): ScanDraftV2 | null {
  if (isScanDraftV2(draftV2)) return draftV2
  if (!draft) return null
  const { itemDescription, quantity, unitCostPaise, gstRateBps, notes } = draft
  const rows = itemDescription ? [] : (notes ?? '').split('\n').filter((row) => row.trim())
  const hsnCode = fieldNotes?.scannedHsnCode ?? null
  return {
    version: 2,
    documentKind: 'PURCHASE_BILL',
    supplier: { name: draft.vendorName ?? null, gstin: draft.vendorGstin ?? null },
    invoiceNumber: draft.billNumber ?? null,
    invoiceDate: draft.billDate ?? null,
    lines:
      rows.length > 0
        ? rows.map((description) => ({ description }))
        : [
            {
              description: itemDescription ?? null,
              quantity: quantity ?? null,
              unitCostPaise: unitCostPaise ?? null,
              gstRateBps: gstRateBps ?? null,
              hsnCode,
            },
          ],
  }
}
