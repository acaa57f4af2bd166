import { type PackOption, packOptions } from '#/billing/packUnits'
import { STRIP_UNIT } from '#/masters/items/form/rules/strips'
import type { Product } from '#/store/records/Product'
import type { PurchaseRow } from './purchaseRow'

/** By the server's ids of the items. */
export type PacksBought = ReadonlyMap<string, PackOption>

type Units = Partial<Pick<PurchaseRow, 'buyUnit' | 'packUnit' | 'pack'>>

/** The pack that a paper names, where the item has it. */
export function namedPack(item: Product, unit: string): Units {
  const buyUnit = unit.trim().toUpperCase()
  return packOptions(item).some((one) => one.unit === buyUnit) ? { buyUnit } : {}
}

/**
 * The pack in which an item is bought: as the last time, and medicine in strips. Counted in pieces, three boxes on
 * the paper would come in as three pieces, and the total would agree all the same.
 */
export function startPack(item: Product, packs: PacksBought): Units {
  const own = packOptions(item)
  const last = packs.get(item.serverId ?? '')
  if (!last) return own.some(({ unit }) => unit === STRIP_UNIT) ? { buyUnit: STRIP_UNIT } : {}
  const buyUnit = last.unit.trim().toUpperCase()
  const isKnown = own.some(
    (one) => one.unit === buyUnit && Number(one.factor) === Number(last.factor),
  )
  return { buyUnit, ...(!isKnown && { packUnit: buyUnit, pack: last.factor }) }
}
