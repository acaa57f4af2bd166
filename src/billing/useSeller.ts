import { hasGst, noGstThen, noGstReason, offlineDocumentKind } from '../store/numbers/documentKind'
import { sellerFssai, type FssaiState } from './fssai'
import { sellerCopy } from './seller'
import { NO_SELLER, sellerName, type SellerProfile } from './sellerProfile'
import type { DocumentKind } from './taxSplit'

/**
 * The kept profile; undefined until it has been read. Bills are priced by the newest one, so a screen
 * that was opened before a new phone knew its shop may not go on showing GST that the shop cannot charge.
 */
export function useKeptSeller(): SellerProfile | undefined {
  const kept = sellerCopy.useCopy()
  return kept === null ? NO_SELLER : kept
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

/** Whether the shop has said that it runs a bar. */
export function useBarMode(): boolean | undefined {
  const seller = useKeptSeller()
  return seller && (seller.barMode ?? false)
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

/** Why no GST counted for the shop on a day: for purchases, expenses and other income that are entered late. */
export const useNoGstThen = (day: string): NoGst['reason'] | null => noGstThen(useKeptSeller(), day)

/** Whether anything of GST concerns the shop. Until it is known, it does. */
export const useHasGst = (): boolean => hasGst(useKeptSeller())

/** What the shop is called, also without a connection; empty until it is known. */
export const useShopName = (): string => sellerName(useKeptSeller() ?? NO_SELLER)?.trim() ?? ''

/** The shop as it heads a paper that the phone draws: whoever holds that wants to call. */
export const useShopHead = (name: string): string =>
  [name, useKeptSeller()?.phone].filter(Boolean).join(' · ')
