import { isValueObject } from '#/trade/rules/cleanTradeFields'
import type { CartLine, CounterCart } from './cart'

const isLine = (value: unknown): value is CartLine =>
  isValueObject(value) &&
  typeof value['key'] === 'string' &&
  typeof value['productId'] === 'string' &&
  typeof value['qty'] === 'string'

/** Where the till keeps the cart of a shop. */
export const cartKey = (shop: string | null): string => `ql.pos.cart.${shop ?? '-'}`

/** The cart as it was stored; null for anything that is none. */
export function readCart(value: unknown): CounterCart | null {
  if (!isValueObject(value) || !Array.isArray(value['lines'])) return null
  const { customerId } = value
  return {
    ...value,
    lines: value['lines'].filter(isLine),
    customerId: typeof customerId === 'string' ? customerId : null,
  }
}
