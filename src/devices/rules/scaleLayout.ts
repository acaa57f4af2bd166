import { isValueObject } from '../../trade/rules/cleanTradeFields'

/** How a shop's weighing scale lays out the barcode on its stickers. */
export interface ScaleLayout {
  /** The first two digits, 20 to 29; null for any of them. */
  prefix: number | null
  itemLen: 4 | 5 | 6
  kind: 'weight' | 'price'
}

export const DEFAULT_SCALE_LAYOUT: ScaleLayout = { prefix: null, itemLen: 5, kind: 'weight' }

export function cleanScaleLayout(value: unknown): ScaleLayout {
  const { prefix, itemLen, kind } = isValueObject(value) ? value : {}
  const isPrefix = Number.isInteger(prefix) && Number(prefix) >= 20 && Number(prefix) <= 29
  return {
    prefix: isPrefix ? Number(prefix) : null,
    itemLen: itemLen === 4 || itemLen === 6 ? itemLen : 5,
    kind: kind === 'price' ? 'price' : 'weight',
  }
}
