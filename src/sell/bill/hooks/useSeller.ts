import { useEffect, useState } from 'react'
import { sellerFssai } from '../../../billing/fssai'
import { cachedSeller, onSellerRead, refreshSeller } from '../../../billing/seller'
import type { SellerProfile } from '../../../billing/sellerProfile'
import { refreshBusiness } from '../../../store/sync/business'

/** Who sells, by the phone's copy and then the server's word; undefined until the copy has been read. */
export function useSeller(online: boolean): SellerProfile | undefined {
  const [seller, setSeller] = useState<SellerProfile>()
  useEffect(() => {
    let isShown = true
    const take = (known: SellerProfile) => {
      // The bill is worked out anew for another object, even if it says the same.
      if (isShown) {
        setSeller((held) => (JSON.stringify(held) === JSON.stringify(known) ? held : known))
      }
    }
    const read = async () => {
      const kept = await cachedSeller()
      take(kept)
      if (!online) return
      // The owner may have typed the number on another device since this one read the business.
      if (sellerFssai(kept, false) === 'missing') await refreshBusiness()
      take(await refreshSeller())
    }
    void read()
    const stop = onSellerRead(take)
    return () => {
      isShown = false
      stop()
    }
  }, [online])
  return seller
}
