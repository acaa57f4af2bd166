import { useEffect } from 'react'
import { useHeldRates } from '#/trade/jewels/heldRates'
import { atHeldRates } from '#/trade/rules/jewels/atHeldRates'
import type { HeldRate } from '#/trade/rules/jewels/jewelLine'
import { findLocalCustomer } from '#/sell/bill/localFinders'
import type { CartLine, CounterCart } from '#/sell/till/rules/cart'
import type { ItemsById } from '#/sell/till/shelf/useShelf'
import { useTrade } from '#/trade/useTrade'
import { useLoad } from '#/ui/page/useLoad'
import { cartBillState } from '../rules/cartBill'
import type { ChangeCart } from './useCart'

const priced = (lines: CartLine[], items: ItemsById, held: readonly HeldRate[]): CartLine[] => {
  const next = lines.map((line) => atHeldRates(line, items.get(line.productId)?.unit, held))
  return next.some((line, at) => line !== lines[at]) ? next : lines
}

/** Another customer has other promises: until they are known, the day's rates count. */
export const withCustomer = (
  cart: CounterCart,
  customerId: string | null,
  items: ItemsById,
): CounterCart =>
  customerId === cart.customerId
    ? cart
    : { ...cart, customerId, lines: priced(cart.lines, items, []) }

export interface HeldPrices {
  rates: readonly HeldRate[]
  /** What the bill comes to is not known before the server has answered. */
  isWaiting: boolean
  /** A rate may be held for the customer, and nobody can tell now. */
  isUnchecked: boolean
}

/** Prices a jeweller's cart by what was promised to its customer. */
export function useHeldPrices(
  cart: CounterCart,
  change: ChangeCart,
  items: ItemsById,
  preview: boolean,
): HeldPrices {
  const isJeweller = useTrade() === 'jewellery' && !preview
  const { customerId } = cart
  const isNamed = isJeweller && customerId !== null
  const customer = useLoad(isNamed ? () => findLocalCustomer(customerId) : null, [
    isNamed,
    customerId,
  ])
  const { rates, isWaiting, isUnchecked } = useHeldRates(customer.data?.serverId ?? null)
  const known = customer.loading ? undefined : rates
  // A bill that is written stays as it was told.
  const isOpen = isJeweller && cartBillState(cart) !== 'same'
  const isStale = isOpen && known !== undefined && priced(cart.lines, items, known) !== cart.lines
  useEffect(() => {
    if (isStale && known) {
      change((now) => ({ ...now, lines: priced(now.lines, items, known) }))
    }
  }, [isStale, known, items, change])
  return {
    rates: known ?? [],
    isWaiting: isOpen && (customer.loading || isWaiting || isStale),
    isUnchecked: isOpen && isNamed && !customer.loading && isUnchecked,
  }
}
