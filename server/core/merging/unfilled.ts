import type { Product } from '../items/items'
import type { Contact } from '../parties/parties'

/** In these 0 and "no" are answers: no credit at all, GST on top of the price, goods that cost nothing. */
const ANSWERED_BY_NOUGHT: readonly string[] = [
  'creditLimitPaise',
  'paymentTermsDays',
  'priceIncludesTax',
  'defaultGstRateBps',
  'purchasePricePaise',
] satisfies (keyof Contact | keyof Product)[]

/** Older phones send every field, with 0, false or an empty list in what was never filled. */
export function isUnfilled(field: string, value: unknown): boolean {
  if (typeof value === 'object' && value) return Object.keys(value).length === 0
  const isNought = value === 0 || value === false
  return !value && !(isNought && ANSWERED_BY_NOUGHT.includes(field))
}
