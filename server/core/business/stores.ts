/*
 * Lists, adds and switches the stores of a shop. The main store has no record: it is put together
 * from the business at each call and placed before the stores that were added. Checks that concern
 * all stores therefore go through storesOf, while changes reach the added records only.
 */
import { refuse } from '../../frame/refusal'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { businessOf } from './business'

export interface Store {
  name: string
  code: string
  isDefault: boolean
  isActive: boolean
}

const added = (shop: Shop) => shop.records<Store>('store', 'Store')

/** Every shop has its main store, whether it says so or not. */
export function storesOf(shop: Shop): (Store & { id: string })[] {
  const { tradeName, legalName } = businessOf(shop)
  const main = { id: 'main', name: tradeName || legalName, code: 'MAIN' }
  return [{ ...main, isDefault: true, isActive: true }, ...added(shop).list()]
}

export function addStore(shop: Shop, { name, code }: { name: string; code: string }): Saved<Store> {
  // Store codes stand in bill numbers, where INV begins the series without a store.
  if (!/^[A-Z0-9]{1,4}$/.test(code) || code === 'INV') {
    refuse(
      422,
      'STORE_CODE',
      'A store code is 1 to 4 letters or digits (A to Z, 0 to 9), and it cannot be INV.',
    )
  }
  // The list holds the main store and closed ones too, so MAIN is taken from the start and closing
  // a store does not free its code.
  if (storesOf(shop).some((store) => store.code === code)) {
    refuse(409, 'STORE_CODE_TAKEN', 'That store code is already used. Choose another.')
  }
  return added(shop).add({ name, code, isDefault: false, isActive: true })
}

export function changeStore(shop: Shop, id: string, change: { isActive: boolean }): Saved<Store> {
  if (id === 'main') {
    refuse(409, 'DEFAULT_STORE', 'The main store cannot be closed or changed this way.')
  }
  return added(shop).change(id, change)
}
