import { indiaDay } from '#/billing/indiaDay'
import { registrationOn, type SellerProfile } from '#/billing/sellerProfile'
import type { DocumentKind } from '#/billing/taxSplit'

type Seller = SellerProfile | null | undefined

const TAX_INVOICE_REGISTRATIONS: readonly string[] = ['regular', 'sez', 'government']

const typeOn = (seller: Seller, day: string): string =>
  (registrationOn(seller, day).registrationType ?? '').trim().toLowerCase()

/** What the shop issues on a day; null while its registration has not been read on this phone. */
export function offlineDocumentKind(seller: Seller, day: string = indiaDay()): DocumentKind | null {
  if (!seller?.registrationType?.trim()) return null
  return TAX_INVOICE_REGISTRATIONS.includes(typeOn(seller, day)) ? 'TAX_INVOICE' : 'BILL_OF_SUPPLY'
}

export const isComposition = (seller: Seller, day: string): boolean =>
  typeOn(seller, day) === 'composition'

/** Why the shop bills without GST on a day. */
export function noGstReason(
  seller: Seller,
  day: string = indiaDay(),
): 'composition' | 'unregistered' | null {
  if (offlineDocumentKind(seller, day) !== 'BILL_OF_SUPPLY') return null
  return isComposition(seller, day) ? 'composition' : 'unregistered'
}

/**
 * Why no GST counts on what the shop bought or earned on a day. Unlike a bill, a purchase of before needs no GSTIN: it
 * is claimed even where the shop has given GST up since.
 */
export function noGstThen(seller: Seller, day: string): 'composition' | 'unregistered' | null {
  const then = seller?.formerSchemes?.find(({ until }) => day <= until) ?? seller
  const type = then?.registrationType
  return type === 'composition' || type === 'unregistered' ? type : null
}

/** Whether what is sold needs a code and a rate. Until the shop is known, it does. */
export const hasGst = (seller: Seller, day?: string): boolean =>
  noGstReason(seller, day) !== 'unregistered'
