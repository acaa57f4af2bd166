import type { MandiSale } from '../types/sales'

/** The sales of one buyer on one day, which become one bill. */
export interface BuyerDay {
  contactId: string
  buyerName: string
  day: string
  count: number
  valuePaise: number
}

/** In the order in which they come. */
export function buyerDays(sales: readonly MandiSale[]): BuyerDay[] {
  const days = new Map<string, BuyerDay>()
  for (const { contactId, buyerName, saleDate, amountPaise } of sales) {
    const day = saleDate.slice(0, 10)
    const key = `${contactId}|${day}`
    const { count, valuePaise } = days.get(key) ?? { count: 0, valuePaise: 0 }
    days.set(key, {
      contactId,
      buyerName: buyerName ?? '—',
      day,
      count: count + 1,
      valuePaise: valuePaise + amountPaise,
    })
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
