import { useEffect } from 'react'
import { sellerFssai } from '#/billing/fssai'
import { refreshSeller } from '#/billing/seller'
import type { SellerProfile } from '#/billing/sellerProfile'
import { useKeptSeller } from '#/billing/useSeller'
import { refreshBusiness } from '#/store/sync/business'

/** Who sells, by the phone's copy and then the server's word; undefined until the copy has been read. */
export function useSeller(online: boolean): SellerProfile | undefined {
  const seller = useKeptSeller()
  const lacksNumber = seller !== undefined && sellerFssai(seller, false) === 'missing'
  useEffect(() => {
    // The owner may have typed the number on another device since this one read the business.
    if (online && lacksNumber) void refreshBusiness().then(refreshSeller)
  }, [online, lacksNumber])
  return seller
}
