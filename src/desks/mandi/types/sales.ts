import type { RateUnit } from '../rules/rateUnits'

export interface MandiSaleBody {
  /** The buyer. */
  contactId: string
  quantity: string
  /** 0 when none were typed. */
  bags: number
  /** As it was called. */
  ratePaise: number
  /** Left out when the rate is for the lot's own unit. */
  rateUnit?: Exclude<RateUnit, 'LOT'>
  saleDate: string
}

export interface MandiRateBody {
  ratePaise: number
  rateUnit?: Exclude<RateUnit, 'LOT'>
  reason?: string
}

export interface MandiSale {
  id: string
  lotId: string
  lotNo: number
  productId: string
  produce: string
  unit: string
  farmerName: string | null
  /** The buyer. */
  contactId: string
  buyerName: string | null
  quantity: string
  bags: number
  /** For the lot's own unit. */
  ratePaise: number
  rateUnit: RateUnit
  /** As it was called for another unit. */
  rateTypedPaise: number | null
  amountPaise: number
  saleDate: string
  status: 'SOLD' | 'CANCELLED'
  /** Null while it is on no bill. */
  invoice: {
    id: string
    /** Null for a draft. */
    invoiceNumber: string | null
    status: 'DRAFT' | 'ISSUED' | 'CANCELLED'
    totalPaise: number
  } | null
  canEditRate: boolean
  canCancel: boolean
}

export interface MandiRateBoard {
  items: readonly {
    productId: string
    produce: string
    unit: string
    sales: number
    qty: string
    avgRatePaise: number
    lowRatePaise: number
    highRatePaise: number
    lastRatePaise: number
  }[]
}
