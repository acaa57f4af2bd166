import { computeLine } from '#/billing/computeLine'
import { withSlabRate } from '#/billing/priceSlabs'
import type { TaxInput } from '#/billing/taxInput'

/** What is on a list, as it is sold without one. */
export interface OwnTerms {
  pricePaise: number | null
  /** GST is in that price; it never is in that of a list. */
  isGstInPrice: boolean
  tax: TaxInput
}

export interface CustomerPays {
  paysPaise: number
  /** With tax in it, too; null where it has no price of its own. */
  ownPaise: number | null
  isMore: boolean
}

/** What a customer gives for one at the price of a list, beside what it costs everybody. */
export function customerPays(
  listedPaise: number,
  { pricePaise, isGstInPrice, tax }: OwnTerms,
): CustomerPays {
  const { slabs, ...rates } = tax
  const pays = (unitPricePaise: number, priceIncludesTax: boolean): number => {
    const one = { qtyMillis: 1000, unitPricePaise, priceIncludesTax, ...rates }
    return computeLine(withSlabRate(one, slabs)).totalPaise
  }
  const paysPaise = pays(listedPaise, false)
  const ownPaise = pricePaise === null ? null : pays(pricePaise, isGstInPrice)
  return { paysPaise, ownPaise, isMore: ownPaise !== null && paysPaise > ownPaise }
}
