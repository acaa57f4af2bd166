import { trk } from '#/i18n/tr'
import { isNameOnly } from '#/masters/parties/rules/isNameOnly'
import { formatAddress } from './address'
import type { DocumentKind } from './taxSplit'

/** From this total on, a buyer without a GSTIN must have an address. */
export const ADDRESS_NEEDED_FROM_PAISE = 5_000_000

export const ADDRESS_NEEDED_WORDS = trk(
  'A bill of ₹50,000 or more to a customer without a GSTIN needs the customer’s address.',
)

type Party = NonNullable<Parameters<typeof isNameOnly>[0]>

/** What the law wants to know of a buyer. */
export interface BuyerPlace {
  gstin: string | null
  hasAddress: boolean
}

/** An address that is hidden from a member is not missing: the server knows it, and puts it on the bill. */
export const placeOfBuyer = (
  party: (Party & { gstin?: string | null | undefined; billingAddress?: unknown }) | null,
): BuyerPlace => ({
  gstin: party?.gstin ?? null,
  hasAddress: isNameOnly(party) || Boolean(formatAddress(party?.billingAddress)),
})

/** Whether a tax invoice cannot be made out to this buyer yet. Bills without GST name nobody's address. */
export const isAddressMissing = (
  kind: DocumentKind | null,
  totalPaise: number,
  { gstin, hasAddress }: BuyerPlace,
): boolean =>
  kind === 'TAX_INVOICE' && totalPaise >= ADDRESS_NEEDED_FROM_PAISE && !gstin && !hasAddress
