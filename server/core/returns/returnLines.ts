import type { Shop } from '../../frame/shop'
import { soldLines } from '../books/books'
import type { Days, Sold } from '../books/voucher'

/** What was sold or came back on some days, as far as returns tell of it. */
export function* returnLines(shop: Shop, days: Days): Generator<Sold> {
  for (const line of soldLines(shop, days)) if (!line.taxStays) yield line
}
