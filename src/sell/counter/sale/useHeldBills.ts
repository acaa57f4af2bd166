import { useCallback, useEffect, useMemo, useState } from 'react'
import { onSyncBusyChange } from '#/store/sync/busy'
import { listHeldBills, type ServerHeldBill } from '#/sell/till/client'
import { hydrate, kv } from '#/sell/till/kv'
import { readHeldCarts } from '#/sell/till/held/heldFile'
import type { HeldBill } from '#/sell/till/rules/heldBills'

export interface HeldBills {
  /** On this phone, the newest first. */
  here: readonly HeldBill[]
  setHere: (held: readonly HeldBill[]) => void
  /** Reads both lists anew: the sheet with them opens. */
  readAgain: () => void
  /** Baskets that floor phones sent to this shift. */
  sent: readonly ServerHeldBill[]
  /**
   * Keeps a basket in the list while it is being taken: the server leaves it out from then on, and its
   * answer may be lost.
   */
  keepSent: (bill: ServerHeldBill) => void
  dropSent: (id: string) => void
}

/** Whoever was sent to the till with a basket is there by then. */
const EVERY_MS = 5000

const keyOf = (shop: string | null): string => `ql.pos.recall.${shop ?? '-'}`

function keptBasket(key: string, sessionId: string | null): ServerHeldBill | null {
  const text = kv.getItem(key)
  if (!text || !sessionId) return null
  // Written below alone.
  const kept = JSON.parse(text) as { sessionId: string; bill: ServerHeldBill }
  return kept.sessionId === sessionId ? kept.bill : null
}

export function useHeldBills(
  shop: string | null,
  sessionId: string | null,
  online: boolean,
  preview: boolean,
): HeldBills {
  const [here, setHere] = useState<readonly HeldBill[]>([])
  const [sent, setSent] = useState<readonly ServerHeldBill[]>([])
  const [passes, setPasses] = useState(0)

  const readHere = useCallback(() => {
    if (!preview) void readHeldCarts().then(setHere)
  }, [preview])
  useEffect(readHere, [readHere])

  useEffect(
    () =>
      onSyncBusyChange((busy) => {
        if (!busy) setPasses((count) => count + 1)
      }),
    [],
  )

  const key = keyOf(shop)
  const asks = !preview && online ? sessionId : null
  useEffect(() => {
    if (!asks) {
      setSent([])
      return
    }
    let gone = false
    const ask = async () => {
      const [{ heldBills }] = await Promise.all([listHeldBills(asks), hydrate([key])])
      if (gone) return
      const kept = keptBasket(key, asks)
      const others = (heldBills ?? []).filter(({ id }) => id !== kept?.id)
      const all = kept ? [kept, ...others] : others
      // The same list again would draw the whole sale anew.
      setSent((now) => (JSON.stringify(now) === JSON.stringify(all) ? now : all))
    }
    // Where it fails, the last list stays: a basket that is gone says so when it is taken.
    const look = () => void ask().catch(() => {})
    look()
    const timer = setInterval(look, EVERY_MS)
    return () => {
      gone = true
      clearInterval(timer)
    }
  }, [asks, passes, key])

  return {
    here: useMemo(() => here.filter(({ form }) => !form.billDay), [here]),
    setHere,
    readAgain: () => {
      readHere()
      setPasses((count) => count + 1)
    },
    sent,
    keepSent: (bill) => kv.setItem(key, JSON.stringify({ sessionId, bill })),
    dropSent: (id) => {
      kv.removeItem(key)
      setSent((all) => all.filter((bill) => bill.id !== id))
      // An answer that is still on its way has it in its list.
      setPasses((count) => count + 1)
    },
  }
}
