import { getToken } from '../../net/session'
import { database } from '../database'
import type { Block } from '../engine/Database'
import { ownerOf } from '../ownerOf'

/** Gone with everything else when the shop is taken off the phone. */
const SHOP_KEY = 'sync_shop_v1'

let shop: string | null = null

/** The running pass works for this shop alone. */
export async function beginFor(businessId: string | null): Promise<void> {
  shop = businessId
  const { kv } = database
  if ((await kv.get(SHOP_KEY)) !== (businessId ?? '')) await kv.set(SHOP_KEY, businessId ?? '')
}

export const isSignedIn = async (): Promise<boolean> =>
  ownerOf(await getToken()).businessId === shop

/**
 * A write of what the server sent for the pass's shop. Refused when that shop was taken off the phone
 * meanwhile: its records, or how far they were read, must not end up with the next one's.
 */
export const writePulled = <R>(work: (block: Block) => R | Promise<R>): Promise<R> =>
  database.write(async (block) => {
    if ((await block.kv.get(SHOP_KEY)) !== (shop ?? '')) {
      throw new Error('the shop was taken off this phone')
    }
    return work(block)
  })
