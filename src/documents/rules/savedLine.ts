import type { TradeValues } from '#/trade/rules/tradeField'
import { present } from '#/billing/present'
import { serviceKey } from '#/billing/serviceItem'
import { paiseToInput, qtyText } from '#/billing/units'
import { tr } from '#/i18n/tr'
import type { DocLineRow } from './docLine'

/** A line of a document as the server keeps it. */
export interface ServerDocLine {
  id: string
  productId?: string | null
  serviceItemId?: string | null
  /** The item's name on the day of the document. */
  sourceName: string
  description?: string | null
  quantity: number | string
  unit?: string | null
  unitPricePaise?: number | null
  /** The price with GST in it, where one was typed. */
  inclusivePricePaise?: number | null
  priceIncludesTax?: boolean | null
  /** What was taken off, as it was typed: a share, or rupees. */
  discountBps?: number | null
  flatDiscountPaise?: number | null
  gstRateBps: number
  lineTotalPaise: number
  tradeFields?: TradeValues | null
}

/** The quantity of a line, which has one. */
export const trimQty = (text: string): string => qtyText(text) || '0'

export const paiseToRupeeText = (paise: number): string => paiseToInput(Math.trunc(Math.abs(paise)))

type Priced = Pick<ServerDocLine, 'priceIncludesTax' | 'inclusivePricePaise' | 'unitPricePaise'>

/** The price as the user typed it. */
export const priceTyped = (line: Priced): number | undefined =>
  (line.priceIncludesTax ? line.inclusivePricePaise : undefined) ?? line.unitPricePaise ?? undefined

type NameOf = (key: string) => { name: string; unit: string } | undefined

/** The lines of a saved document, to be written on. */
export function rowsFromLines(
  lines: readonly ServerDocLine[] | null | undefined,
  lookup: NameOf,
): DocLineRow[] {
  return (lines ?? []).flatMap((line): DocLineRow[] => {
    const key = line.productId ?? (line.serviceItemId && serviceKey(line.serviceItemId))
    if (!key) return []
    const known = lookup(key)
    const price = priceTyped(line)
    const fields = line.tradeFields ?? {}
    return [
      present({
        lineId: line.id,
        productId: key,
        name: known?.name ?? tr('Item not on this phone'),
        unit: known?.unit ?? '',
        qty: trimQty(String(line.quantity)),
        rate: price === undefined ? '' : paiseToRupeeText(price),
        inclusive: line.priceIncludesTax ?? undefined,
        description: line.description || undefined,
        tradeFields: Object.keys(fields).length > 0 ? fields : undefined,
      }),
    ]
  })
}
