/*
 * Gathers what the pricing of a table's bills needs from the shop: its tax standing and rounding,
 * and each dish's item with its rates. settleOrder hands both to tableBills. Registration and rate
 * are both read for the Indian day of shop.madeAt(), so they belong to the same date.
 */
import { indiaDay } from '#/billing/indiaDay'
import { registrationOn } from '#/billing/sellerProfile'
import type { DishItem, TableShop } from '#/desks/restaurant/rules/tableBill'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { TAXED_REGISTRATIONS } from '../bills/price'
import { businessOf } from '../business/business'
import { gstInPrice } from '../items/gstInPrice'
import { products, type Product } from '../items/items'
import { preferencesOf } from '../settings/preferences'
import { rateOfDay } from '../rates/rateChanges'

/** What the bills of a table depend on beside its order: the phones go by the same. */
export function tableShop(shop: Shop): TableShop {
  const business = businessOf(shop)
  const { registrationType } = registrationOn(business, indiaDay(shop.madeAt()))
  // A missing registration counts as untaxed and gives a bill of supply. Rounding is on unless it
  // was set to false.
  return {
    billOfSupply: !TAXED_REGISTRATIONS.includes(registrationType ?? ''),
    tableRule: !business.ruleOverrides.includes('TABLE_GOODS_RATE'),
    itcScheme: business.itcScheme,
    roundOff: preferencesOf(shop).invoiceRoundOffEnabled !== false,
  }
}

/** A dish's item as it is sold today; null for one that is gone. */
export function itemOfDish(shop: Shop, productId: string): DishItem<Saved<Product>> | null {
  const product = products(shop).find(productId)
  if (!product) return null
  const gstRateBps = rateOfDay(shop, product, indiaDay(shop.madeAt()))
  // A rate of 0 drops the cess as well, whatever the item says. A null rate is different: then tax
  // as a whole is null.
  const cessRateBps = gstRateBps === 0 ? 0 : (product.defaultCessBps ?? 0)
  return {
    product,
    name: product.name,
    hsnCode: product.hsnCode ?? null,
    isLiquor: product.isLiquor === true,
    tax: gstRateBps === null ? null : { gstRateBps, cessRateBps, slabs: null },
    priceIncludesTax: gstInPrice(shop)(product),
  }
}
