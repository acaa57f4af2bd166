/*
 * Asks the server what the goods that go out cost by the customer's price list. The rows become
 * request lines, which are sent only if there is a list and at least one line, and the total of
 * the answer comes back.
 */
import { useState } from 'react'
import { usePriced } from '#/assistant/actions/money/usePriced'
import { itemTaxInput } from '#/billing/taxInput'
import { qtyToMillis } from '#/billing/units'
import { useListOfParty } from '#/documents/sales/parts/useListOfParty'
import { isGstInPrice } from '#/trade/rules/jewels/isGstInPrice'
import type { ServerBill } from './client'
import type { PricedGoods } from './goodsOut'
import type { ItemsOut } from './useItemsOut'

/** What goes out comes to by the customer's price list, which the server knows; null where they have none. */
export function useListedOut(
  { contactId, placeOfSupplyStateCode }: ServerBill,
  rows: readonly PricedGoods[],
  itemOf: ItemsOut['itemOf'],
  { isTaxed, isTaxInPrice }: { isTaxed: boolean; isTaxInPrice: boolean },
): number | null {
  const priceListId = useListOfParty({ serverId: contactId, name: '' }, true)
  // Goods without a server id, a known tax or a readable quantity are left out, so the total
  // covers the other rows alone. A price already paid goes along as it was, tax included; the rest
  // carry no price.
  const lines = rows.flatMap(({ id, quantity, paidPaise }) => {
    const item = itemOf(id)
    return item?.serverId && itemTaxInput(item, !isTaxed) && qtyToMillis(quantity)
      ? {
          productId: item.serverId,
          quantity: quantity.trim(),
          ...(paidPaise === undefined
            ? { priceIncludesTax: isGstInPrice(item, isTaxInPrice) }
            : { unitPricePaise: paidPaise, priceIncludesTax: true }),
        }
      : []
  })
  // Set once, as a new time on each render would make each body differ from the last.
  const [invoiceDate] = useState(() => new Date().toISOString())
  const body = { contactId, placeOfSupplyStateCode, priceListId, lines, invoiceDate }
  const isAsked = priceListId !== '' && lines.length > 0
  return usePriced(isAsked ? body : null, true)?.data?.totals.totalPaise ?? null
}
