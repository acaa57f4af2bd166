import { shopLookChanged } from '#/net/cache/deviceCache'
import { database } from '../database'

const KEY = 'document_look_v1'

/** Another device may have changed how documents look: pictures that are kept here are old then. */
export async function hearOfLook(look: string): Promise<void> {
  try {
    if ((await database.kv.get(KEY)) === look) return
    await shopLookChanged()
    await database.kv.set(KEY, look)
  } catch {
    // The next pass hears of it again.
  }
}
