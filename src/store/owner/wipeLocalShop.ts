import { DELIVERY_FILE } from '../../desks/delivery/rules/deliveryMarks'
import { RX_FILE } from '../../desks/retail/rules/rxPhotos'
import { COUNTS_FILE } from '../../masters/stock/rules/countSheets'
import { clearDeviceCache } from '../../net/cache/deviceCache'
import { DAMAGED_KEEP_FILE, KEEP_FILE } from '../../net/keep/file'
import { forgetKept } from '../../net/keep/store'
import { clearBusinessCache, store } from '../../net/session'
import { documents } from '../../platform/files'
import { DRAFT_FILE } from '../../sell/bill/rules/invoiceDraft'
import { HELD_FILE } from '../../sell/till/rules/heldBills'
import { database } from '../database'
import { HIGHEST_NUMBERS_KEY } from '../numbers/offlineNumber'
import { unsyncedTotal } from './DevicePort'
import { forgetShopMemory, forgetWithShop } from './shopMemory'
import { unsentRecords } from './unsynced'

export const SHOP_FILES = [
  DRAFT_FILE,
  'guide-queue.json',
  COUNTS_FILE,
  'dashboard-cache.json',
  DELIVERY_FILE,
  'delivery-lists.json',
  KEEP_FILE,
  DAMAGED_KEEP_FILE,
  RX_FILE,
  HELD_FILE,
  'held-bills-unreadable.json',
]

const SHOP_KEYS = ['kelmora.lastExportAt', 'kelmora.voidNeedsPin']
const THEME = 'theme_pref'

// Customers' bills go with the session, also when unsent work keeps the shop on the phone.
forgetWithShop(clearDeviceCache)

/** What cannot be removed must not keep the rest. */
const attempt = async (work: () => Promise<unknown>): Promise<void> => {
  await work().catch(() => undefined)
}

/**
 * The session and the phone's own settings stay. Files go first, and with them what memory would write
 * back: a wipe that is cut short leaves nothing for the next owner.
 */
async function wipe(isSent: boolean): Promise<boolean> {
  await attempt(forgetKept)
  await forgetShopMemory()
  for (const file of SHOP_FILES) await attempt(() => documents.remove(file))
  const theme = await database.kv.get(THEME).catch(() => null)
  const isGone = await database.write(async (block) => {
    if (isSent && unsyncedTotal(await unsentRecords()) > 0) return false
    // Numbers of bills that were never sent have to be given again: the server waits for them.
    const numbers = isSent ? await block.kv.get(HIGHEST_NUMBERS_KEY) : null
    block.reset()
    if (numbers) await block.kv.set(HIGHEST_NUMBERS_KEY, numbers)
    if (theme) await block.kv.set(THEME, theme)
    return true
  })
  if (!isGone) return false
  await attempt(() => database.scrub())
  await attempt(clearBusinessCache)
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
