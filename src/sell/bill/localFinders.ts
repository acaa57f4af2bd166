import { decodeOptions } from '#/billing/billOptions'
import { startOfDay } from '#/billing/indiaDay'
import { timesOver } from '#/billing/rounding'
import { lineSubtotalPaise, qtyToMillis } from '#/billing/units'
import { gramsQty } from '#/devices/scan/rules/scaleBarcode'
import { weighedFor } from '#/devices/scan/rules/weighedFor'
import { atLeast, below, eq, notEq, oneOf, sortBy, take } from '#/store/clauses'
import { customers, invoiceLines, invoices, products } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import type { Invoice } from '#/store/records/Invoice'
import type { Product } from '#/store/records/Product'
import { notDeleted } from '#/store/writes/bills'
import { noonOf } from './estimate/billModes'

/** Records made here and pulled ones go by different ids, and others may refer to them by either. */
const idsOf = ({ id, serverId }: Customer | Product): string[] =>
  serverId && serverId !== id ? [id, serverId] : [id]

const orNull = <T>(found: Promise<T>): Promise<T | null> => found.catch(() => null)

export const findLocalCustomer = async (id: string): Promise<Customer | null> =>
  (await orNull(customers.find(id))) ??
  (await customers.query(eq('server_id', id), take(1)).fetch())[0] ??
  null

export const findLocalProduct = async (id: string): Promise<Product | null> =>
  (await orNull(products.find(id))) ??
  (await products.query(eq('server_id', id), take(1)).fetch())[0] ??
  null

export const findLocalInvoice = async (id: string): Promise<Invoice | null> =>
  (await orNull(invoices.find(id))) ??
  (await invoices.query(eq('server_id', id), take(1)).fetch())[0] ??
  null

/** What a customer paid for an item on one earlier bill. */
export interface PastPrice {
  invoiceDate: number
  number: string
  qty: string
  unit: string
  ratePaise: number
  /** Null for a bill without GST: the same price now is what the item's own one is. */
  priceIncludesTax: boolean | null
  gstRateBps: number
  discountBps: number
  discountPaise: number
  isListed: boolean
  /** What the item itself cost then; null where nobody has told. */
  ownPricePaise: number | null
}

const BILLS_LOOKED_AT = 60

/** What a customer paid for these items, the newest bill first. */
async function pastPrices(
  customer: Customer,
  items: readonly Product[],
): Promise<(PastPrice & { productId: string })[]> {
  const bills = await invoices
    .query(
      oneOf('customer_id', idsOf(customer)),
      notDeleted,
      sortBy('invoice_date', 'falling'),
      take(BILLS_LOOKED_AT),
    )
    .fetch()
  if (bills.length === 0) return []
  const ids = bills.map(({ id }) => id)
  const lines = await invoiceLines
    .query(oneOf('invoice_id', ids), oneOf('product_id', items.flatMap(idsOf)))
    .fetch()
  return bills.flatMap((bill) =>
    lines
      .filter(({ invoiceId }) => invoiceId === bill.id)
      .map((line) => ({
        productId: line.productId,
        invoiceDate: bill.invoiceDate,
        number: bill.displayNumber,
        qty: line.qty,
        unit: line.unit,
        ratePaise: line.unitPricePaise,
        priceIncludesTax: bill.documentType === 'BILL_OF_SUPPLY' ? null : line.priceIncludesTax,
        gstRateBps: line.gstRateBps,
        discountBps: line.discountBps,
        discountPaise: line.flatDiscountPaise,
        ownPricePaise: line.ownPricePaise,
        isListed: Boolean(decodeOptions(bill.billOptions).priceListId),
      })),
  )
}

export const localPriceHistory = async (
  customer: Customer,
  product: Product,
  count = 5,
): Promise<PastPrice[]> => (await pastPrices(customer, [product])).slice(0, count)

/** Whether everybody paid that then. A scale's sticker has the shop's price, cut so that its grams come to its rupees. */
function isUsual(past: PastPrice, item: Product): boolean {
  const { qty, ratePaise, priceIncludesTax, gstRateBps, ownPricePaise: own } = past
  if (own === null) return false
  const withGst = priceIncludesTax ? timesOver(own, 10_000 + gstRateBps, 10_000) : own
  const isWeighed = Number(gramsQty(1, item.unit)) > 0
  const paidPaise = lineSubtotalPaise(qtyToMillis(qty) ?? 0, ratePaise)
  return [own, withGst].some((usual) => {
    if (ratePaise === usual) return true
    const printed = weighedFor(paidPaise, item, usual)
    return isWeighed && printed.qty === qty && printed.unitPricePaise === ratePaise
  })
}

/**
 * What a customer paid last for each of these items, by the item's id on this phone, where that was a price
 * of their own. The prices of a price list were those of its season, and who paid what everybody did goes on
 * doing so when that changes.
 */
export async function localLastPrices(
  customer: Customer,
  items: readonly Product[],
): Promise<ReadonlyMap<string, PastPrice>> {
  const past = await pastPrices(customer, items)
  return new Map(
    items.flatMap((item) => {
      const ids = idsOf(item)
      const last = past.find((one) => !one.isListed && ids.includes(one.productId))
      return last && !isUsual(last, item) ? [[item.id, last]] : []
    }),
  )
}

const DAY_MS = 86_400_000

/** What an item cost everybody at the end of a day, by the last bill of that day; null where none tells it. */
export async function localPriceOn(day: string, item: Product): Promise<number | null> {
  const from = startOfDay(day)
  const bills = await invoices
    .query(
      notDeleted,
      atLeast('invoice_date', from),
      below('invoice_date', from + DAY_MS),
      // Dated back, it has the price of the day on which it was typed.
      notEq('invoice_date', noonOf(day)),
      sortBy('invoice_date', 'falling'),
    )
    .fetch()
  if (bills.length === 0) return null
  const ids = bills.map(({ id }) => id)
  const lines = await invoiceLines
    .query(
      oneOf('invoice_id', ids),
      oneOf('product_id', idsOf(item)),
      notEq('own_price_paise', null),
    )
    .fetch()
  const last = ids.find((id) => lines.some(({ invoiceId }) => invoiceId === id))
  return lines.find(({ invoiceId }) => invoiceId === last)?.ownPricePaise ?? null
}

/** The customer's bills on this phone, but for the one that is being changed. */
export const localPartyBills = async (
  customer: Customer,
  exceptId: string | null,
): Promise<Invoice[]> => {
  const bills = await invoices.query(oneOf('customer_id', idsOf(customer)), notDeleted).fetch()
  return bills.filter(({ id }) => id !== exceptId)
}
