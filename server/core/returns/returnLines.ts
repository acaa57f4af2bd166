import type { Shop } from '../../frame/shop'
import { soldLines } from '../books/books'
import type { Days, Sold } from '../books/voucher'
import { daysOfComposition, daysWithoutGst, isWithin } from './daysWithoutGst'

/** What was sold or came back on some days, as far as returns tell of it. */
export function* returnLines(shop: Shop, days: Days): Generator<Sold> {
  const without = [...daysWithoutGst(shop), ...daysOfComposition(shop)]
  for (const line of soldLines(shop, days)) {
    const { taxStays, withoutGstOn } = line
    if (!taxStays && !(withoutGstOn && isWithin(without, withoutGstOn))) yield line
  }
}
