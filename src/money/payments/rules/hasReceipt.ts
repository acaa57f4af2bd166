interface Received {
  allocations: readonly unknown[]
  contactId?: string | null | undefined
  heldFor?: unknown
  unappliedAmountPaise: number
}

/** Money for a bill, or what a customer paid on account, as for an old balance: no bill will ever name that. */
export const hasReceipt = (payment: Received): boolean =>
  payment.allocations.length > 0 ||
  Boolean(payment.contactId && !payment.heldFor && payment.unappliedAmountPaise > 0)
