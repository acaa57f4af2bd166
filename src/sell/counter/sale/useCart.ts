import { useCallback, useEffect, useRef, useState } from 'react'
import { isRecord } from '#/net/isRecord'
import { noteUse } from '#/platform/lastUse'
import { hydrate, kv } from '#/sell/till/kv'
import { finishedSale } from '../pay/standingBill'
import { type CounterCart, EMPTY_CART } from '#/sell/till/rules/cart'
import { withdrawBill } from '../pay/withdrawBill'
import { cartBillState } from '../rules/cartBill'
import { cartKey, readCart } from '#/sell/till/rules/readCart'
import type { PaidSale } from '../pay/PaidSale'

function kept<T>(key: string, read: (value: unknown) => T | null): T | null {
  try {
    return read(JSON.parse(kv.getItem(key) ?? 'null'))
  } catch {
    return null
  }
}

const isPaidSale = (value: unknown): value is PaidSale =>
  isRecord(value) &&
  typeof value['totalPaise'] === 'number' &&
  typeof value['changePaise'] === 'number'

const readPaid = (value: unknown): PaidSale | null => (isPaidSale(value) ? value : null)

/** Whoever changes the cart says how, since a manager's approval may take longer than the next scan. */
export type ChangeCart = (change: (cart: CounterCart) => CounterCart) => void

interface CartState {
  cart: CounterCart
  /** The sale that was just done, until the cashier has given the change. */
  paid: PaidSale | null
  /** The change of the sale before, whose box the next customer's goods have closed. */
  passedChangePaise: number
  /** The stored cart is there. */
  restored: boolean
  change: ChangeCart
  finish: (sale: PaidSale) => void
  closePaid: () => void
  /** Closes the box, and keeps its change in sight. */
  passPaid: () => void
}

/**
 * The cart and the end of the last sale. Both outlive the screen, which the idle lock closes, and the
 * application.
 */
export function useCart(shop: string | null, preview: boolean): CartState {
  const [cart, setCart] = useState(EMPTY_CART)
  const [last, setLast] = useState<PaidSale | null>(null)
  const [restored, setRestored] = useState(preview)
  const latest = useRef(EMPTY_CART)
  const key = cartKey(shop)
  const paidKey = `ql.pos.paid.${shop ?? '-'}`

  const change = useCallback<ChangeCart>(
    (next) => {
      noteUse()
      latest.current = next(latest.current)
      // At once, not after drawing: a bill is written only when the cart that names it is kept.
      kv.setItem(key, JSON.stringify(latest.current))
      setCart(latest.current)
    },
    [key],
  )

  const keepPaid = useCallback(
    (sale: PaidSale) => {
      kv.setItem(paidKey, JSON.stringify(sale))
      setLast(sale)
    },
    [paidKey],
  )
  const finish = useCallback(
    (sale: PaidSale) => {
      keepPaid(sale)
      change(() => EMPTY_CART)
    },
    [keepPaid, change],
  )

  useEffect(() => {
    if (preview) return undefined
    let gone = false
    const restore = async () => {
      await hydrate([key, paidKey])
      const stored = kept(key, readCart) ?? EMPTY_CART
      // Paid just before the till went off, the cart would be sold a second time.
      const done =
        stored.bill && cartBillState(stored) === 'same'
          ? await finishedSale(stored.bill).catch(() => null)
          : null
      if (gone) return
      latest.current = stored
      setCart(stored)
      setLast(kept(paidKey, readPaid))
      if (done) finish(done)
      setRestored(true)
    }
    setRestored(false)
    void restore()
    return () => {
      gone = true
    }
  }, [key, paidKey, preview, finish])

  const given = restored && !preview && cartBillState(cart) === 'changed' ? cart.bill : undefined
  const givenUp = given?.invoiceId
  useEffect(() => {
    if (!givenUp) return
    withdrawBill(givenUp).then(
      () =>
        change(({ bill, ...now }) => (bill && bill.invoiceId !== givenUp ? { ...now, bill } : now)),
      () => {
        // The cart goes on naming it, and the next start tries again.
      },
    )
  }, [givenUp, change])

  const closePaid = () => {
    kv.removeItem(paidKey)
    setLast(null)
  }
  const passPaid = () => {
    if (last?.mode === 'CASH' && last.changePaise > 0) keepPaid({ ...last, isPassed: true })
    else closePaid()
  }
  return {
    cart,
    paid: last?.isPassed ? null : last,
    passedChangePaise: last?.isPassed ? last.changePaise : 0,
    restored,
    change,
    finish,
    closePaid,
    passPaid,
  }
}
