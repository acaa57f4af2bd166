import { trk } from '#/i18n/tr'
import { isNameOnly } from '#/masters/parties/rules/isNameOnly'
import { formatAddress } from './address'
import type { PricedBill } from './computeInvoiceLines'
import type { DocumentKind } from './taxSplit'
import { isUnderLut, type ZeroRated } from './zeroRated'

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

/** A line as it is billed. */
interface RatedLine {
  gstRateBps: number
  lineTotalPaise: number
  isCharge?: boolean
}

/** The lines of a bill that this phone has priced. */
export const ratedLines = ({ items, rates }: Pick<PricedBill, 'items' | 'rates'>): RatedLine[] =>
  items.map(({ totalPaise }, at) => ({
    gstRateBps: rates[at] ?? 0,
    lineTotalPaise: totalPaise,
  }))

/**
 * What of a bill counts towards the sum from which the address is needed. The law asks for it with taxable goods:
 * petrol, liquor and goods at 0 % leave it out. What goes abroad under a letter of undertaking is taxable.
 */
export function taxableTotal(
  totalPaise: number,
  lines: readonly RatedLine[],
  terms: ZeroRated = {},
): number {
  if (isUnderLut(terms)) return totalPaise
  const free = lines.filter(({ gstRateBps, isCharge }) => gstRateBps === 0 && !isCharge)
  return free.reduce((left, { lineTotalPaise }) => left - lineTotalPaise, totalPaise)
}

/**
 * Whether a tax invoice cannot be made out to this buyer yet. Bills without GST name nobody's address.
 * @param paise by `taxableTotal`
 */
export const isAddressMissing = (
  kind: DocumentKind | null,
  paise: number,
  { gstin, hasAddress }: BuyerPlace,
): boolean => kind === 'TAX_INVOICE' && paise >= ADDRESS_NEEDED_FROM_PAISE && !gstin && !hasAddress
