interface Applied {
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
 * Whether a receipt still tells what the payment is: more may have been applied since, or given back, and its mode
 * or its day corrected.
 */
export const isReceiptOf = (receipt: { documentSnapshot: Applied }, payment: Applied): boolean =>
  toldOf(receipt.documentSnapshot) === toldOf(payment)
