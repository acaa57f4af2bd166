interface Applied {
  /** Receipts of earlier days don't say whose payment it was. */
  contactId?: string | null | undefined
  source: string
  receivedAt: string
  allocations: readonly { invoiceId: string; amountPaise: number }[]
}

const toldOf = ({ source, receivedAt, allocations }: Applied): string =>
  [
    source,
    Date.parse(receivedAt),
    ...allocations.map(({ invoiceId, amountPaise }) => `${invoiceId} ${amountPaise}`),
  ].join()

/**
 * Whether a receipt still tells what the payment is: more may have been applied since, or given back, its mode or its
 * day corrected, or its bill moved to the customer who really paid.
 */
export function isReceiptOf(
  {
    documentSnapshot: told,
  }: { documentSnapshot: Applied & { onAccountPaise?: number | null | undefined } },
  payment: Applied & { unappliedAmountPaise: number },
): boolean {
  const isTheirs = told.contactId === undefined || told.contactId === payment.contactId
  const isSameRest = (told.onAccountPaise ?? 0) === payment.unappliedAmountPaise
  return isTheirs && isSameRest && toldOf(told) === toldOf(payment)
}
