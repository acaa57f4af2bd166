/*
 * Gathers what the pricing of a table needs besides its order: the shop's tax and rounding
 * settings, and a lookup from a product's id to its item. The running total and the final bill
 * both read from here, so they go by the same settings.
 */
import { indiaDay } from '#/billing/indiaDay'
import { preferences } from '#/billing/preferences'
import { cachedRoundOff } from '#/billing/roundOff'
import { cachedSeller } from '#/billing/seller'
import type { SellerProfile } from '#/billing/sellerProfile'
import { itemTaxInput } from '#/billing/taxInput'
import { oneOf } from '#/store/clauses'
import { products } from '#/store/database'
import { offlineDocumentKind } from '#/store/numbers/documentKind'
import type { Product } from '#/store/records/Product'
import type { DishItem, TableShop } from '../rules/tableBill'

/** What the bills of a table depend on beside its order, as this phone knows it. */
export async function tableShop(): Promise<{ shop: TableShop; seller: SellerProfile }> {
  const [seller, roundOff] = await Promise.all([cachedSeller(), cachedRoundOff()])
  // The table rule stays on unless the override is exactly true, so a seller without that flag
  // keeps it.
  const shop = {
    billOfSupply: offlineDocumentKind(seller) === 'BILL_OF_SUPPLY',
    tableRule: seller.tableRateOverridden !== true,
    itcScheme: seller.itcScheme,
    roundOff,
  }
  return { shop, seller }
}

/** The dishes' items as they are sold today. */
export async function itemsOfDishes(
  dishes: readonly { productId: string }[],
): Promise<(productId: string) => DishItem<Product> | undefined> {
  // A product ordered on several lines is asked for once: p1, p1, p2 becomes p1, p2.
  const ids = [...new Set(dishes.map(({ productId }) => productId))]
  const [items, choices] = await Promise.all([
    products.query(oneOf('id', ids)).fetch(),
    preferences.kept(),
  ])
  // One day for the whole lookup, so a call around midnight cannot tax two dishes by different
  // days.
  const today = indiaDay()
  // A product's own false for the included tax stands; only a missing value falls back to the
  // shop's preference, and without kept preferences that is false.
  const byId = new Map(
    items.map((product) => [
      product.id,
      {
        product,
        name: product.name,
        hsnCode: product.hsnCode,
        isLiquor: product.isLiquor,
        tax: itemTaxInput(product, false, today),
        priceIncludesTax: product.priceIncludesTax ?? choices?.priceIncludesTaxDefault === true,
      },
    ]),
  )
  // Gives undefined for an id whose product was not found, which the caller has to handle.
  return (productId) => byId.get(productId)
}
