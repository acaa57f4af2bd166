interface Received {
  allocations: readonly unknown[]
  contactId?: string | null | undefined
  heldFor?: { kind: string } | null | undefined
  storeCreditOf?: string
  isAdvance?: true
  isSetOff?: true
  unappliedAmountPaise: number
}

/** Money that a customer paid on account, as for an old balance: no bill will ever name that. */
const isOnAccount = (payment: Received): boolean =>
  Boolean(payment.contactId) &&
  payment.unappliedAmountPaise > 0 &&
  // An order's advance has its receipt voucher, and for the others no money came.
  !(payment.heldFor || payment.isAdvance || payment.storeCreditOf || payment.isSetOff)

/** Money for a cylinder: years later the household needs a paper to get it back. */
export const isDeposit = ({
  heldFor,
  unappliedAmountPaise,
}: Pick<Received, 'heldFor' | 'unappliedAmountPaise'>): boolean =>
  heldFor?.kind === 'container-deposit' && unappliedAmountPaise > 0

export const hasReceipt = (payment: Received): boolean =>
  payment.allocations.length > 0 || isOnAccount(payment) || isDeposit(payment)
