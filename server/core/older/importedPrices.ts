import type { Database } from '../../frame/database'
import { Shop } from '../../frame/shop'
import { businessOf } from '../business/business'
import { imports } from '../imports/records'
import { products } from '../items/items'

/**
 * Imports once said of every price that it had no GST in it, also where the shop had none. On the day on which GST
 * began, it came on top.
 */
export function unsayImportedPrices(db: Database): void {
  const shops = db.rows<{ id: string }>("SELECT id FROM records WHERE kind = 'business'")
  for (const { id } of shops) {
    const shop = new Shop(db, id)
    if (businessOf(shop).registrationType !== 'unregistered') continue
    for (const { made } of imports(shop).list({ where: { entity: 'products' } })) {
      for (const one of made) {
        const isSaid = products(shop).find(one.id)?.priceIncludesTax === false
        if (isSaid) products(shop).change(one.id, { priceIncludesTax: null })
      }
    }
  }
}
