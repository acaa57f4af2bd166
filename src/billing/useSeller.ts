import { useEffect, useState } from 'react'
import { noGstReason, offlineDocumentKind } from '../store/numbers/documentKind'
import { sellerFssai, type FssaiState } from './fssai'
import { cachedSeller, onSellerChange } from './seller'
import { sellerName, type SellerProfile } from './sellerProfile'
import type { DocumentKind } from './taxSplit'

/**
 * The kept profile; undefined until it has been read. On a new phone it comes from the server while
 * the till is open already, and a shop that bills without GST must not go on charging it.
 */
function useKeptSeller(): SellerProfile | undefined {
  const [seller, setSeller] = useState<SellerProfile>()
  useEffect(() => {
    let shown = true
    const read = () =>
      void cachedSeller().then((kept) => {
        if (shown) setSeller(kept)
      })
    read()
    const stop = onSellerChange(read)
    return () => {
      shown = false
      stop()
    }
  }, [])
  return seller
}

export function useSellerFssai(sellsFood: boolean): FssaiState | undefined {
  const seller = useKeptSeller()
  return seller && sellerFssai(seller, sellsFood)
}

/** What the shop issues today. */
export function useDocKind(): DocumentKind | null | undefined {
  const seller = useKeptSeller()
  return seller && offlineDocumentKind(seller)
}

export const useSellerState = (): string | null | undefined => useKeptSeller()?.stateCode

interface NoGst {
  reason: 'composition' | 'unregistered'
  /** The name that the shop bills under. */
  name: string | null
}

/** Why the shop bills without GST today; null when it does not. */
export function useNoGst(): NoGst | null | undefined {
  const seller = useKeptSeller()
  if (!seller) return undefined
  const reason = noGstReason(seller)
  return reason && { reason, name: sellerName(seller) }
}
