import { trk } from '#/i18n/tr'
import type { EnrolmentFields, EnrolmentStatus } from './enrolment'

export const DESK_PAY_SOURCES = ['CASH', 'UPI', 'BANK', 'CARD', 'CHEQUE', 'OTHER'] as const
export type DeskPaySource = (typeof DESK_PAY_SOURCES)[number]

export const PAY_SOURCE_WORDS: readonly (readonly [DeskPaySource, string])[] = [
  ['CASH', trk('Cash')],
  ['UPI', trk('UPI')],
  ['BANK', trk('Bank transfer')],
  ['CARD', trk('Card')],
  ['CHEQUE', trk('Cheque')],
  ['OTHER', trk('Other')],
]

/** One that this version does not know is shown as it is. */
export const paySourceWord = (source: string): string =>
  PAY_SOURCE_WORDS.find(([one]) => one === source)?.[1] ?? source

/** An issued fee bill with money due. */
export interface FeeDueRow {
  invoiceId: string
  enrolmentId: string
  /** What it is for. An extra fee has none, and lists that an older version kept. */
  periodFrom?: string | null
  periodTo?: string | null
  invoiceNumber: string
  invoiceDate: string
  status: string
  customerName: string | null
  customerPhone: string | null
  reminderPhone: string | null
  planName: string
  tradeFields: EnrolmentFields | null
  balanceDuePaise: number
  payLink: string | null
}

/** A fee bill that waits to be issued. */
export interface FeeDraft {
  invoiceId: string
  customerName: string | null
  planName: string
  totalPaise: number
  tradeFields: EnrolmentFields | null
}

export interface FeesDue {
  items: readonly FeeDueRow[]
  drafts: readonly FeeDraft[]
  byClass?: readonly { classBatch: string | null; count: number; balanceDuePaise: number }[]
}

export interface IssuedDrafts {
  issued: number
  failed: readonly { invoiceId: string; reason: string }[]
}

export type CollectionBillState = 'none' | 'draft' | 'due' | 'paid'

export interface CollectionRow {
  /** Of the enrolment. */
  id: string
  customerName: string | null
  customerPhone: string | null
  reminderPhone: string | null
  planName: string
  tradeFields: EnrolmentFields | null
  billState: CollectionBillState
  balanceDuePaise: number
  /** Of all bills that are not paid, the oldest first; null where the sum has a debt of before them in it. */
  invoiceNumber: string | null
  payLink: string | null
  status: EnrolmentStatus
  validTill: string | null
  nextDueOn: string | null
}

export interface CollectionArea {
  /** Null for subscribers without one. */
  area: string | null
  count?: number
  unpaid: number
  dueTotalPaise?: number
  rows: readonly CollectionRow[]
}

export interface CollectionSheet {
  month: string
  total: number
  unpaid: number
  dueTotalPaise?: number
  areas: readonly CollectionArea[]
}

/** Every text that a printed collection sheet has beside its data. */
export interface SheetWords {
  title: string
  month: string
  area: string
  /** Names the group without an area. */
  noArea: string
  subscriber: string
  accountNo: string
  phone: string
  plan: string
  status: string
  due: string
  collected: string
  /** Before an area's name on the line of its total. */
  areaTotal: string
  grandTotal: string
  /** "{0} of {1} unpaid". */
  unpaidOf: string
  states: Readonly<Record<CollectionBillState, string>>
}

export interface LedgerRow {
  /** Anything but a bill is a payment. */
  kind: string
  id: string
  date: string
  draft: boolean
  label: string
  ref: string | null
  billedPaise: number
  paidPaise: number
}

export interface EnrolmentLedger {
  rows: readonly LedgerRow[]
  billedPaise: number
  paidPaise: number
  duePaise: number
  /** What whoever pays owes for anything else, such as an old balance. */
  besidesPaise?: number
}

export interface PaidFees {
  studentName: string
  payerName: string | null
  classBatch: string | null
  from: string
  to: string
  payments: readonly {
    date: string
    amountPaise: number
    mode: string
    billNumber: string | null
  }[]
  totalPaidPaise: number
  stillOwedPaise: number
}

export interface InstalmentRow {
  seq: number
  dueOn: string
  amountPaise: number
  /** "BEFORE" was paid in the register that the shop had before. Anything else is still to come. */
  state: 'BILLED' | 'BEFORE' | 'DUE' | 'LATER'
  invoiceId: string | null
  invoiceNumber: string | null
  invoiceStatus: string | null
  balanceDuePaise: number | null
}

export interface InstalmentSchedule {
  count: number
  billedPaise: number
  totalPaise: number
  items: readonly InstalmentRow[]
}

export interface InstalmentDue {
  enrolmentId: string
  seq: number
  of: number
  studentName: string
  payerName: string | null
  phone: string | null
  classBatch: string | null
  dueOn: string
  overdue: boolean
  amountPaise: number
  /** What of it was not paid ahead. Kept answers of an earlier version do not say. */
  toPayPaise?: number
}

export interface InstalmentsDue {
  items: readonly InstalmentDue[]
  dueTotalPaise: number
}

/** What is due in each class. */
export const byClass = (items: readonly FeeDueRow[]): NonNullable<FeesDue['byClass']> =>
  [...Map.groupBy(items, ({ tradeFields }) => tradeFields?.['classBatch'] ?? null)].map(
    ([classBatch, rows]) => ({
      classBatch,
      count: rows.length,
      balanceDuePaise: rows.reduce((sum, row) => sum + row.balanceDuePaise, 0),
    }),
  )
