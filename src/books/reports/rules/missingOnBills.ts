import type { SellerProfile } from '#/billing/sellerProfile'
import { trk } from '#/i18n/tr'

type Printed = Pick<SellerProfile, 'gstin' | 'address' | 'registrations'>

/**
 * What the law wants on a shop's tax invoices and nobody has typed yet, to be translated: signing up asks for none of it.
 */
export function missingOnBills(
  seller: Printed,
  trade: string | null,
  sections: readonly string[] = [],
): string[] {
  const { gstin, address, registrations = [] } = seller
  if (!gstin?.trim()) return []
  const has = (...labels: string[]) => registrations.some(([one]) => labels.includes(one))
  const sellsToFarmers = trade === 'retail' && sections.includes('agri')
  return [
    ...(address?.trim() ? [] : [trk('Address')]),
    ...(trade === 'pharmacy' && !has('D.L. No.') ? [trk('Drug licence number')] : []),
    // Few of them need all three.
    ...(sellsToFarmers && !has('Fert. Lic.', 'Pest. Lic.', 'Seed Lic.')
      ? [trk('Fertiliser, pesticide or seed licence')]
      : []),
  ]
}
