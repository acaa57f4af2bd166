import type { ActivityEvent } from '#/money/dues/client'

interface LocalBill {
  id: string
  number: string | null
  at: number
  totalPaise: number
  partyName: string | null
}

interface LocalPayment {
  id: string
  at: number
  amountPaise: number
  partyName: string | null
}

/** The newest bills and payments of this phone as the server tells those of the whole shop. */
export const localActivity = (
  bills: readonly LocalBill[],
  payments: readonly LocalPayment[],
  limit = 25,
): ActivityEvent[] =>
  [
    ...bills.map(({ id, number, at, totalPaise, partyName }): ActivityEvent => ({
      id: `inv-${id}`,
      kind: 'INVOICE_ISSUED',
      at: new Date(at).toISOString(),
      partyName,
      amountPaise: totalPaise,
      invoiceNumber: number,
    })),
    ...payments.map(({ id, at, amountPaise, partyName }): ActivityEvent => ({
      id: `pay-${id}`,
      kind: 'PAYMENT_RECEIVED',
      at: new Date(at).toISOString(),
      partyName,
      amountPaise,
      invoiceNumber: null,
    })),
  ]
    // Bills stand before the payments of the same moment.
    .sort((a, b) => (a.at === b.at ? 0 : a.at < b.at ? 1 : -1))
    .slice(0, limit)
