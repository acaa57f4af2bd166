import { ADDRESS_NEEDED_WORDS, type BuyerPlace, isAddressMissing } from '#/billing/buyerAddress'
import { FSSAI_MISSING_WORDS, type FssaiState } from '#/billing/fssai'
import { indiaDay } from '#/billing/indiaDay'
import { sellerOn, type SellerProfile } from '#/billing/sellerProfile'
import { trk } from '#/i18n/tr'
import { hasGst, isComposition, offlineDocumentKind } from './documentKind'
import type { OfflineLine } from './offlineNumber'

export interface OfflineBillFacts {
  line: OfflineLine | null
  seller: SellerProfile | null
  /** The bill's day in India; today when missing. */
  day?: string
  /** The code of each row; null for liquor, which is outside GST and has none. */
  hsnCodes: readonly (string | null)[]
  placeOfSupply: string | null
  buyer: BuyerPlace
  /** Without the goods that bear no GST. */
  totalPaise: number
  /** GST and cess. */
  gstPaise: number
  fssai: FssaiState
}

const isCoded = (code: string | null): boolean => code === null || /^\d{4,8}$/.test(code.trim())

/** The first reason why a bill cannot take a final number on this phone now. */
export function offlineTaxInvoiceProblem(facts: OfflineBillFacts): string | null {
  const { line, seller, day = indiaDay(), hsnCodes } = facts
  if (!line) {
    return trk(
      'This phone has no offline bill numbers yet. Connect to the internet once and it gets its own.',
    )
  }
  const kind = offlineDocumentKind(seller, day)
  if (!seller || !kind) {
    return trk(
      'Your shop’s GST registration has not been read on this phone yet. Connect to the internet once.',
    )
  }
  const printsGstin = kind === 'TAX_INVOICE' || isComposition(seller, day)
  if (printsGstin && !(sellerOn(seller, day).gstin && seller.stateCode)) {
    return trk(
      'Your shop’s GSTIN and state are not on this phone yet. Connect to the internet once.',
    )
  }
  if (kind === 'BILL_OF_SUPPLY' && facts.gstPaise !== 0) {
    return trk(
      'This bill was priced with GST, but your shop issues a bill of supply. It gets its number when you are online.',
    )
  }
  // Nobody asks a shop without GST for codes.
  if (hsnCodes.length === 0 || (hasGst(seller, day) && !hsnCodes.every(isCoded))) {
    return trk('Every item needs its HSN or SAC code for a tax invoice.')
  }
  if (facts.fssai === 'missing') return FSSAI_MISSING_WORDS
  if (!facts.placeOfSupply) return trk('The place of supply is not known for this bill.')
  return isAddressMissing(kind, facts.totalPaise, facts.buyer) ? ADDRESS_NEEDED_WORDS : null
}
