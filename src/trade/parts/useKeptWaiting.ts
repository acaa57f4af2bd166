import { useEffect, useReducer, useState } from 'react'
import { keptWaitingNow, loadKept, onKeptChange } from '#/net/keep/store'
import { getToken } from '#/net/session'
import { ownerOf } from '#/store/ownerOf'

/** What a desk has made without a signal: still waiting on this phone, or refused by the server. */
export function useKeptWaiting(): {
  shop: string | null
  kept: ReturnType<typeof keptWaitingNow>
} {
  const [shop, setShop] = useState<string | null>(null)
  const [, drawAgain] = useReducer((count: number) => count + 1, 0)
  useEffect(() => {
    let gone = false
    const stop = onKeptChange(drawAgain)
    getToken()
      .then((token) => {
        if (!gone) setShop(ownerOf(token).businessId)
      })
      .catch(() => {
        // Without a token there is no shop to speak of.
      })
    loadKept().catch(() => {
      // What cannot be read now is read with the next call to the server.
    })
    return () => {
      gone = true
      stop()
    }
  }, [])
  return { shop, kept: keptWaitingNow(shop) }
}
