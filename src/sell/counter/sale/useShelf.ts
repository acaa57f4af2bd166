/*
 * Gathers what the counter screen sells from and how it prices. Billing settings run through
 * usePricing, which yields null until they have loaded, while live items and top-level categories
 * come from two queries. The list shown comes from counterItems and is also what the finder is
 * given, whereas byId and parents are built from the full item list, so an item left out of the
 * shown list can still be looked up.
 */
import { useMemo } from 'react'
import { useRoundOff } from '../../../billing/useRoundOff'
import { useDocKind, useSellerState } from '../../../billing/useSeller'
import { useReadyFinder } from '../../../masters/items/useReadyFinder'
import { useBillingPrefs } from '../../../settings/business/useBillingPrefs'
import { eq, sortBy } from '../../../store/clauses'
import { itemCategories, products } from '../../../store/database'
import { useQuery } from '../../../store/useQuery'
import { notDeleted } from '../../../store/writes/bills'
import type { CartPricing } from '../rules/cartTotals'
import { counterItems, variantParents } from '../rules/counterItems'
import type { PosLayout } from '../rules/posConfig'
import { counterSearch, SEARCHED } from '../rules/searchHits'

const liveItems = () => products.query(notDeleted, sortBy('name'))
const topCategories = () => itemCategories.query(notDeleted, eq('parent_id', null), sortBy('name'))

/** What a change of an item shows at the till, and what it is found by. */
const WATCHED = [
  'selling_price_paise',
  'gst_rate_bps',
  'unit',
  'category_id',
  'not_for_sale',
  'price_includes_tax',
  ...SEARCHED,
] as const

/** How this shop prices a sale over the counter; null until the phone has looked. */
export function usePricing(online: boolean): CartPricing | null {
  const kind = useDocKind()
  const roundOn = useRoundOff()
  const stateCode = useSellerState()
  const prefs = useBillingPrefs()
  // Compares with undefined because false is a real answer for rounding. The state code takes no
  // part: without one, pricing is still ready and evenTax is just false.
  const isReady = kind !== undefined && roundOn !== undefined && prefs !== undefined
  const supplyBill = kind === 'BILL_OF_SUPPLY'
  const evenTax = !supplyBill && Boolean(stateCode)
  const inclusiveDefault = prefs?.priceIncludesTaxDefault ?? false
  return useMemo(
    () =>
      isReady ? { supplyBill, roundOn: roundOn ?? true, online, inclusiveDefault, evenTax } : null,
    [isReady, supplyBill, roundOn, online, inclusiveDefault, evenTax],
  )
}

/** What the counter has to sell, and at what prices. */
export function useShelf({ favourites, hidden }: PosLayout, online: boolean) {
  const pricing = usePricing(online)
  const items = useQuery(liveItems, [], WATCHED)
  const categories = useQuery(topCategories, [], ['name'])
  // While the items are still loading this is an empty Map, so callers can look up ids without a
  // null check.
  const byId = useMemo(() => new Map(items?.map((item) => [item.id, item])), [items])
  // Depends on the two lists and not on the whole layout, so a layout change elsewhere does not
  // rebuild the shown items.
  const shown = useMemo(
    () => counterItems(items ?? [], { favourites, hidden }, true),
    [items, favourites, hidden],
  )
  useReadyFinder(counterSearch, shown)
  const parents = useMemo(() => variantParents(items ?? []), [items])
  const cats = useMemo(() => categories?.map(({ id, name }) => ({ id, name })) ?? [], [categories])
  return {
    ready: pricing !== null && items !== undefined,
    pricing,
    byId,
    items: shown,
    parents,
    cats,
  }
}
