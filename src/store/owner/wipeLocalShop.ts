import { clearDeviceCache } from '#/net/cache/deviceCache'
import { forgetKept, keptPendingCount } from '#/net/keep/store'
import { store } from '#/net/session'
import { documents } from '#/platform/files'
import { database } from '../database'
import { HIGHEST_NUMBERS_KEY } from '../numbers/offlineNumber'
import { unsyncedTotal } from './DevicePort'
import { forgetShopMemory, forgetWithShop } from './shopMemory'
import { unsentRecords } from './unsynced'

const SHOP_KEYS = ['kelmora.lastExportAt', 'kelmora.voidNeedsPin']
/** How the phone looks, and from which shop's shelves its till sells: whoever signs in there next stands in the same one. */
const OWN_KEYS = ['theme_pref', 'godown_choice_v1_till']
const STAYS = new Set([
  // What waits on a floor phone names its shop, and is sent when that one is back.
  'floor-queue.json',
  // Who has read the notice about access has read it for every shop.
  'team-access-notice.json',
])

// Customers' bills go with the session, also when unsent work keeps the shop on the phone.
forgetWithShop(clearDeviceCache)

/** What cannot be removed must not keep the rest. */
const attempt = async (work: () => Promise<unknown>): Promise<void> => {
  await work().catch(() => undefined)
}

/** Every other such file is the shop's. The folders beside them are the system's and the database's. */
async function removeFiles(): Promise<void> {
  for (const { name, isFolder } of await documents.list('')) {
    const isOurs = !isFolder && name.endsWith('.json') && !STAYS.has(name)
    if (isOurs) await attempt(() => documents.remove(name))
  }
}

/**
 * The session and the phone's own settings stay. Files go first, and with them what memory would write
 * back: a wipe that is cut short leaves nothing for the next owner.
 */
async function wipe(isSent: boolean): Promise<boolean> {
  // Saved at a desk since somebody looked.
  if (isSent && (await keptPendingCount().catch(() => 0)) > 0) return false
  await attempt(forgetKept)
  await forgetShopMemory()
  await attempt(removeFiles)
  const own = await Promise.all(
    OWN_KEYS.map(async (key) => [key, await database.kv.get(key).catch(() => null)] as const),
  )
  const isGone = await database.write(async (block) => {
    if (isSent && unsyncedTotal(await unsentRecords()) > 0) return false
    // Numbers of bills that were never sent have to be given again: the server waits for them.
    const numbers = isSent ? await block.kv.get(HIGHEST_NUMBERS_KEY) : null
    block.reset()
    if (numbers) await block.kv.set(HIGHEST_NUMBERS_KEY, numbers)
    for (const [key, value] of own) if (value) await block.kv.set(key, value)
    return true
  })
  if (!isGone) return false
  await attempt(() => database.scrub())
  for (const key of SHOP_KEYS) await attempt(() => store.del(key))
  return true
}

/** Removes the shop from the phone, unsent work too. */
export async function wipeLocalShop(): Promise<void> {
  await wipe(false)
}

/**
 * For a phone whose work is all sent. A bill that was saved since that was found out is seen in the very
 * block that would remove it: its records stay then, and the answer is false.
 */
export const wipeSentShop = (): Promise<boolean> => wipe(true)
