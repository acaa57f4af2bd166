import { isRecord } from '../net/isRecord'
import { BUSINESS_PROFILE_KEY, store } from '../net/session'
import { getBusiness } from '../store/sync/business'
import { NO_SELLER, sellerOf, type SellerProfile } from './sellerProfile'

/** The seller as last read; a profile that is damaged or missing counts as an empty one. */
export async function cachedSeller(): Promise<SellerProfile> {
  try {
    const kept: unknown = JSON.parse((await store.get(BUSINESS_PROFILE_KEY)) || 'null')
    return isRecord(kept) ? { ...NO_SELLER, ...kept } : NO_SELLER
  } catch {
    return NO_SELLER
  }
}

const listeners = new Set<(seller: SellerProfile) => void>()

/** Told of each profile that comes from the server and says something new. */
export function onSellerRead(listener: (seller: SellerProfile) => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/** Takes over what the held business record says; after a change, drop that record first. */
export async function refreshSeller(): Promise<SellerProfile> {
  const kept = await cachedSeller()
  try {
    const business = await getBusiness()
    if (!business) return kept
    const seller = sellerOf(business, kept)
    if (JSON.stringify(seller) === JSON.stringify(kept)) return kept
    await store.set(BUSINESS_PROFILE_KEY, JSON.stringify(seller))
    for (const listener of listeners) listener(seller)
    return seller
  } catch {
    return kept
  }
}
