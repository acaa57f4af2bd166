import { kindOf } from '#/billing/gstQuestions'
import type { Shop } from '../../frame/shop'
import { mealRates } from '../restaurant/dishRates'
import { rateOf } from './rateBook'
import type { CodeKind } from './rateBookTable'

/** What the rate book has for a code, as it holds for this shop. */
export function rateHere(shop: Shop, code: string, kind: CodeKind = kindOf(code)) {
  const found = rateOf(code, kind)
  const [rateBps] = mealRates(shop, code)
  return found && rateBps !== undefined ? { ...found, rateBps } : found
}
