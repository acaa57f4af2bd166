import { isRecord } from '#/net/isRecord'
import { keptCopy } from '#/store/keptCopy'
import { restaurantSettings, type RestaurantSettings } from '../client'

/**
 * The largest discount that the staff may give. It is the one last read that counts without a connection: else
 * flight mode would lift it.
 */
export const staffLimit = keptCopy<RestaurantSettings>({
  key: 'rest_settings_v1',
  ask: restaurantSettings,
  clean(value) {
    if (!isRecord(value)) return null
    const { maxDiscountBps } = value
    return { maxDiscountBps: typeof maxDiscountBps === 'number' ? maxDiscountBps : null }
  },
})
