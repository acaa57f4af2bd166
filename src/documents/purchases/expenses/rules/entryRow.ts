import type { PayMode } from '#/documents/purchases/rules/payModes'

/** An expense or other income, as the list and its form know it. */
export interface EntryListRow {
  id: string
  date: string
  category: string | null
  party: string | null
  source: PayMode
  taxablePaise: number
  gstPaise: number
  gstRateBps: number
  totalPaise: number
  stage: string
  bankAccountId: string | null
  itcDecision: 'ALLOW' | 'BLOCK' | null
  itcBlockedClause: string | null
  vendorGstin: string | null
  contractProjectId: string | null
  vehicleNo: string | null
  tdsPaise: number
  tdsSection: string | null
  /** Only of one that was cancelled. */
  cancelReason?: string
}

/** Of all entries of a side. */
export interface EntrySummary {
  totalPaise: number
  gstPaise: number
  cashPaise: number
  bankLikePaise: number
  otherPaise: number
  needsFinishing: number
}
