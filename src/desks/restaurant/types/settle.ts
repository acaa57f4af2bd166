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
  /** Of one bill; a split names a mode for each. */
  payments?: { mode: SettlePayMode }[]
  cashTenderedPaise?: number
  payModes?: SettlePayMode[]
}

export interface SettleResult {
  /** By the server's ids. */
  invoices: { id: string }[]
  changePaise?: number
  /** Why the payment was not taken; the bills stand all the same. */
  paymentError?: string
}
