import { useMemo } from 'react'
import { useRoundOff } from '#/billing/roundOff'
import { useDocKind, useSellerState } from '#/billing/useSeller'
import { useCategories } from '#/masters/items/catalogue/useCategories'
import { useReadyFinder } from '#/masters/items/useReadyFinder'
import { useBillingPrefs } from '#/settings/business/useBillingPrefs'
import { notEq, sortBy } from '#/store/clauses'
import { products } from '#/store/database'
import { useQuery } from '#/store/useQuery'
import { notDeleted } from '#/store/writes/bills'
import { useMetalBoard } from '#/trade/jewels/rateBoard'
import { useTrade } from '#/trade/useTrade'
import type { CartPricing } from '../rules/cartTotals'
import { counterItems, variantParents } from '../rules/counterItems'
import type { PosLayout } from '../rules/posConfig'
import { counterSearch, SEARCHED, sizeSearch } from '../rules/searchHits'
import type { ItemCategory } from '#/store/records/ItemCategory'
import type { Product } from '#/store/records/Product'

/** Items by their ids on this phone. */
export type ItemsById = ReadonlyMap<string, Product>

const NONE: readonly ItemCategory[] = []

const liveItems = () => products.query(notDeleted, sortBy('name'))
const deletedItems = () => products.query(notEq('deleted_at', null))

/** What changes the price of an item, its place at the till, how it is sold or how it is found. */
const WATCHED = [
  'selling_price_paise',
  'mrp_paise',
  'unit_rates',
  'min_selling_price_paise',
  'price_includes_tax',
  'hsn_code',
  'gst_rate_bps',
  'gst_rate_slabs',
  'gst_rate_changes',
  'cess_rate_bps',
  'unit',
  'category_id',
  'parent_product_id',
  'not_for_sale',
  'image_url',
  'drug_schedule',
  'tracks_batches',
  'tracks_serials',
  'negative_stock_policy',
  ...SEARCHED,
] as const

/** How this shop prices a sale over the counter; null until the phone has looked. */
export function usePricing(online: boolean): CartPricing | null {
  const kind = useDocKind()
  const roundOn = useRoundOff()
  const stateCode = useSellerState()
  const prefs = useBillingPrefs()
  const trade = useTrade()
  const isPharmacy = trade === 'pharmacy'
  const board = useMetalBoard(trade === 'jewellery')
  const isReady = kind !== undefined && roundOn !== undefined && prefs !== undefined
  const supplyBill = kind === 'BILL_OF_SUPPLY'
  const evenTax = !supplyBill && Boolean(stateCode)
  const inclusiveDefault = prefs?.priceIncludesTaxDefault ?? false
  const {
    tcsRateBps = 0,
    tcsSection = null,
    negativeStockPolicy: negativeStock = 'ALLOW',
    belowMinPriceBlockStaff: lowestHolds = false,
  } = prefs ?? {}
  return useMemo(
    () =>
      isReady
        ? {
            supplyBill,
            roundOn: roundOn ?? true,
            online,
            inclusiveDefault,
            evenTax,
            negativeStock,
            lowestHolds,
            isPharmacy,
            board,
            tcs: { tcsRateBps, tcsSection },
          }
        : null,
    [
      isReady,
      supplyBill,
      roundOn,
      online,
      inclusiveDefault,
      evenTax,
      negativeStock,
      lowestHolds,
      isPharmacy,
      board,
      tcsRateBps,
      tcsSection,
    ],
  )
}

/** What the counter has to sell, and at what prices. */
export function useShelf({ favourites, hidden }: PosLayout, online: boolean) {
  const pricing = usePricing(online)
  const items = useQuery(liveItems, [], WATCHED)
  const categories = useCategories() ?? NONE
  // Deleted in the office, it still lies on the counter: the cart that it is in can be paid.
  const deleted = useQuery(deletedItems, [])
  const byId = useMemo(
    () => new Map([...(deleted ?? []), ...(items ?? [])].map((item) => [item.id, item])),
    [deleted, items],
  )
  const shown = useMemo(
    () => counterItems(items ?? [], { favourites, hidden }, true),
    [items, favourites, hidden],
  )
  useReadyFinder(counterSearch, shown)
  const parents = useMemo(() => variantParents(items ?? []), [items])
  const sizes = useMemo(
    () => items?.filter(({ parentProductId, notForSale }) => parentProductId && !notForSale) ?? [],
    [items],
  )
  useReadyFinder(sizeSearch, sizes)
  return {
    ready: pricing !== null && items !== undefined && deleted !== undefined,
    pricing,
    byId,
    items: shown,
    parents,
    /** Each has its own code, though the tile of its article stands for all of them. */
    sizes,
    categories,
  }
}

export type Shelf = ReturnType<typeof useShelf>
