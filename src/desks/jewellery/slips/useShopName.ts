import { useBusiness } from '#/settings/business/useBusiness'

/** As papers of the jeweller's desk are headed; empty while the shop is being read. */
export function useShopName(): string {
  const business = useBusiness()
  return business?.tradeName?.trim() || business?.legalName?.trim() || ''
}
