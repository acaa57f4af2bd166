import type { EscalationFormula } from '../rules/escalation'
import type { BoqUnit } from '../rules/measures'
import type { RetentionStage } from '../rules/retention'
import type { ProjectStep } from '../rules/steps'
import type { ProjectPayMode, RetentionDue } from '../rules/words'
import type { RaFigures } from './raBills'

/** What a project and a BOQ line are worked out with. */
export interface ContractSettings {
  /** The retention that a new project starts with. */
  retentionBps: number
  /** How far above a line's contract quantity work may be measured. */
  overrunBps: number
}

export type RetentionBase = 'GROSS' | 'TAXABLE'

/** A project as it is typed. A change sends what was changed, and null for what was emptied. */
export interface ProjectBody {
  contactId: string
  name: string
  contractValuePaise: number
  startOn: string
  /** Without one the server gives it. */
  code?: string
  siteAddress?: string | null
  siteStateCode?: string | null
  workOrderNo?: string | null
  workOrderDate?: string | null
  /** Without it the project starts with the business's own. */
  retentionBps?: number | null
  retentionBase: RetentionBase
  expectedEndOn?: string | null
  retentionDueOn?: string | null
  retentionSlabs: readonly RetentionStage[]
  emdPaise: number
  securityDepositPaise: number
  bankGuaranteePaise: number
  bankGuaranteeNo?: string | null
  bankGuaranteeValidTill?: string | null
  notes?: string | null
}

export interface BoqLineBody {
  /** Of a line that is there already. */
  id?: string
  /** The id of a new one: by it a line can be measured that still waits on the phone. */
  newId?: string
  description: string
  unit: BoqUnit
  contractQty: string
  ratePaise: number
  serviceItemId?: string
  siteStateCode?: string
}

export interface BoqLine {
  id: string
  lineNo: number
  description: string
  unit: BoqUnit
  contractQty: string
  ratePaise: number
  isActive: boolean
  /** Measured to date on RA bills. */
  billedQty: string
  locked?: boolean
  /** The order that brought it: its quantity, rate and unit change only by another one. */
  variationId?: string | null
  serviceItemId?: string | null
  siteStateCode?: string | null
}

/** A BOQ line as it is measured. */
export interface AbstractLine {
  boqLineId: string
  lineNo: number
  description: string
  unit: BoqUnit
  ratePaise: number
  contractQty: string
  billedToDate: string
  /** On the latest RA bill. */
  thisBill: string
  balanceQty: string
}

export interface ProjectRaBill {
  id: string
  ra: string
  number: string
  measuredOn: string
  status: string
  figures?: RaFigures | null
  invoice?: { id: string; status: string } | null
  retentionHeldPaise?: number | null
}

interface RefundVoucher {
  id: string
  number: string
  amountPaise: number
  refundedOn: string
  taxPaise: number
}

export interface ProjectAdvance {
  id: string
  amountPaise: number
  receivedAt: string
  voucher?: { id: string; number: string; taxPaise: number } | null
  refundVouchers: readonly RefundVoucher[]
}

export interface RetentionRelease {
  id: string
  number: string
  amountPaise: number
  releasedOn: string
  bills: readonly { ra: string }[]
}

/** Where a project stands in money, in paise. What was paid is null for whoever sees no payments. */
export interface ProjectFigures {
  /** As signed, with the variation orders since. */
  contractValuePaise: number
  originalContractValuePaise: number
  variationPaise: number
  boqTotalPaise: number
  boqOverContractPaise: number
  workBilledPaise: number
  workLeftPaise: number
  workOverContractPaise: number
  grossBilledPaise: number
  receivedOnBillsPaise: number | null
  /** What the client is asked for now or soon: without what he holds back, and the advance recovered. */
  dueOnBillsPaise: number | null
  notYetDueOnBillsPaise: number | null
  overdueOnBillsPaise: number | null
  tdsKeptPaise: number | null
  retentionWithheldPaise: number
  retentionReleasedPaise: number | null
  retentionHeldPaise: number
  /** What may still be released. */
  retentionOutstandingPaise: number
  advanceReceivedPaise: number | null
  advanceRecoveredPaise: number
  /** Set aside on RA bills that have no issued bill yet. */
  advanceReservedPaise: number
  advanceLeftPaise: number
  advanceGstPaise: number | null
  unbilledRaBills: number
}

export interface ContractProject extends Omit<ProjectBody, 'retentionBps'> {
  id: string
  updatedAt: string
  code: string
  retentionBps: number
  status: ProjectStep
  statusNote?: string | null
  clientName?: string | null
  overrunBps: number
  boq: readonly BoqLine[]
  /** What a form of the bill of quantities began with. */
  boqUpdatedAt?: string | null
  abstract: readonly AbstractLine[]
  raBills: readonly ProjectRaBill[]
  latestRa?: string | null
  advances: readonly ProjectAdvance[]
  retentionReleases?: readonly RetentionRelease[]
  retentionDue: RetentionDue
  /** Nothing while the guarantee has time. */
  bankGuaranteeState?: 'EXPIRED' | 'DUE_SOON' | null
  escalationFormula?: EscalationFormula | null
  labourCessBps?: number | null
  gstTdsBps?: number | null
  completedOn?: string | null
  completionNote?: string | null
  defectLiabilityMonths?: number | null
  defectLiabilityEndsOn?: string | null
  figures: ProjectFigures
}

export interface ProjectListEntry {
  id: string
  code: string
  name: string
  clientName?: string | null
  workOrderNo?: string | null
  /** How many. */
  raBills?: number
  lastRa?: string | null
  contractValuePaise: number
  status: ProjectStep
}

/** Sums over the documents that name a project; what this person may not see is missing. */
export interface ProjectCosts {
  purchases: ChargedDocuments
  expenses: ChargedDocuments
  materials: {
    count: number
    valuePaise?: number | null
    items: readonly {
      productId: string
      name: string
      quantity: string
      unit?: string | null
      valuePaise?: number | null
    }[]
  }
  challans: { count: number }
}

interface ChargedDocuments {
  count: number
  taxablePaise?: number | null
  totalPaise?: number | null
}

export interface AdvanceExtra {
  receivedOn?: string
  instrumentNo?: string
  bankAccountId?: string
  siteStateCode?: string
}

export interface RetentionReleaseBody {
  amountPaise: number
  source: ProjectPayMode
  releasedOn?: string
  instrumentNo?: string
  bankAccountId?: string
  /** Without one the oldest bills are paid first. */
  raBillId?: string
}

export interface RetentionRegister {
  items: readonly {
    projectId: string
    name: string
    code: string
    clientName?: string | null
    dueState: RetentionDue
    withheldPaise: number
    releasedPaise: number
    heldPaise: number
    dueOn?: string | null
  }[]
  totals: { heldPaise: number; overduePaise: number }
}
