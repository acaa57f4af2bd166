import type { ServerDocLine } from '#/documents/rules/savedLine'
import type { EstimateStatus } from '#/documents/sales/client'
import type { AdvanceVoucher, RefundVoucher } from '#/documents/orders/client'
import type { DamageMark } from '../garage/rules/damage'
import type { JobApproval } from '../garage/rules/jobCodes'
import type { JobStatus } from './jobSteps'
import type { JobKind } from './kindsFor'

/** What a list shows of a job order. */
export interface JobListItem {
  id: string
  number: string
  kind?: JobKind | null
  status: JobStatus
  customerName: string | null
  itemName: string
  serialNo: string | null
  /** The day promised to the customer; of an event, its first day. */
  dueDate: string | null
  /** Told to the customer. */
  estimatePaise: number | null
  /** What parts and labour come to today, with GST; null without any. */
  linesTotalPaise?: number | null
  /** Set while there is a bill that is not cancelled. */
  invoiceId: string | null
  billStatus?: string | null
  /** What the customer has still to pay of an issued bill. */
  duePaise?: number
  /** An estimate was made for it, and not declined. The server's list has 0 and 1. */
  isOffered?: boolean | number
  venue?: string | null
  eventSlot?: string | null
  eventDays?: number | null
  guests?: number | null
}

/** The bill that was made from a job. */
export interface JobInvoice {
  id: string
  status: string
  /** Null while it is a draft. */
  invoiceNumber: string | null
  totalPaise: number
  balanceDuePaise: number
  /** What an advance can pay of it. */
  forAdvancePaise?: number
}

export interface JobAdvance {
  id: string
  paymentId: string
  receivedAt: string
  source: string
  amountPaise: number
  /** What no bill has had of it yet. */
  unappliedAmountPaise: number
  voucher: AdvanceVoucher | null
  refundVouchers: readonly RefundVoucher[]
}

interface Repair {
  /** Shown on the screen, and nowhere else: only `getJobOrder` gives it. */
  lockCode?: string | null
  hasLockCode?: boolean
  /** When the customer agreed that data may be lost. */
  dataWaiverAt?: string | null
  /** Of a repair, or of a garage's labour. */
  warrantyDays?: number | null
  /** The last day of it, once the job is delivered. */
  repairWarrantyTill?: string | null
}

interface Garage {
  kmReading?: number | null
  fuelLevel?: string | null
  vehicleMake?: string | null
  vehicleYear?: number | null
  insurerName?: string | null
  insuranceClaimNo?: string | null
  policyNo?: string | null
  surveyorName?: string | null
  claimType?: string | null
  insurerSharePaise?: number | null
  customerSharePaise?: number | null
  pickupDrop?: string | null
  pickupAddress?: string | null
  warrantyKm?: number | null
  nextAfterKm?: number | null
  nextAfterMonths?: number | null
  damageMarks?: readonly DamageMark[] | null
  /** Null while it is simply being worked on. */
  stage?: string | null
  startedAt?: string | null
  labourMinutes?: number | null
  approvals?: readonly JobApproval[]
  estimateAnswer?: JobApproval['decision'] | null
  estimates?: readonly {
    id: string
    estimateNumber: string | null
    totalPaise: number
    status: EstimateStatus
  }[]
  estimateVsBill?: { estimatePaise: number; billPaise: number; differencePaise: number } | null
}

interface Tailoring {
  /** By the names of the measures. */
  measurements?: Readonly<Record<string, string>> | null
  trialDate?: string | null
  karigarPieces?: number | null
  karigarRatePaise?: number | null
  karigarPayPaise?: number | null
}

export interface AdvanceStep {
  dueOn: string
  amountPaise: number
  note: string | null
}

export interface VendorCost {
  vendor: string
  what: string | null
  amountPaise: number
  paidPaise: number
}

interface Event {
  rateBasis?: string | null
  ratePaise?: number | null
  balanceDueOn?: string | null
  depositPaise?: number | null
  advancePlan?: readonly AdvanceStep[] | null
  vendorCosts?: readonly VendorCost[] | null
  advanceSchedule?: {
    rows: readonly (AdvanceStep & { state: string })[]
    plannedPaise: number
    dueNowPaise: number
  } | null
  eventBalancePaise?: number | null
  vendorTotals?: { totalPaise: number; paidPaise: number; duePaise: number } | null
}

export interface PrintProof {
  state: 'SENT' | 'CHANGES' | 'APPROVED'
  on: string | null
  note: string | null
}

export interface PrintJob {
  sizeText: string
  paperGsm: number | null
  paperKind: string
  colours: string
  printQty: number | null
  plates: number | null
  setupChargePaise: number | null
  proofs: readonly (PrintProof & { round?: number })[]
}

interface Print {
  printJob?: PrintJob | null
  printCosting?: {
    materialsPaise: number
    toldPaise: number | null
    marginPaise: number | null
    costPerCopyPaise: number | null
    uncostedRows: number
  } | null
  hasArtwork?: boolean
  artworkName?: string | null
}

export interface JobMaterial {
  productId: string
  /** Decimal text. */
  quantity: string
}

interface Materials {
  materials?: readonly JobMaterial[] | null
  materialsUsed?: readonly { productId: string; name: string }[] | null
}

/** The ticket for work that a customer leaves with the shop. */
export interface JobOrder extends JobListItem, Repair, Garage, Tailoring, Event, Print, Materials {
  updatedAt: string
  contactId: string
  customerPhone: string | null
  problem: string
  accessories: string | null
  technician: string | null
  notes: string | null
  cancelReason?: string | null
  /** Parts and labour. One without an item or service is labour that was written down as mere text. */
  lines: readonly ServerDocLine[]
  invoice: JobInvoice | null
  /** All that was taken on the job so far. */
  advancePaise: number
  advances?: readonly JobAdvance[]
  /** What the customer has to pay; null while there is no bill. */
  toPayPaise: number | null
  /** What a cashless insurer still owes of the bill. */
  insurerDuePaise?: number | null
}

export const hasBill = ({ invoiceId }: Pick<JobOrder, 'invoiceId'>): boolean => Boolean(invoiceId)

/** There is no bill yet. What has neither estimate nor parts and labour was done for nothing. */
export const awaitsBill = (
  job: Pick<JobListItem, 'invoiceId' | 'estimatePaise' | 'linesTotalPaise' | 'isOffered'>,
): boolean => !hasBill(job) && Boolean(job.estimatePaise || job.linesTotalPaise || job.isOffered)

/** What finished work came to that is called off: the owner hears of it, and a till asks a manager first. */
export const droppedPaise = ({
  status,
  estimatePaise,
  linesTotalPaise,
}: {
  status: string
  estimatePaise?: number | null | undefined
  linesTotalPaise?: number | null | undefined
}): number => (status === 'READY' ? (estimatePaise ?? linesTotalPaise ?? 0) : 0)

/** Done for nothing, with parts from the shelf: only a bill takes them out of stock, also one of ₹0. */
export const partsStayInStock = (job: JobOrder): boolean =>
  !hasBill(job) && !awaitsBill(job) && job.lines.some(({ productId }) => productId)

/** Nobody is asked for its money: a draft that was never issued is no bill. */
export const isUnbilled = (job: JobListItem): boolean =>
  awaitsBill(job) || job.billStatus === 'DRAFT'
