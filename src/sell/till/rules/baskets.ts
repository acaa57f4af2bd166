import { millisToQtyString, qtyToMillis } from '#/billing/units'
import type { Product } from '#/store/records/Product'
import { type OwnPrice, ownPriceOf } from './cart'

/** What a floor phone picks for a customer; each item once. */
export interface Basket {
  customerId: string | null
  /** By the items' ids on this phone. */
  lines: { productId: string; qty: string }[]
}

/** A basket on its way to the counter. */
export interface QueuedBasket extends Basket {
  /** With the prices of what was held here while the phone was a till. */
  lines: (Basket['lines'][number] & OwnPrice)[]
  id: string
  at: string
  /** Who sends it. */
  label: string
  customerName: string
  /** What it comes to, as its customer was told; missing when that was not known. */
  totalPaise?: number
  /** Why the server refused it. */
  error?: string
}

/** What the counter's shift is sent; items and customer by the server's ids. */
export interface HeldBillBody {
  sessionId: string
  lines: {
    productId: string
    name: string
    quantity: string
    unitPricePaise: number
    /** Only of a price that is not the catalogue's. */
    own?: OwnPrice
  }[]
  label: string
  customerName?: string
  contactId?: string
  totalPaise?: number
}

export const EMPTY_BASKET: Basket = { customerId: null, lines: [] }

const LONGEST_NAME = 191
const LONGEST_LABEL = 80

/** An empty quantity takes the item out. */
export function basketWith(basket: Basket, productId: string, qty: string): Basket {
  const others = basket.lines.filter((line) => line.productId !== productId)
  const typed = qty.trim()
  return { ...basket, lines: typed ? [...others, { productId, qty: typed }] : others }
}

/** Sizes are picked anew each time, and come on top of what is there. */
export function basketWithMore(basket: Basket, productId: string, qty: string): Basket {
  const there = basket.lines.find((line) => line.productId === productId)
  const millis = (qtyToMillis(there?.qty ?? '') ?? 0) + (qtyToMillis(qty) ?? 0)
  return basketWith(basket, productId, millisToQtyString(millis))
}

/** Null until every item of the basket has reached the server. */
export function heldBody(
  basket: Pick<QueuedBasket, 'lines' | 'label' | 'customerName' | 'totalPaise'>,
  sessionId: string,
  itemOf: (
    id: string,
  ) => Pick<Product, 'serverId' | 'name' | 'sellingPricePaise'> | null | undefined,
  contactId: string | null | undefined,
): HeldBillBody | null {
  const { lines, label, customerName, totalPaise } = basket
  const sent = lines.flatMap(({ productId, qty, ...rest }) => {
    const item = itemOf(productId)
    const own = ownPriceOf(rest)
    return item?.serverId
      ? {
          productId: item.serverId,
          name: item.name.slice(0, LONGEST_NAME),
          quantity: qty,
          unitPricePaise: own.unitPricePaise ?? (item.sellingPricePaise || 0),
          ...(own.unitPricePaise === undefined ? {} : { own }),
        }
      : []
  })
  if (sent.length === 0 || sent.length < lines.length) return null
  return {
    sessionId,
    lines: sent,
    label: label.slice(0, LONGEST_LABEL),
    ...(customerName ? { customerName: customerName.slice(0, LONGEST_NAME) } : {}),
    ...(contactId ? { contactId } : {}),
    ...(totalPaise === undefined ? {} : { totalPaise }),
  }
}
