export type SplitKind = 'NONE' | 'EQUAL' | 'ITEMS' | 'AMOUNT'
export type SettlePayMode = 'CASH' | 'UPI' | 'CARD' | 'OTHER'

/** How the server is to bill an order. */
export interface SettleRequest {
  split: SplitKind
  terms?: string
  contactId?: string
  /** Of an equal split: how many bills. */
  parts?: number
  amountsPaise?: number[]
  bills?: { lines: { itemId: string; quantity: string }[] }[]
  deliveryChargePaise?: number
  packingChargePaise?: number
  tipPaise?: number
  couponCode?: string
  loyaltyPointsRedeem?: number
  /** Of one bill; of a split there are `payModes`. */
  payments?: { mode: SettlePayMode }[]
  cashTenderedPaise?: number
  /** Null for a bill that is paid later. */
  payModes?: (SettlePayMode | null)[]
  /** Why the owner lends the customer more than the shop does. */
  creditOverrideReason?: string
}

export interface TakenNow {
  mode: SettlePayMode
  amountPaise: number
}

export interface SettleResult {
  /** By the server's ids. */
  invoices: { id: string }[]
  changePaise?: number
  /** What was taken, bill by bill. */
  paid?: TakenNow[]
  /** Why the payment was not taken; the bills stand all the same. */
  paymentError?: string
}
