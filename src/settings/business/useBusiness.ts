import { useEffect, useState } from 'react'
import { type Business, getBusiness, heldBusiness, onBusinessChange } from '#/store/sync/business'

/** The signed-in business; undefined while it is read, null where the server cannot tell. */
export function useBusiness(): Business | null | undefined {
  const [business, setBusiness] = useState<Business | null | undefined>(
    () => heldBusiness() ?? undefined,
  )
  useEffect(() => {
    let wanted = true
    const take = (read: Business | null) => {
      if (wanted) setBusiness(read)
    }
    getBusiness().then(take, () => take(null))
    const stop = onBusinessChange(() => take(heldBusiness()))
    return () => {
      wanted = false
      stop()
    }
  }, [])
  return business
}
