/*
 * Reads and saves the wholesale settings of a shop, one record kept under the shop's own id, with
 * START in its place until there is one.
 */
import type { WholesaleSettings } from '#/desks/retail/garments/types'
import type { Shop } from '../../frame/shop'

const START: WholesaleSettings = {
  cutStepMetres: '0',
  cutMode: 'UP',
  fentBelowMetres: '1',
  agentRateBps: 0,
}

const records = (shop: Shop) => shop.records<WholesaleSettings>('wholesaleSettings')

/** How the shop cuts its cloth, and what a new agent earns. */
export function wholesaleSettings(shop: Shop): WholesaleSettings {
  const { cutStepMetres, cutMode, fentBelowMetres, agentRateBps } =
    records(shop).find(shop.id) ?? START
  // Picked by name, so nothing else on the stored record gets out.
  return { cutStepMetres, cutMode, fentBelowMetres, agentRateBps }
}

export function saveWholesaleSettings(shop: Shop, settings: WholesaleSettings): WholesaleSettings {
  records(shop).put(shop.id, settings, START)
  return wholesaleSettings(shop)
}
