import { useCallback, useEffect, useRef, useState } from 'react'
import { hydrate, kv } from '../../counter-setup/kv'
import type { PaidSale } from '../inputs'
import { finishedSale } from '../pay/standingBill'
import { type CounterCart, EMPTY_CART } from '../rules/cart'
import { cartBillState } from '../rules/cartBill'
import { readCart } from '../rules/readCart'

const keyOf = (shop: string | null): string => `ql.pos.cart.${shop ?? '-'}`

function keptCart(key: string): CounterCart {
  try {
    return readCart(JSON.parse(kv.getItem(key) ?? 'null')) ?? EMPTY_CART
  } catch {
    return EMPTY_CART
  }
}

/** Whoever changes the cart says how, since a manager's approval may take longer than the next scan. */
export type ChangeCart = (change: (cart: CounterCart) => CounterCart) => void

/**
 * The cart, which outlives the application. `restored` turns true once the stored one is there; a sale
 * that was paid just before the till went off is handed to `onFinished` and leaves the cart empty.
 */
export function useCart(
  shop: string | null,
  preview: boolean,
  onFinished: (sale: PaidSale) => void,
): { cart: CounterCart; restored: boolean; change: ChangeCart } {
  const [cart, setCart] = useState(EMPTY_CART)
  const [restored, setRestored] = useState(preview)
  const latest = useRef(EMPTY_CART)
  const key = keyOf(shop)
  const finished = useRef(onFinished)
  finished.current = onFinished

  const change = useCallback<ChangeCart>(
    (next) => {
      latest.current = next(latest.current)
      // At once, not after drawing: a bill is written only when the cart that names it is kept.
      kv.setItem(key, JSON.stringify(latest.current))
      setCart(latest.current)
    },
    [key],
  )

  useEffect(() => {
    if (preview) return
    let gone = false
    const restore = async () => {
      await hydrate([key])
      const kept = keptCart(key)
      const done =
        kept.bill && cartBillState(kept) === 'same'
          ? await finishedSale(kept.bill).catch(() => null)
          : null
      if (gone) return
      latest.current = kept
      setCart(kept)
      if (done) {
        change(() => EMPTY_CART)
        finished.current(done)
      }
      setRestored(true)
    }
    setRestored(false)
    void restore()
    return () => {
      gone = true
    }
  }, [key, preview, change])

  return { cart, restored, change }
}
