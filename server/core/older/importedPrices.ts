import { indiaDay } from '#/billing/indiaDay'
import type { Database } from '../../frame/database'
import { Shop } from '../../frame/shop'
import { businessOf } from '../business/business'
import { products } from '../items/items'

/**
 * Lists that were brought in once said of every price that it had no GST in it, also where the shop had none. On the
 * day on which GST began, it came on top. Nothing else says so in a shop without GST.
 */
export function unsayImportedPrices(db: Database): void {
  const shops = db.rows<{ id: string }>("SELECT id FROM records WHERE kind = 'business'")
  for (const { id } of shops) {
    const shop = new Shop(db, id)
    const { registrationType, formerSchemes = [] } = businessOf(shop)
    if (registrationType !== 'unregistered') continue
    const registeredUntil = formerSchemes.at(-1)?.until ?? ''
    for (const item of products(shop).list({ where: { priceIncludesTax: false } })) {
      if (indiaDay(item.createdAt) <= registeredUntil) continue
      products(shop).change(item.id, { priceIncludesTax: null })
    }
  }
}
