import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import { isValueObject } from '#/trade/rules/cleanTradeFields'

/** The drug licence of a buyer who sells medicines too. */
export interface BuyerLicence {
  no: string
  /** Its last day, "YYYY-MM-DD". */
  validTill: string | null
}

export function buyerLicenceOf(tradeFields: unknown): BuyerLicence | null {
  const { drugLicenceNo, dlValidTill } = isValueObject(tradeFields) ? tradeFields : {}
  const no = typeof drugLicenceNo === 'string' ? drugLicenceNo.trim() : ''
  const till = typeof dlValidTill === 'string' ? dlValidTill.trim() : ''
  return no ? { no, validTill: /^\d{4}-\d{2}-\d{2}/.test(till) ? till.slice(0, 10) : null } : null
}

export function buyerLicenceState(
  licence: BuyerLicence | null | undefined,
  day: string,
): 'none' | 'ok' | 'expired' {
  if (!licence) return 'none'
  return licence.validTill !== null && licence.validTill < day ? 'expired' : 'ok'
}

/** Whether a shop sells medicines to those who sell them too: chemists, clinics, hospitals. */
export const suppliesChemists = (
  trade: string | null,
  sections: readonly string[] | null | undefined,
): boolean => trade === 'pharmacy' && sections?.includes('wholesale') === true

/** Whether a prescription is asked for only because nobody has typed the buyer's own licence. */
export const asksForLicence = (
  { trade, sections }: { trade: string | null; sections: readonly string[] | null },
  buyer: { name: string; gstin?: string | null; tradeFields: unknown } | null,
): boolean =>
  suppliesChemists(trade, sections) &&
  buyer !== null &&
  !isWalkInParty(buyer) &&
  buyerLicenceOf(buyer.tradeFields) === null
