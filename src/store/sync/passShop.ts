import { getToken } from '#/net/session'
import { database } from '../database'
import type { Block } from '../engine/Database'
import { isSameOwner, ownerOf, type TokenOwner } from '../ownerOf'

/** Gone with everything else when the shop is taken off the phone. */
const SHOP_KEY = 'sync_shop_v1'

let owner: TokenOwner = { userId: null, businessId: null }

/** Whose work the running pass does; it speaks for nobody else. */
export const passOwner = (): TokenOwner => owner

const shop = (): string => owner.businessId ?? ''

export async function beginFor(next: TokenOwner): Promise<void> {
  owner = next
  const { kv } = database
  if ((await kv.get(SHOP_KEY)) !== shop()) await kv.set(SHOP_KEY, shop())
}

export const isSignedIn = async (): Promise<boolean> =>
  isSameOwner(ownerOf(await getToken()), owner)

/** Fails once the pass's shop has been taken off the phone: nothing of it may be written any more. */
export async function checkShopIsHere(block: Block): Promise<void> {
  if ((await block.kv.get(SHOP_KEY)) !== shop())
    throw new Error('the shop was taken off this phone')
}

/** A write of what the server sent for the pass's shop, which must not end up with the next one's. */
export const writePulled = <R>(work: (block: Block) => R | Promise<R>): Promise<R> =>
  database.write(async (block) => {
    await checkShopIsHere(block)
    return work(block)
  })
