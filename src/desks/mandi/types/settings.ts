export type ChargeHead = 'commission' | 'marketFee' | 'hamali' | 'weighing'

/** A charge without a choice follows the rule. */
export type ChargeGstChoice = 'AUTO' | 'TAXABLE' | 'EXEMPT' | 'COLLECTED'

export interface CommissionSlab {
  /** Null on the last slab, which covers everything above. */
  upToPaise: number | null
  bps: number
}

export interface CommissionRule {
  /** The farmer's patti, or the buyer's bill. */
  side: 'FARMER' | 'BUYER'
  /** Null for all produce. */
  productId: string | null
  /** As the server gives it. */
  productName?: string | null
  slabs: readonly CommissionSlab[]
}

/** What the shop takes on its buyers' bills and its farmers' pattis. */
export interface MandiSettings {
  farmerCommissionBps: number
  buyerCommissionBps: number
  marketFeeBps: number
  marketFeePaidBy: 'BUYER' | 'FARMER'
  farmerHamaliPerBagPaise: number
  buyerHamaliPerBagPaise: number
  weighingPerBagPaise: number
  farmerHamaliPerQtlPaise?: number
  buyerHamaliPerQtlPaise?: number
  weighingPerQtlPaise?: number
  commissionRules: readonly CommissionRule[]
  /** The market fee is collected as the buyer's pure agent. */
  marketFeePassThrough?: boolean
  billIssuedBy?: 'AGENT' | 'FARMER'
  /** The buyer's bill names the farmer on each line. */
  farmerOnBill?: boolean
  chargeGst?: Partial<Record<ChargeHead, ChargeGstChoice>>
  /** Why the GST was chosen by hand. */
  chargeGstReason?: string | null
  /** None until they are saved for the first time. */
  updatedAt?: string
}
