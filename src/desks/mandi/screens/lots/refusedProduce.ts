import type { PickedItem } from '#/desks/kit/rules/picks'
import type { Again } from '#/net/keep/again'
import { findLocalProduct } from '#/sell/bill/localFinders'

/** The produce of an arrival that the server refused: what was sent holds its id alone, without its unit. */
export async function refusedProduce(again: Again | undefined): Promise<PickedItem | null> {
  const id = again?.body['productId']
  const item = typeof id === 'string' ? await findLocalProduct(id) : null
  return item?.serverId ? { id: item.serverId, name: item.name, unit: item.unit.trim() } : null
}
