import type { BoqUnit, MeasuredRow } from '../rules/measures'

// The measurement book

export interface SheetRowBody extends MeasuredRow {
  boqLineId: string
  /** Where it was measured. */
  particulars: string
}

export interface SheetBody {
  measuredOn: string
  notes?: string | null
  rows: readonly SheetRowBody[]
}

export interface SheetHead {
  id: string
  number: string
  /** "SIGNED", "CANCELLED", or what the server calls one that is neither. */
  status: string
  measuredOn: string
  rowCount: number
  signedByName?: string | null
  signedByRole?: string | null
}

export interface MeasurementSheet extends SheetHead {
  updatedAt: string
  editable: boolean
  notes?: string | null
  rows: readonly (SheetRowBody & {
    rowNo: number
    lineNo: number
    description: string
    unit: BoqUnit
    qty: string
  })[]
  abstract: readonly MeasuredLine[]
  signedOn?: string | null
  cancelReason?: string | null
}

interface MeasuredLine {
  boqLineId: string
  lineNo: number
  description: string
  unit: BoqUnit
  qty: string
}

export interface SheetList {
  items: readonly SheetHead[]
  signedTotals: readonly (Omit<MeasuredLine, 'qty'> & { signedQty: string; billedQty: string })[]
}

export interface Signature {
  signedByName: string
  signedByRole?: string
  /** A PNG picture as a data URL. */
  signatureImage: string
}

// Variation orders

export type VariationLineBody =
  | { kind: 'ADD'; description: string; unit: BoqUnit; qty: string; ratePaise: number }
  | { kind: 'CHANGE'; boqLineId: string; qty: string }

export interface VariationBody {
  orderedOn: string
  title: string
  reason?: string | null
  clientRef?: string | null
  lines: readonly VariationLineBody[]
}

export interface VariationOrder extends Omit<VariationBody, 'lines'> {
  id: string
  updatedAt: string
  number: string
  status: 'DRAFT' | 'APPROVED' | 'REJECTED'
  decidedByName?: string | null
  decisionNote?: string | null
  valuePaise: number
  lines: readonly {
    kind: 'ADD' | 'CHANGE'
    boqLineId?: string | null
    lineNo?: number | null
    description: string
    unit: BoqUnit
    qty: string
    ratePaise: number
    valuePaise: number
  }[]
}

export interface VariationList {
  items: readonly VariationOrder[]
  contractValuePaise: number
  originalContractValuePaise: number
  variationPaise: number
}

export interface VariationDecision {
  decision: 'APPROVED' | 'REJECTED'
  decidedByName: string
  decidedOn: string
  decisionNote?: string
}

// What a project earns

export interface ProjectProfit {
  contractValuePaise: number
  workBilledPaise: number
  purchasesPaise?: number | null
  expensesPaise?: number | null
  labourPaise?: number | null
  materialsPaise?: number | null
  /** On what was bought and spent, where the shop gets none back. */
  lostGstPaise?: number | null
  totalCostPaise?: number | null
  /** Below zero for a loss. */
  profitPaise?: number | null
  marginBps?: number | null
  materialsWithoutCost: number
  unbilledRaBills: number
}

export interface ProjectMaterials {
  items: readonly {
    key: string
    name: string
    unit?: string | null
    boughtQty: string
    boughtPaise?: number | null
    issuedQty: string
    issuedPaise?: number | null
    totalPaise?: number | null
    /** Bought and issued cannot be matched: somebody has to look. */
    possibleDoubleCount: boolean
  }[]
}

export interface ProjectsProfit {
  items: readonly {
    projectId: string
    name: string
    code: string
    workBilledPaise: number
    totalCostPaise?: number | null
    profitPaise?: number | null
    marginBps?: number | null
  }[]
  totals: { profitPaise?: number | null; marginBps?: number | null }
}

// Labour

export interface NewSiteWorker {
  name: string
  skill?: string | null
  dailyWagePaise: number
  /** For an hour over; without one, an eighth of the day. */
  otHourPaise?: number | null
}

export interface SiteWorkerBody extends NewSiteWorker {
  phone?: string | null
  isActive: boolean
}

export interface SiteWorker extends SiteWorkerBody {
  id: string
}

export interface MusterMark {
  workerId: string
  /** 0, 1 or 2. */
  halfDays: number
  otMinutes: number
}

export interface MusterWeek {
  entries: readonly (MusterMark & { day: string; onSheet: boolean })[]
}

export interface WageSheetBody {
  /** The Monday of the week. */
  weekFrom: string
  deductions?: readonly { workerId: string; paise: number }[]
}

export interface WageSheetHead {
  id: string
  weekFrom: string
  weekTo: string
  status: 'DRAFT' | 'PAID' | 'CANCELLED'
  workers: number
  netPaise: number
}

export interface WageSheet extends WageSheetHead {
  number: string
  days: readonly string[]
  /** Half days by worker and day: "worker|2026-12-21". */
  grid: Readonly<Partial<Record<string, number>>>
  lines: readonly {
    workerId: string
    workerName: string
    otMinutes: number
    earnedPaise: number
    deductionPaise: number
    netPaise: number
  }[]
  earnedPaise: number
  deductionPaise: number
  paidOn?: string | null
  cancelReason?: string | null
}

export interface WagePayment {
  source: 'CASH' | 'UPI' | 'BANK'
  paidOn: string
}
