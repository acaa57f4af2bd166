import { useEffect, useState } from 'react'
import { cachedOffers, refreshOffers } from './keptOffers'
import type { OffersCache } from './rules/offers'

/** The shop's offers; undefined while they are read, null where there are none. */
export function useOffers(online: boolean, on: boolean): OffersCache | null | undefined {
  const [offers, setOffers] = useState<OffersCache | null>()
  useEffect(() => {
    if (!on) return undefined
    let isShown = true
    const read = async () => {
      const kept = await cachedOffers()
      if (isShown) setOffers(kept)
      const fresh = online ? await refreshOffers() : null
      if (isShown && fresh) setOffers(fresh)
    }
    void read()
    return () => {
      isShown = false
    }
  }, [online, on])
  return on ? offers : null
}
