import type { SellerProfile } from '#/billing/sellerProfile'
import { trk } from '#/i18n/tr'

type Printed = Pick<SellerProfile, 'gstin' | 'address' | 'registrations'>

/**
 * What the law wants on a shop's tax invoices and nobody has typed yet, to be translated: signing up asks for neither.
 */
export function missingOnBills(seller: Printed, trade: string | null): string[] {
  const { gstin, address, registrations = [] } = seller
  if (!gstin?.trim()) return []
  const has = (label: string) => registrations.some(([one]) => one === label)
  return [
    ...(address?.trim() ? [] : [trk('Address')]),
    ...(trade === 'pharmacy' && !has('D.L. No.') ? [trk('Drug licence number')] : []),
  ]
}
