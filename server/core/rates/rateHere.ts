import { kindOf } from '#/billing/gstQuestions'
import type { Shop } from '../../frame/shop'
import { mealRates } from '../restaurant/dishRates'
import { rateOf } from './rateBook'
import type { CodeKind } from './rateBookTable'

/** An entry of the rate book as it holds for this shop. */
export function entryHere<Entry extends { rateBps: number }>(
  shop: Shop,
  code: string,
  entry: Entry,
): Entry {
  const [rateBps = entry.rateBps] = mealRates(shop, code)
  return { ...entry, rateBps }
}

/** What the rate book has for a code, as it holds for this shop. */
export function rateHere(shop: Shop, code: string, kind: CodeKind = kindOf(code)) {
  const found = rateOf(code, kind)
  return found && entryHere(shop, code, found)
}
