/** What is sent of a commission that is paid. */
export interface PaidCommission {
  amountPaise: number
  /** Null takes it off what the person owes the shop: no money moves. */
  paymentSource: 'CASH' | 'UPI' | 'BANK' | null
}
