import type { DeskPaySource } from './fees'

export const UNIT_KINDS = ['BOX', 'ROUTER', 'ONU', 'OTHER'] as const
export type UnitKind = (typeof UNIT_KINDS)[number]

export const UNIT_STATUSES = ['IN_STOCK', 'ISSUED', 'FAULTY', 'LOST'] as const
export type UnitStatus = (typeof UNIT_STATUSES)[number]

/** How a unit came back. */
export type UnitCondition = 'OK' | 'FAULTY' | 'LOST'

/** A set-top box, a router or whatever else a subscriber has of the operator. */
export interface CableUnit {
  id: string
  serial: string
  kind: UnitKind
  model: string | null
  status: UnitStatus
  holderName?: string | null
  accountNo?: string | null
  area?: string | null
  issuedOn?: string | null
  /** Held for the unit, and given back with it. */
  depositPaise?: number
  /** How the deposit was paid. */
  depositSource?: DeskPaySource
}

export interface CableUnits {
  items: readonly CableUnit[]
  counts: readonly { status: UnitStatus; count: number }[]
  depositHeldPaise: number
}

export const COMPLAINT_KINDS = [
  'NO_SIGNAL',
  'SLOW_NET',
  'BILLING',
  'BOX_FAULT',
  'SHIFTING',
  'OTHER',
] as const
export type ComplaintKind = (typeof COMPLAINT_KINDS)[number]

export interface ComplaintBody {
  enrolmentId: string
  category: ComplaintKind
  description: string
}

export interface CableComplaint extends ComplaintBody {
  id: string
  number: string
  customerName: string | null
  accountNo: string | null
  area: string | null
  phone: string | null
  status: 'OPEN' | 'ASSIGNED' | 'CLOSED'
  /** Who mends it. */
  assignedTo: string | null
  /** What was done. */
  resolution: string | null
}

/** A numbered paper book that a collector writes receipts in. */
export interface ReceiptBook {
  id: string
  label: string
  collectorUserId: string
  collectorName: string
  fromNo: number
  toNo: number
  nextNo: number
  left: number
}

export interface NewReceiptBook {
  collectorUserId: string
  label: string
  fromNo: number
  toNo: number
}

export interface DoorReceiptBody {
  enrolmentId: string
  amountPaise: number
  source: DeskPaySource
  bookId?: string
  /** Without it, the next one of the book. */
  receiptNo?: string
}

export interface DoorReceipt {
  bookLabel: string | null
  receiptNo: string | null
  amountPaise: number
  customerName: string | null
  /** The bills that it paid. */
  applied: readonly { amountPaise: number; invoiceNumber: string }[]
  /** What stays on the account. */
  advancePaise: number
  problem: string | null
}

export interface CollectorReceipt {
  id: string
  receiptNo: string | null
  bookLabel: string | null
  customerName: string | null
  source: DeskPaySource
  amountPaise: number
}

export interface Collector {
  collectorUserId: string
  name: string
  collectedCashPaise: number
  collectedOtherPaise: number
  handedPaise: number
  /** Cash that is still with the collector; negative when more was handed over. */
  differencePaise: number
  receipts: readonly CollectorReceipt[]
}

export interface CollectorDay {
  collectors: readonly Collector[]
}

export interface Handover {
  collectorUserId: string
  day: string
  handedPaise: number
}

export interface UpstreamBill {
  id: string
  provider: string
  amountPaise: number
  dueOn: string | null
  overdue: boolean
  paidPaise: number
  owedPaise: number
}

/** What the shop owes its own provider, noted by hand. */
export interface UpstreamSummary {
  owedPaise: number
  overduePaise: number
  months: readonly {
    month: string
    billedPaise: number
    paidPaise: number
    owedPaise: number
    bills: readonly UpstreamBill[]
  }[]
}

export interface NewUpstreamBill {
  /** "2026-12". */
  month: string
  provider: string
  amountPaise: number
  dueOn?: string
}
