import type { SellerProfile } from '#/billing/sellerProfile'

/** Heads the guests' bill, on paper and as a message. */
export const guestBillShopName = (
  seller: Pick<SellerProfile, 'tradeName' | 'legalName'> | null,
  storedName: string | null | undefined,
): string =>
  [seller?.tradeName, seller?.legalName, storedName].map((name) => name?.trim()).find(Boolean) ?? ''
