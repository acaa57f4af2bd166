import { trk } from '#/i18n/tr'
import { formatAddress } from './address'
import type { DocumentKind } from './taxSplit'

/** From this total on, a buyer without a GSTIN must have an address. */
export const ADDRESS_NEEDED_FROM_PAISE = 5_000_000

export const ADDRESS_NEEDED_WORDS = trk(
  'A bill of ₹50,000 or more to a customer without a GSTIN needs the customer’s address.',
)

/** What the law wants to know of a buyer. */
export interface BuyerPlace {
  gstin: string | null
  hasAddress: boolean
}

export const placeOfBuyer = (
  party: { gstin?: string | null | undefined; billingAddress?: unknown } | null,
): BuyerPlace => ({
  gstin: party?.gstin ?? null,
  hasAddress: Boolean(formatAddress(party?.billingAddress)),
})

/** Whether a tax invoice cannot be made out to this buyer yet. Bills without GST name nobody's address. */
export const isAddressMissing = (
  kind: DocumentKind | null,
  totalPaise: number,
  { gstin, hasAddress }: BuyerPlace,
): boolean =>
  kind === 'TAX_INVOICE' && totalPaise >= ADDRESS_NEEDED_FROM_PAISE && !gstin && !hasAddress
