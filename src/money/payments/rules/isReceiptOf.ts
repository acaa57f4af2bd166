interface Applied {
  allocations: readonly { invoiceId: string; amountPaise: number }[]
}

const billsIn = ({ allocations }: Applied): string =>
  allocations.map(({ invoiceId, amountPaise }) => `${invoiceId} ${amountPaise}`).join()

/** Whether a receipt still tells which bills the payment paid. More may have been applied since, or given back. */
export const isReceiptOf = (receipt: { documentSnapshot: Applied }, payment: Applied): boolean =>
  billsIn(receipt.documentSnapshot) === billsIn(payment)
