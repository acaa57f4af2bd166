import { isIntraStateSupply } from '#/billing/placeOfSupply'
import { splitLineTax, UTGST_STATES } from '#/billing/taxSplit'
import type { Shop } from '../../frame/shop'
import type { TaxHead } from '../books/voucher'
import { businessOf } from '../business/business'

/** The taxes on something that came to the shop from a state, or from the shop itself, by their heads. */
export function taxHeads(
  shop: Shop,
  fromState: string,
  taxes: readonly number[],
): Record<TaxHead, number> {
  const own = businessOf(shop).stateCode
  const isIntra = isIntraStateSupply(fromState, own)
  const heads: Record<TaxHead, number> = { CGST: 0, SGST: 0, UTGST: 0, IGST: 0, CESS: 0 }
  for (const tax of taxes) {
    const { cgstPaise, sgstPaise, igstPaise } = splitLineTax(tax, isIntra)
    heads.CGST += cgstPaise
    heads[UTGST_STATES.includes(own) ? 'UTGST' : 'SGST'] += sgstPaise
    heads.IGST += igstPaise
  }
  return heads
}
