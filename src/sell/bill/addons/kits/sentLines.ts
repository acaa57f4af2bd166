import { findLocalProduct } from '#/sell/bill/localFinders'
import type { SchoolKitLine } from '#/sell/bill/rules/kitDiscounts'
import { passInTime } from '#/store/sync/passInTime'
import type { KitBody } from './client'

const itemsOf = (lines: readonly SchoolKitLine[]) =>
  Promise.all(lines.map(({ productId }) => findLocalProduct(productId)))

/** A book that was added a moment ago goes up first: the server takes no kit of items that it does not know. */
export async function sentLines(lines: readonly SchoolKitLine[]): Promise<KitBody['lines']> {
  let items = await itemsOf(lines)
  if (items.some((item) => item && item.serverId === null)) {
    await passInTime()
    items = await itemsOf(lines)
  }
  return lines.map(({ productId, quantity }, at) => ({
    productId: items[at]?.serverId ?? productId,
    quantity: quantity.trim(),
  }))
}
