import { itemTaxInput } from '#/billing/taxInput'
import { tr, trf } from '#/i18n/tr'
import { isGstInPrice } from '#/trade/rules/jewels/isGstInPrice'
import type { GoingOut } from '../../rules/exchange'
import type { TypedGoods } from './fields'
import type { ItemsOut } from './useItemsOut'

type ItemOf = ItemsOut['itemOf']

/** Which of the goods have no GST rate: without it nobody can tell what they cost, where the shop charges GST. */
export function rateWords(
  rows: readonly TypedGoods[],
  itemOf: ItemOf,
  isTaxed: boolean,
): string | null {
  const names = rows.flatMap(({ id, name }) => {
    const item = itemOf(id)
    return item && !itemTaxInput(item, !isTaxed) ? name : []
  })
  return names.length > 0 ? `${tr('No GST rate — set it on the item')}: ${names.join(', ')}` : null
}

/** Why these goods cannot go out yet. */
export function goodsProblem(
  rows: readonly TypedGoods[],
  itemOf: ItemOf,
  isTaxed: boolean,
): string | null {
  const unsent = rows.find(({ id }) => itemOf(id)?.serverId === null)
  return unsent
    ? trf('{0} has not reached the server yet. Try again once it has synced.', unsent.name)
    : rateWords(rows, itemOf, isTaxed)
}

/** What goes out, with the price of those that are there for another size or colour. */
export interface PricedGoods extends TypedGoods {
  paidPaise?: number
}

export const pricedOut = (
  rows: readonly PricedGoods[],
  itemOf: ItemOf,
  { isTaxed, isTaxInPrice }: { isTaxed: boolean; isTaxInPrice: boolean },
): GoingOut[] =>
  rows.flatMap(({ id, quantity, paidPaise }): GoingOut[] => {
    const item = itemOf(id)
    if (!item) return []
    const tax = itemTaxInput(item, !isTaxed)
    return [
      {
        quantity,
        unitPricePaise: paidPaise ?? item.sellingPricePaise ?? 0,
        gstRateBps: tax?.gstRateBps ?? null,
        cessRateBps: tax?.cessRateBps ?? 0,
        gstRateSlabs: tax?.slabs,
        priceIncludesTax: paidPaise !== undefined || isGstInPrice(item, isTaxInPrice),
      },
    ]
  })
