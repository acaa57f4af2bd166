import { millisToQtyString } from '#/billing/units'
import { findByCode, type CodedItem } from './findByCode'
import type { Product } from '#/store/records/Product'

/** How the shop's scale prints its stickers: 13 digits with the item, and its weight or price. */
export interface ScaleLayout {
  /** The first two digits, 20 to 29; null takes any of these. */
  prefix: number | null
  itemLen: 4 | 5 | 6
  kind: 'weight' | 'price'
}

export const DEFAULT_SCALE_LAYOUT: ScaleLayout = { prefix: null, itemLen: 5, kind: 'weight' }

export type ScaleRead = { itemCode: string } & (
  | { kind: 'weight'; grams: number }
  | { kind: 'price'; pricePaise: number }
)

export type ScaleHit<Item> = { item: Item; qty?: string; pricePaise?: number }

const isScalePrefix = (prefix: unknown): prefix is number =>
  typeof prefix === 'number' && Number.isInteger(prefix) && prefix >= 20 && prefix <= 29

/** A layout as it was kept, of which anything may be missing or damaged. */
export function cleanScaleLayout(kept: unknown): ScaleLayout {
  const { prefix, itemLen, kind } = Object(kept) as Partial<Record<keyof ScaleLayout, unknown>>
  return {
    prefix: isScalePrefix(prefix) ? prefix : null,
    itemLen: itemLen === 4 || itemLen === 6 ? itemLen : 5,
    kind: kind === 'price' ? 'price' : 'weight',
  }
}

export function isEan13(text: string): boolean {
  if (!/^\d{13}$/.test(text)) return false
  const sum = Array.from(text, Number).reduce((all, digit, i) => all + digit * (i % 2 ? 3 : 1), 0)
  return sum % 10 === 0
}

export function parseScaleBarcode(
  text: string,
  { prefix, itemLen, kind }: ScaleLayout = DEFAULT_SCALE_LAYOUT,
): ScaleRead | null {
  const digits = text.trim()
  if (!isEan13(digits)) return null
  const first = Number(digits.slice(0, 2))
  if (!isScalePrefix(first) || (prefix !== null && first !== prefix)) return null
  const itemCode = digits.slice(2, 2 + itemLen)
  const value = Number(digits.slice(2 + itemLen, -1))
  if (value === 0) return null
  return kind === 'price' ? { itemCode, kind, pricePaise: value } : { itemCode, kind, grams: value }
}

/** What an item's code may look like that a sticker carries with zeros before it. */
export const scaleItemKeys = (itemCode: string): string[] =>
  [...new Set([itemCode, itemCode.replace(/^0+/, '')])].filter(Boolean)

/** Grams in the item's unit; null where it is not sold by weight. */
export function gramsQty(grams: number, unit: string): string | null {
  if (!Number.isInteger(grams) || grams <= 0) return null
  const name = unit.trim().toUpperCase()
  if (['GM', 'GMS', 'G'].includes(name)) return String(grams)
  if (!['KG', 'KGS'].includes(name)) return null
  return millisToQtyString(grams)
}

/** The item of a code, and how much of it or at what price when a scale printed the code. */
export function findByScaleCode<Item extends CodedItem & Pick<Product, 'unit'>>(
  items: readonly Item[],
  code: string,
  layout: ScaleLayout,
): ScaleHit<Item> | null {
  const own = findByCode(items, code)
  if (own) return { item: own }
  const read = parseScaleBarcode(code, layout)
  if (!read) return null
  const keys = scaleItemKeys(read.itemCode)
  const item =
    items.find(({ barcode }) => keys.includes(barcode?.trim() ?? '')) ??
    items.find(({ sku }) => keys.includes(sku?.trim().toUpperCase() ?? ''))
  if (!item) return null
  if (read.kind === 'price') return { item, pricePaise: read.pricePaise }
  const qty = gramsQty(read.grams, item.unit)
  return qty === null ? null : { item, qty }
}
