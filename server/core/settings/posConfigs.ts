/*
 * Finds, saves and drops the configuration of the counter screen for a store or a single device.
 * Reading goes from the narrowest level to the widest, while saving and dropping touch only the
 * first level that levelsOf gives. A save must carry the version that posConfigFor gave, and gets
 * a new one from nextVersion.
 */
import { cleanPosConfig } from '#/sell/till/rules/cleanPosConfig'
import { defaultPosConfig } from '#/sell/till/rules/defaultPosConfig'
import type { PosConfig } from '#/sell/till/rules/posConfig'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { businessOf } from '../business/business'
import { deviceOf } from '../devices/devices'

interface Kept {
  config: PosConfig
  version: number
}

interface Level {
  scope: 'store' | 'device'
  id: string
}

const kept = (shop: Shop) => shop.records<Kept>('posConfig')

/** For one counter, then for its store; a store without a name is the main one. */
function levelsOf(shop: Shop, storeId: string, deviceId: string): Level[] {
  const device = deviceId ? deviceOf(shop, deviceId) : null
  return [
    ...(device ? [{ scope: 'device' as const, id: `device:${device.id}` }] : []),
    { scope: 'store', id: `store:${storeId || 'main'}` },
  ]
}

/** What a counter goes by: its own configuration, else its store's, else its trade's. */
export function posConfigFor(shop: Shop, storeId = '', deviceId = '') {
  for (const { scope, id } of levelsOf(shop, storeId, deviceId)) {
    const found = kept(shop).find(id)
    if (found) return { config: found.config, version: found.version, scope }
  }
  const { industryType, tradeSections } = businessOf(shop)
  const config = defaultPosConfig(industryType, tradeSections)
  return { config, version: 0, scope: 'default' as const }
}

/** One count for the shop: an edit that started from any other state is noticed. */
function nextVersion(shop: Shop): number {
  // Were each level to count for itself, a store's 1 and a device's 1 would look alike. With one
  // count, a form opened on the store's 4 is refused once the device has its own 5. The first save
  // gets 1, as 0 stands for the trade's default.
  const counts = shop.records<{ version: number }>('posConfigCount')
  const version = (counts.find(shop.id)?.version ?? 0) + 1
  counts.put(shop.id, { version }, { version })
  return version
}

export function savePosConfig(
  shop: Shop,
  sent: { storeId?: string; deviceId?: string; config: unknown; version: number },
) {
  const { storeId = '', deviceId = '' } = sent
  const current = posConfigFor(shop, storeId, deviceId)
  // The current state may be an inherited one: the first save for a device carries its store's
  // version, or 0 where nothing is kept.
  if (sent.version !== current.version) {
    refuse(409, 'CONFIG_CHANGED', 'Somebody else has changed this counter screen.', { current })
  }
  const { industryType, tradeSections } = businessOf(shop)
  const config = cleanPosConfig(sent.config, industryType, tradeSections)
  if (!config) return refuse(422, 'NO_COUNTER', 'This trade has no counter screen')
  const [level] = levelsOf(shop, storeId, deviceId)
  // Without a device the first level is the store's, and a save meant for one counter would change
  // the whole store.
  if (!level || (deviceId && level.scope !== 'device')) {
    return refuse(404, 'NOT_FOUND', 'Device not found')
  }
  const next = { config, version: nextVersion(shop) }
  kept(shop).put(level.id, next, next)
  return { ...next, scope: level.scope }
}

export function dropPosConfig(shop: Shop, storeId = '', deviceId = ''): void {
  const [level] = levelsOf(shop, storeId, deviceId)
  if (level) kept(shop).remove(level.id)
}
