import { isAddressMissing, placeOfBuyer } from '#/billing/buyerAddress'
import { panNeededFor } from '#/billing/jewelleryPrice'
import type { DocumentKind } from '#/billing/taxSplit'
import type { Customer } from '#/store/records/Customer'
import type { TradeKey } from '#/trade/rules/tradeKeys'

export interface BuyerNeeds {
  /** Without it no bill is written. */
  address: boolean
  /** Or another ID, where the customer has none. */
  pan: boolean
}

/** What the law wants to know of the customer of a sale this large. */
export const buyerNeeds = (
  sale: {
    kind: DocumentKind | null
    trade: TradeKey | null
    totalPaise: number
    /** What of it bears GST. */
    taxablePaise: number
  },
  customer: Customer | null,
): BuyerNeeds => ({
  address: isAddressMissing(sale.kind, sale.taxablePaise, placeOfBuyer(customer)),
  pan: sale.trade === 'jewellery' && panNeededFor(sale.totalPaise, customer?.pan, customer?.gstin),
})
