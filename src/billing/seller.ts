import { isRecord } from '../net/isRecord'
import { keptCopy } from '../store/keptCopy'
import { getBusiness } from '../store/sync/business'
import { NO_SELLER, sellerOf, type SellerProfile } from './sellerProfile'

export const sellerCopy = keptCopy<SellerProfile>({
  key: 'seller_profile_v1',
  ask: async () => {
    const business = await getBusiness()
    return business && sellerOf(business, await cachedSeller())
  },
  clean: (value) => (isRecord(value) ? { ...NO_SELLER, ...value } : null),
})

/** The seller as last read; a profile that is damaged or missing counts as an empty one. */
export const cachedSeller = async (): Promise<SellerProfile> =>
  (await sellerCopy.kept()) ?? NO_SELLER

/** Takes over what the held business record says; after a change, drop that record first. */
export const refreshSeller = async (): Promise<SellerProfile> =>
  (await sellerCopy.refresh()) ?? NO_SELLER
