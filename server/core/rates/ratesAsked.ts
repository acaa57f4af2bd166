import type { Shop } from '../../frame/shop'
import { products, services } from '../items/items'

/** A GST rate that the shop's accountant is asked to confirm. */
interface AskedRate {
  productId?: string
  serviceItemId?: string
  reason: string
  rateBps?: number | null | undefined
}

const asked = (shop: Shop) => shop.records<AskedRate>('rateQuestion')

export const askAboutRate = (shop: Shop, rate: AskedRate): unknown => asked(shop).add(rate)

/** What is still sold, each once and as it was asked last, the newest first. */
export function ratesAsked(shop: Shop) {
  const seen = new Set<string>()
  return asked(shop)
    .list({ newestFirst: true })
    .flatMap(({ productId, serviceItemId, reason, rateBps }) => {
      const id = productId ?? serviceItemId ?? ''
      if (seen.has(id)) return []
      seen.add(id)
      const item = productId ? products(shop).find(id) : services(shop).find(id)
      if (!item?.isActive) return []
      return { name: item.name, rateBps: rateBps ?? item.defaultGstRateBps ?? null, reason }
    })
}
