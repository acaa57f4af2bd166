import type { z } from 'zod'
import type { HeldKind } from '#/money/dues/rules/moneySources'
import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Booked } from '../books/closedYears'
import type { AllocationInput } from './apply'
import { records } from './table'
import type { paymentInput } from './take'

export interface Allocation extends AllocationInput {
  invoice: { invoiceNumber: string | null }
  /** The day of the bill, when the money came before it. */
  appliedOn?: string
  /** Whose bill it is, when somebody else has paid it. */
  ofContactId?: string
  /** When store credit, or what was held for it, was spent on it. */
  spentAt?: string
}

/** Money that was given back. */
export interface Refund {
  id: string
  amountPaise: number
  reason: string
  reference: string | null
  createdAt: string
  /** The part of it that bills had been paid with, and are owed again. */
  fromBills: Allocation[]
  /** How it went, when that is not how it had come. */
  source?: Payment['source']
  bankAccountId?: string | null
  /** The note that it settles. */
  creditNoteId?: string
  /** Nothing was handed over: it is the customer's store credit now. */
  isKept?: boolean
  /** Nothing was handed over: the shop keeps it, and has earned it. */
  isEarned?: boolean
  /** The shift of the till that gave it. */
  counterSessionId?: string
}

/** The one thing that money is held for: a booking's deposit, a member's scheme. */
export interface HeldFor {
  kind: HeldKind
  /** The booking, the scheme, the wallet. */
  sourceId: string
}

/** A bill that a payment may be for. */
export interface Suggestion {
  id: string
  invoiceId: string
  status: 'PENDING'
  confidenceBps: number
  reasons: string[]
  invoice: { invoiceNumber: string | null; balanceDuePaise: number }
}

export interface Payment extends Booked {
  /** HELD while some of it is held for one thing. */
  status:
    | 'UNMATCHED'
    | 'SUGGESTED'
    | 'PARTIALLY_ALLOCATED'
    | 'MATCHED'
    | 'HELD'
    | 'REFUNDED'
    | 'CANCELLED'
  source: z.output<typeof paymentInput>['source']
  amountPaise: number
  unappliedAmountPaise: number
  /** A part of it counts on another day than it came on, or for another party, or was given back, or is held. */
  countsElsewhere: boolean
  receivedAt: string
  contactId: string | null
  reference: string | null
  payerName: string | null
  counterSessionId: string | null
  /** Where it was said to have landed; the books know where it counts without that. */
  bankAccountId?: string | null
  /** Of a cheque or a transfer, where the reference names what it was taken for. */
  instrumentNo?: string | null
  insuredJobId?: string | null
  /** Nobody said so: the sum is more than the customer's own part. */
  isInsurersBySum?: true
  /** The lorry receipt whose freight it is: until that is billed, it pays no other bill. */
  lorryReceiptId?: string
  /** What the customer kept back of it for the tax office. */
  tdsPaise?: number | null
  tdsSection?: string | null
  chequeDate?: string | null
  chequeBank?: string | null
  /** The day on which the bank paid the cheque: until then it is in no balance. */
  chequeClearedOn?: string | null
  chequeBounced?: string | null
  allocations: Allocation[]
  /** Of bills as they stood: every change of the payment ends them. */
  suggestions: Suggestion[]
  refunds: Refund[]
  receipts: { id: string; documentSnapshot: object }[]
  cancelReason?: string | null
  /** The bills that it had paid until somebody cancelled it. */
  cancelledOn?: Allocation[]
  /** The credit note whose money is held here as store credit. */
  storeCreditOf?: string
  /** No money came: it stands against something that the shop spends. */
  isSetOff?: true
  /** Taken before there was a bill: the customer's again when the bill that it paid is cancelled. */
  isAdvance?: true
  /** Nothing else is paid with it. Asked for through `held/heldMoney.ts` alone. */
  heldFor?: HeldFor
}

/** What money was received, and what became of it. Only the functions of this folder change that. */
type Received =
  | 'amountPaise'
  | 'source'
  | 'receivedAt'
  | 'bookedOn'
  | 'contactId'
  | 'counterSessionId'
  | 'allocations'
  | 'unappliedAmountPaise'

interface Payments extends Pick<
  Records<Payment>,
  'find' | 'get' | 'list' | 'first' | 'count' | 'add'
> {
  change(
    id: string,
    changes: Partial<Omit<Payment, Received | 'status'>> & {
      status?: Exclude<Payment['status'], 'CANCELLED' | 'REFUNDED'>
    },
  ): Saved<Payment>
}

export const payments = (shop: Shop): Payments => records(shop)

/** Whether the customer can be thanked for money: a tax office may have got all of it. */
export const hasBrought = ({
  isSetOff,
  amountPaise,
  tdsPaise,
}: Pick<Payment, 'isSetOff' | 'amountPaise' | 'tdsPaise'>): boolean =>
  !isSetOff && amountPaise > (tdsPaise ?? 0)

/** What bills were paid with, before any of it was given back. */
export const everApplied = ({
  allocations,
  refunds,
}: Pick<Payment, 'allocations' | 'refunds'>): Allocation[] => [
  ...allocations,
  ...refunds.flatMap((refund) => refund.fromBills),
]

/** Those that were ever applied to a bill. What was last written before there was the bill can't name it. */
export function paymentsOf(shop: Shop, invoiceId: string): Saved<Payment>[] {
  const naming = shop.rows<{ id: string }>(
    `SELECT id FROM records
     WHERE business_id = :business AND kind = 'payment' AND instr(data, :invoiceId) > 0
       AND updated_at >= coalesce((
         SELECT bill.created_at FROM main.records AS bill
         WHERE bill.business_id = :business AND bill.kind = 'invoice' AND bill.id = :invoiceId
       ), '')`,
    { invoiceId },
  )
  return naming
    .map(({ id }) => payments(shop).get(id))
    .filter((payment) => everApplied(payment).some((part) => part.invoiceId === invoiceId))
}
