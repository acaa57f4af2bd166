import type { MandiLot } from './lots'
import type { PaySource } from '../rules/paySources'

export type DeductionKey = 'DALALI' | 'KASAR' | 'CASH_DISCOUNT' | 'BARDANA' | 'CARTAGE' | 'INTEREST'

/** A share of the sale value or an amount, never both. */
export type PattiDeduction = { head: string; key?: DeductionKey } & (
  | { bps: number }
  | { paise: number }
)

export interface MandiPattiBody {
  /** The farmer. */
  contactId: string
  lotIds: readonly string[]
  pattiDate: string
  advanceRecoveredPaise: number
  deductions?: readonly PattiDeduction[]
  /** Without it the unsold part stays on the yard as a new lot. */
  unsoldPart?: 'RETURN'
}

interface DeductionLine {
  head: string
  bps: number | null
  paise: number
}

export interface CommissionPart {
  label: string
  paise: number
}

export interface PattiAmounts {
  grossPaise: number
  commissionPaise: number
  hamaliPaise: number
  marketFeePaise: number
  otherDeductionsPaise: number
  advanceRecoveredPaise: number
  netPaise: number
}

/** What the amounts were worked out from. */
interface PattiBases {
  commissionBps: number
  marketFeeBps: number
  hamaliPerBagPaise: number
  bags: number
  hamaliPerQtlPaise?: number
  deductionLines?: readonly DeductionLine[]
  /** Above zero the shop owes him from before, below zero he owes the shop. */
  previousBalancePaise: number
}

export interface PattiPreview extends PattiBases {
  figures: PattiAmounts
  /** Of a commission in slabs. */
  commissionParts?: readonly CommissionPart[]
  hamaliQtl?: string | null
  suggestedAdvancePaise?: number
  lots: readonly { id: string }[]
  /** What stands in the way of making it, as sentences. */
  problems: readonly string[]
  /** Buyers' credit notes that this farmer bears. */
  creditPass?: {
    totalPaise: number
    items: readonly { creditNoteNumber: string; amountPaise: number }[]
  } | null
}

export interface PattiRow {
  id: string
  /** The farmer. */
  contactId: string
  number: string
  farmerName: string | null
  farmerVillage: string | null
  pattiDate: string
  grossPaise: number
  netPaise: number
  paidPaise: number
  duePaise: number
  status: 'MADE' | 'CANCELLED'
}

export interface MandiPatti extends PattiRow, PattiAmounts, PattiBases {
  farmerPhone: string | null
  cancelReason: string | null
  /** None once it is cancelled: they are free again. */
  lots: readonly {
    id: string
    lotNo: number
    produce: string
    netQty: string
    unit: string
    sales: readonly {
      id: string
      buyerName: string | null
      quantity: string
      unit: string
      ratePaise: number
      amountPaise: number
    }[]
  }[]
  commissionLines?: readonly CommissionPart[]
  /** What the hamali by the quintal was charged on. */
  hamaliKg?: string | null
  otherNote: string | null
  canPay: boolean
  canCancel: boolean
  payments: readonly {
    id: string
    amountPaise: number
    paidOn: string
    source: PaySource
    /** Its expense entry was voided. */
    voided: boolean
  }[]
}

export interface FarmerPayBody {
  amountPaise: number
  source: PaySource
  paidOn: string
  notes?: string
}

export interface MandiAdvance {
  id: string
  amountPaise: number
  givenOn: string
  /** The number of its voucher. */
  reference: string
  notes: string | null
}

export interface FarmerKhataEntry {
  kind: 'OPENING' | 'ADVANCE' | 'ADVANCE_BACK' | 'PATTI' | 'PAYMENT' | 'EARLIER_PAYMENT'
  date: string
  ref: string | null
  amountPaise: number
  /** After the entry; above zero the shop owes him. */
  balancePaise: number
}

export interface MandiFarmer {
  id: string
  name: string
  village: string | null
  phone: string | null
  payout?: {
    upiId: string | null
    bankName: string | null
    ifsc: string | null
    accountName: string | null
    accountLast4: string | null
  } | null
  duePaise: number
  earlier?: { remainingPaise: number; canPay: boolean } | null
  khata?: { balancePaise: number; entries: readonly FarmerKhataEntry[] } | null
  advanceGivenPaise: number
  advanceRecoveredPaise: number
  advanceLeftPaise: number
  /** What his next patti may take back: the same, and what he owed from before. */
  toRecoverPaise: number
  creditToRecover?: { paise: number } | null
  lotsToSettle: readonly MandiLot[]
  pattis: readonly PattiRow[]
  advances: readonly MandiAdvance[]
}
