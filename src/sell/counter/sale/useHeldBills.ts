import { useCallback, useEffect, useState } from 'react'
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
    Promise.all([listHeldBills(asks), hydrate([key])])
      .then(([{ heldBills }]) => {
        if (gone) return
        const kept = keptBasket(key, asks)
        const others = (heldBills ?? []).filter(({ id }) => id !== kept?.id)
        setSent(kept ? [kept, ...others] : others)
      })
      .catch(() => {
        // The last list stays: a basket that is gone says so when it is taken.
      })
    return () => {
      gone = true
    }
  }, [asks, passes, key])

  return {
    here,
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
    },
  }
}
