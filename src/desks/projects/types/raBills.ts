import type { EscalationFormula, EscalationNow } from '../rules/escalation'
import type { BoqUnit } from '../rules/measures'
import type { AdvanceBlock, RaLock } from '../rules/raWords'

/** An RA bill in money, in paise. */
export interface RaFigures {
  /** Before GST. */
  workDonePaise: number
  /** With GST, and the escalation that is a line of the bill. */
  grossPaise: number
  retentionPaise: number
  advanceRecoveredPaise: number
  liquidatedDamagesPaise: number
  labourCessPaise: number
  gstTdsPaise: number
  creditedPaise: number
  /** Not in what a phone has kept from before. */
  debitedPaise?: number
  netPayablePaise: number
}

export interface RaBillBody {
  measuredOn: string
  certifiedOn?: string | null
  /** What was measured to date. */
  lines: readonly { boqLineId: string; cumulativeQty: string }[]
  advanceRecoveredPaise?: number | null
  liquidatedDamagesPaise?: number | null
  notes?: string | null
  isFinal?: boolean
  escalation?: readonly EscalationNow[] | null
}

export interface RaPreviewBody extends RaBillBody {
  /** The RA bill that is changed. */
  raBillId?: string
  /** Asks what so much of this bill is, to recover it of the advance. */
  advancePercentBps?: number
}

export interface RaLine {
  boqLineId: string
  lineNo: number
  description: string
  unit: BoqUnit
  ratePaise: number
  previousQty: string
  thisQty: string
  cumulativeQty: string
}

interface RaDraft {
  figures?: RaFigures | null
  totals?: { totalTaxPaise: number } | null
  retentionBps: number
  /** Sentences that stop the bill. */
  problems: readonly string[]
}

export interface RaBill {
  id: string
  updatedAt: string
  projectId: string
  project: { name: string }
  clientName?: string | null
  ra: string
  number: string
  status: string
  measuredOn: string
  certifiedOn?: string | null
  isFinal: boolean
  notes?: string | null
  lines: readonly RaLine[]
  escalation?: readonly EscalationNow[] | null
  /** What that adds to the work. */
  escalatedPaise?: number
  /** The one that it was measured by, whatever the project has since. */
  escalationFormula?: EscalationFormula | null
  retentionBps: number
  figures?: RaFigures | null
  /** Its balance is null for whoever sees no payments. */
  invoice?: {
    id: string
    status: string
    totalTaxPaise: number
    balanceDuePaise: number | null
  } | null
  /** What the bill would be, while there is none. */
  draft?: RaDraft | null
  advanceRecoveredPaise: number
  liquidatedDamagesPaise: number
  advanceAppliedPaise: number
  advanceBlockedBecause?: AdvanceBlock | null
  lockedBecause?: RaLock | null
  editable: boolean
  cancellable: boolean
  cancelReason?: string | null
  /** So many days ago the work was measured, and no bill was made. */
  lateInvoiceWarning?: number | null
}

export type RaWarning =
  | { code: 'RA_ABOVE_SIGNED'; line: number; measuredQty: string; signedQty: string }
  | { code: 'RA_ABOVE_CONTRACT'; overPaise: number }

export interface RaPreview extends RaDraft {
  lines: readonly { boqLineId: string; previousQty: string; thisQty: string }[]
  warnings: readonly RaWarning[]
  escalation?: {
    rows: readonly { name: string; paise: number }[]
    paise: number
    billed: boolean
  } | null
  advanceLeftPaise: number
  /** Null while nothing is measured. */
  suggestedAdvancePaise?: number | null
}

export interface RaListEntry {
  id: string
  ra: string
  projectName?: string | null
  number: string
  measuredOn: string
  clientName?: string | null
  figures?: RaFigures | null
  status: string
  invoice?: { status: string } | null
}
