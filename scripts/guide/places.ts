import { services } from '../../server/core/items/items'
import { type Contact, contacts } from '../../server/core/parties/parties'
import { type ShopNames, shopNames } from '../../server/core/guide/names/shopNames'
import type { Business } from '../../server/core/business/business'
import { businessOfTrade } from '../../server/demo/seedShop'
import { testShop } from '../../server/demo/testShop'
import { Shop } from '../../server/frame/shop'
import { paiseOf, screensOf, SHOP_NAMES, tradeOf, unitCode } from './shops'
import { CODES, SHOP } from './tables'

export const TODAY = '2026-12-22'

const TYPES = new Map<string, Contact['type']>([
  ['customer', 'CUSTOMER'],
  ['supplier', 'VENDOR'],
  ['both', 'BOTH'],
])

export interface Place {
  shop: Shop
  names: ShopNames
  screens: ReadonlySet<string>
}

/** What a shop of each trade calls its people and goods. */
export function placesOfAll(): Map<string, Place> {
  const { database } = testShop()
  return new Map(
    SHOP_NAMES.map((trade) => {
      const shop = new Shop(database, trade)
      const { trade: industryType, sections: tradeSections } = tradeOf(trade)
      const business = { ...businessOfTrade('kirana'), industryType, tradeSections }
      shop.records<Business>('business').add(business, shop.id)
      for (const { kind, name = '', unit, price } of SHOP.filter((row) => row['trade'] === trade)) {
        const sold = { name, sellingPricePaise: paiseOf(price), isActive: true }
        const type = TYPES.get(kind ?? '')
        if (type) {
          contacts(shop).add({ displayName: name, type, isActive: true })
        } else if (kind === 'item') {
          const hsnCode = CODES.get(name)
          shop.records('product').add({ ...sold, unit: unitCode(unit), hsnCode })
        } else if (kind === 'service') {
          const rest = { sku: null, unit: null, defaultGstRateBps: 500, isGstExempt: false }
          services(shop).add({ ...sold, ...rest, sacCode: '9997' })
        }
      }
      const names = shopNames(shop, { parties: true, items: true })
      return [trade, { shop, names, screens: new Set(screensOf(trade).map(({ id }) => id)) }]
    }),
  )
}
