/*
 * Joins the shop's undeleted items, in order of name, with the code and price that their labels
 * carry. Items that stand for their sizes and colours are left out, since only the variants get
 * labels. The result is worked out anew when the items, the symbology, the metal rates or the tax
 * settings change.
 */
import { useMemo } from 'react'
import { indiaDay } from '#/billing/indiaDay'
import { preferences } from '#/billing/preferences'
import { useDocKind } from '#/billing/useSeller'
import { useMetalBoard } from '#/trade/jewels/rateBoard'
import { boardPriceOf, isJewelItem } from '#/trade/rules/jewels/jewelLine'
import { eq, sortBy } from '#/store/clauses'
import { products } from '#/store/database'
import type { Product } from '#/store/records/Product'
import { useQuery } from '#/store/useQuery'
import { useTrade } from '#/trade/useTrade'
import type { Symbology } from './rules/barcode'
import { codeFor } from './labelPdf'
import { customerPays } from './customerPays'
import { isParentItem, parentItemIds } from './rules/parentItems'

export interface Labelled {
  item: Product
  /** Null for an item that cannot have a label of this kind. */
  code: string | null
  /** Whether somebody gave it a barcode, which a counter scans. */
  hasBarcode: boolean
  /**
   * Null too for a jeweller's item that the rate board gives no price for.
   */
  pricePaise: number | null
}

const itemsByName = () => products.query(eq('deleted_at', null), sortBy('name'))
const SHOWN = [
  ...(['name', 'aliases', 'salt_composition', 'auto_part', 'barcode', 'sku', 'unit'] as const),
  ...(['server_id', 'parent_product_id', 'tracks_batches', 'trade_fields', 'article_no'] as const),
  ...(['selling_price_paise', 'mrp_paise', 'hsn_code', 'brand'] as const),
  ...(['variant_size', 'variant_colour', 'is_liquor', 'price_includes_tax'] as const),
  ...(['gst_rate_bps', 'cess_rate_bps', 'gst_rate_slabs', 'gst_rate_changes'] as const),
] as const

/** The shop's items with what their labels say; undefined until they are read. */
export function useLabelItems(symbology: Symbology): Labelled[] | undefined {
  const isJeweller = useTrade() === 'jewellery'
  // Hooks must run on every render, so the trade is passed in instead of deciding whether to call
  // this.
  const board = useMetalBoard(isJeweller)
  const includesTax = preferences.useCopy()?.['priceIncludesTaxDefault'] === true
  const withoutGst = useDocKind() === 'BILL_OF_SUPPLY'
  const byName = useQuery(itemsByName, [], SHOWN)
  return useMemo(() => {
    // Gathered from the whole list before any filtering, because it is the variants that name
    // their parents.
    const parents = parentItemIds(byName ?? [])
    const priceOf = (item: Product): number | null => {
      const isOnBoard = isJeweller && isJewelItem(item.tradeFields)
      const unitPricePaise = isOnBoard
        ? boardPriceOf(item.tradeFields, item.unit, board)
        : undefined
      // Null and undefined differ here: null means the board has no price, so the label gets none,
      // while undefined means that the board does not apply and customerPays works without a given
      // unit price.
      if (unitPricePaise === null) return null
      return customerPays(item, { includesTax, withoutGst, day: indiaDay(), unitPricePaise })
    }
    return byName
      ?.filter((item) => !isParentItem(item, parents))
      .map((item) => ({
        item,
        code: codeFor(item.barcode, item.sku, symbology),
        hasBarcode: Boolean(item.barcode?.trim()),
        pricePaise: priceOf(item),
      }))
  }, [byName, symbology, isJeweller, board, includesTax, withoutGst])
}
