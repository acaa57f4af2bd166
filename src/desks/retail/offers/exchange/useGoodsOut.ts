/*
 * Reads the goods of an exchange from this phone's store and turns them into lines to price, with
 * a reason why they may not go out yet. The typed rows give the ids to query, and what is found
 * feeds the prices, the words and the server ids alike. Until the query has answered, the list of
 * items is empty, so nothing is priced and no problem is told.
 */
import { tr, trf } from '#/i18n/tr'
import { useBillingPrefs } from '#/settings/business/useBillingPrefs'
import { oneOf } from '#/store/clauses'
import { products } from '#/store/database'
import type { Product } from '#/store/records/Product'
import { useQuery } from '#/store/useQuery'
import type { GoingOut } from '../../rules/exchange'
import type { TypedGoods } from './fields'

const SHOWN = [
  'name',
  'server_id',
  'selling_price_paise',
  'gst_rate_bps',
  'gst_rate_slabs',
  'gst_rate_changes',
  'cess_rate_bps',
  'price_includes_tax',
] as const

/** The items that go out, as this phone has them now: a rate that is set meanwhile counts. */
export function useGoodsOut(rows: readonly TypedGoods[]) {
  const ids = [...new Set(rows.map(({ id }) => id))]
  // The ids are a new array on each render, so their joined text is what tells the query that they
  // changed.
  const items = useQuery(() => products.query(oneOf('id', ids)), [ids.join()], SHOWN) ?? []
  const isTaxInPrice = useBillingPrefs()?.priceIncludesTaxDefault ?? false
  const itemOf = (id: string): Product | undefined => items.find((item) => item.id === id)
  const priced = rows.flatMap(({ id, quantity }): GoingOut[] => {
    const item = itemOf(id)
    if (!item) return []
    const { sellingPricePaise, gstRateBps, cessRateBps, gstRateSlabs, priceIncludesTax } = item
    return [
      {
        quantity,
        unitPricePaise: sellingPricePaise ?? 0,
        gstRateBps,
        cessRateBps,
        gstRateSlabs,
        priceIncludesTax: priceIncludesTax ?? isTaxInPrice,
      },
    ]
  })
  // Goes through the items and not the rows, so goods typed in two rows are named once.
  const withoutRate = items.filter(({ gstRateBps }) => gstRateBps === null)
  // An item that was not found gives undefined here, not null, and so is not called unsent.
  const unsent = rows.find(({ id }) => itemOf(id)?.serverId === null)
  const rateWords =
    withoutRate.length > 0
      ? `${tr('No GST rate — set it on the item')}: ${withoutRate.map(({ name }) => name).join(', ')}`
      : null
  return {
    priced,
    rateWords,
    /** Why these goods cannot go out yet. */
    problem:
      rateWords ??
      (unsent
        ? trf('{0} has not reached the server yet. Try again once it has synced.', unsent.name)
        : null),
    serverIdOf: (id: string): string => itemOf(id)?.serverId ?? '',
  }
}
