import { forgetWithShop } from '#/store/owner/shopMemory'
import { listLastPacks } from '../client'
import type { PacksBought } from './rules/startPack'

let kept: PacksBought = new Map()
/** Another shop buys in packs of its own. */
let shop = 0
forgetWithShop(() => {
  kept = new Map()
  shop++
})

/** Those of the last bill, until the server has told what came since. */
export const cachedLastPacks = (): PacksBought => kept

export async function readLastPacks(): Promise<PacksBought> {
  const asked = shop
  const { items } = await listLastPacks()
  const packs = new Map(items.map(({ productId, ...pack }) => [productId, pack]))
  if (asked === shop) kept = packs
  return packs
}
