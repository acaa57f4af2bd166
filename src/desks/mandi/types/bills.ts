import type { ChargeHead } from './settings'
import type { MandiSale } from './sales'

interface BilledCharge {
  amountPaise: number
  /** How it was worked out, in words; empty where a rate says it. */
  basis?: string | null
  bps: number | null
  perBagPaise: number | null
  bags: number | null
}

/** A buyer's bill of one day as it would be made. */
export interface BuyerBillPreview {
  sales: readonly MandiSale[]
  bags: number
  producePaise: number
  charges: Partial<Record<ChargeHead, BilledCharge>>
  /** Their GST is added when the bill is made. */
  chargesNotPriced: readonly ChargeHead[]
  chargeGst: Partial<Record<ChargeHead, { tag?: string | null }>>
  totals: { totalPaise: number }
  /** The GST that was chosen for the charges breaks the rule. */
  redLine: boolean
  tds194q: { afterPaise: number; excessPaise: number; tdsPaise: number } | null
  buyerAddressMissing: boolean
  billDate: string
  credit: {
    blocked: boolean
    action: string
    exceedsLimit: boolean
    outstandingPaise: number
    afterBillPaise: number
    creditLimitPaise: number | null
    overdueCount: number
    oldestOverdueDays: number
  } | null
}

export interface BuyerBillBody {
  contactId: string
  day: string
  billDate?: string
  creditOverrideReason?: string
}

/** What is still to pay to farmers. */
export interface MandiPayouts {
  rows: readonly {
    method: string
    farmerName: string | null
    /** Of the patti. */
    number: string
    duePaise: number
  }[]
  totals: { bankPaise: number; upiOnlyPaise: number; missingPaise: number; bankPattis: number }
  upiPayout: { reason: string }
}

/** The desk's day in a few figures, as the home screen shows it. */
export interface MandiSummary {
  arrivalsToday: { lots: number; bags: number }
  unbilled: {
    valuePaise: number
    sales: number
    buyers: number
    /** Of earlier days. */
    earlierSales: number
    oldestDay: string | null
  }
  pattisToPay: { duePaise: number; count: number }
  lotsToSell: number
  lotsToSettle: number
}

export interface CreditLine {
  originalInvoiceLineId: string
  quantity: string
}

/** What the farmers bear of a buyer's credit note. */
export interface MandiCreditPass {
  eligible: boolean
  reason?: string | null
  farmers: readonly {
    contactId: string
    name: string
    village?: string | null
    producePaise: number
    commissionPaise: number
    marketFeePaise: number
    amountPaise: number
    passed: boolean
    pattiNumber?: string | null
    inPatti: boolean
  }[]
}
