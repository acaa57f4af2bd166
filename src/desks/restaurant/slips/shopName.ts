import { cachedSeller, refreshSeller } from '#/billing/seller'
import { guestBillShopName } from '../rules/guestBillWords'

/** Heads the guests' bill; empty for a shop without a name. */
export const shopName = async (): Promise<string> =>
  guestBillShopName(await cachedSeller(), null) || guestBillShopName(await refreshSeller(), null)
