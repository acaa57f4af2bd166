import { tr, trf } from '#/i18n/tr'
import type { GoingOut } from '../../rules/exchange'
import type { TypedGoods } from './fields'
import type { Product } from '#/store/records/Product'

const NO_GST = { gstRateBps: 0, cessRateBps: 0, gstRateSlabs: null }

type Item = Pick<
  Product,
  'serverId' | 'sellingPricePaise' | 'priceIncludesTax' | keyof typeof NO_GST
>

interface Shop {
  itemOf: (id: string) => Item | undefined
  /** Its bills are without GST. */
  isUntaxed: boolean
}

/** Which of the goods have no GST rate: without it nobody can tell what they cost. */
export function rateWords(rows: readonly TypedGoods[], { itemOf, isUntaxed }: Shop): string | null {
  if (isUntaxed) return null
  const names = rows.flatMap(({ id, name }) => (itemOf(id)?.gstRateBps === null ? name : []))
  return names.length > 0 ? `${tr('No GST rate — set it on the item')}: ${names.join(', ')}` : null
}

/** Why these goods cannot go out yet. */
export function goodsProblem(rows: readonly TypedGoods[], shop: Shop): string | null {
  const unsent = rows.find(({ id }) => shop.itemOf(id)?.serverId === null)
  return unsent
    ? trf('{0} has not reached the server yet. Try again once it has synced.', unsent.name)
    : rateWords(rows, shop)
}

export const pricedOut = (
  rows: readonly TypedGoods[],
  { itemOf, isUntaxed }: Shop,
  isTaxInPrice: boolean,
): GoingOut[] =>
  rows.flatMap(({ id, quantity }): GoingOut[] => {
    const item = itemOf(id)
    if (!item) return []
    const { gstRateBps, cessRateBps, gstRateSlabs } = item
    const rates = { gstRateBps, cessRateBps, gstRateSlabs }
    return [
      {
        quantity,
        unitPricePaise: item.sellingPricePaise ?? 0,
        ...(isUntaxed ? NO_GST : rates),
        priceIncludesTax: item.priceIncludesTax ?? isTaxInPrice,
      },
    ]
  })
