/*
 * Sums up the items about to be imported: examples with price, rate and stock, how many have an
 * opening quantity, and whether stock is missing.
 */
import { kindOf } from '#/billing/gstQuestions'
import { type ComingItems, examplesOf } from '#/settings/data/tools/rules/comingIn'
import type { ReadyItem } from './planItems'

/** @param hasTaxInPrice null where no GST is charged */
export function itemsComing(
  ready: readonly ReadyItem[],
  hasTaxInPrice: ((item: ReadyItem) => boolean | null) | null,
): ComingItems {
  // One HSN item is enough; without any, a list lacking quantities reports nothing missing.
  const hasGoods = ready.some(({ hsnCode }) => kindOf(hsnCode) === 'HSN')
  const stockedCount = ready.filter(({ openingQty }) => openingQty).length
  // With no callback isWithTax stays null, while a callback's null answer becomes false.
  return {
    items: examplesOf(
      ready.map((item) => ({
        name: item.name,
        pricePaise: item.sellingPricePaise,
        rateBps: item.gstRateBps,
        isWithTax: hasTaxInPrice && hasTaxInPrice(item) === true,
        costPaise: null,
        stock: item.openingQty && `${item.openingQty} ${item.unit}`.trim(),
      })),
    ),
    stockedCount,
    stockPaise: 0,
    missing: hasGoods && stockedCount === 0 ? ['openingStock'] : [],
  }
}
