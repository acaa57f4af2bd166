import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Edit, takeEdit } from '../changes/edits'
import { followItemPrice } from '../delivery/rates'
import { priceUnpriced } from '../figures/costs'
import { type Product, products } from './items'

/** An item as somebody has changed it. A first purchase price is also that of the stock which came without one. */
export function editProduct(shop: Shop, edit: Omit<Edit<Product>, 'kind'>): Saved<Product> {
  const before = products(shop).get(edit.id).sellingPricePaise
  const item = takeEdit(shop, products(shop), ({ name }) => name, { kind: 'product', ...edit })
  const { id, purchasePricePaise: paise } = item
  if (paise && edit.changes.purchasePricePaise) priceUnpriced(shop, id, { paise, millis: 1000 })
  if ((item.sellingPricePaise ?? null) !== (before ?? null)) followItemPrice(shop, item)
  return item
}
