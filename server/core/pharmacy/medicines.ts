import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Product, products } from '../items/items'
import { fieldOf } from '../reports/trade/billFacts'

/** What a field says; null for an empty one. */
export const textIn = (value: unknown): string | null =>
  typeof value === 'string' && value.trim() ? value.trim() : null

export const saltOf = ({ saltComposition }: Record<string, unknown>): string | null =>
  textIn(saltComposition)

/** Under which the brands of one salt are the same medicine: one pack says "500 mg", the next "500mg". */
export const saltKey = (salt: string): string =>
  salt
    .toLowerCase()
    .replace(/\s+/g, ' ')
    .replace(/(\d) (?=(mg|mcg|gm?|ml|iu)\b)/g, '$1')

export const scheduleOf = ({ drugSchedule }: Record<string, unknown>): string | null =>
  textIn(drugSchedule)

/** The company that made it, else its brand. */
export const makerOf = (item: Record<string, unknown>): string | null =>
  fieldOf(item, 'manufacturer') || textIn(item['brand'])

/** Pharmaceutical goods have their own chapter of the tariff; a shop may not have typed their salts yet. */
const isMedicine = (item: Saved<Product>): boolean =>
  saltOf(item) !== null || scheduleOf(item) !== null || Boolean(item.hsnCode?.startsWith('30'))

export const medicines = (shop: Shop): Saved<Product>[] =>
  products(shop)
    .list({ where: { isActive: true } })
    .filter(isMedicine)
