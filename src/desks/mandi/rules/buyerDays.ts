import type { MandiSale } from '../types/sales'

/** The sales of one buyer on one day, which become one bill. */
export interface BuyerDay {
  contactId: string
  buyerName: string
  day: string
  count: number
}

/** In the order in which they come. */
export function buyerDays(sales: readonly MandiSale[]): BuyerDay[] {
  const days = new Map<string, BuyerDay>()
  for (const { contactId, buyerName, saleDate } of sales) {
    const day = saleDate.slice(0, 10)
    const key = `${contactId}|${day}`
    const count = (days.get(key)?.count ?? 0) + 1
    days.set(key, { contactId, buyerName: buyerName ?? '—', day, count })
  }
  return [...days.values()]
}

export type BilledInvoice = NonNullable<MandiSale['invoice']> & { buyerName: string }

/** Each bill once, however many sales stand on it. */
export const billedInvoices = (sales: readonly MandiSale[]): BilledInvoice[] => [
  ...new Map(
    sales.flatMap(({ invoice, buyerName }) =>
      invoice ? [[invoice.id, { ...invoice, buyerName: buyerName ?? '—' }]] : [],
    ),
  ).values(),
]
