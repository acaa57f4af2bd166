import { kindOf } from '#/billing/gstQuestions'
import type { ComingItems } from '#/settings/data/tools/rules/comingIn'
import type { ReadyItem } from './planItems'

const FIRST_SHOWN = 3

/** @param hasTaxInPrice by the row; null where no GST is charged */
export function itemsComing(
  ready: readonly ReadyItem[],
  hasTaxInPrice: ((row: number) => boolean | null) | null,
): ComingItems {
  const hasGoods = ready.some(({ hsnCode }) => kindOf(hsnCode) === 'HSN')
  const stockedCount = ready.filter(({ openingQty }) => openingQty).length
  return {
    items: ready
      .slice(0, FIRST_SHOWN)
      .map(({ row, name, sellingPricePaise, gstRateBps, openingQty, unit }) => ({
        name,
        pricePaise: sellingPricePaise,
        rateBps: gstRateBps,
        isWithTax: hasTaxInPrice && hasTaxInPrice(row) === true,
        costPaise: null,
        stock: openingQty && `${openingQty} ${unit}`.trim(),
      })),
    stockedCount,
    stockPaise: 0,
    missing: hasGoods && stockedCount === 0 ? ['openingStock'] : [],
  }
}
