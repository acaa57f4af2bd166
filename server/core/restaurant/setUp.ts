import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { areas, stations, tables, type DiningTable, type KitchenStation } from './floorPlan'
import { dropPricesOf } from './floorSettings'
import { openOrders } from './orders'

interface Named {
  name: string
  deletedAt: string | null
}

const bare = (name: string): string => name.trim().toLowerCase()

/** Two of one name cannot be told apart on a ticket. */
export function checkName<Place extends Named>(
  places: Records<Place>,
  name: string,
  { id, isApart = () => false }: { id?: string; isApart?: (place: Place) => boolean } = {},
): void {
  const twin = places
    .list({ where: { deletedAt: null } as Partial<Record<keyof Place, null>> })
    .find((place) => place.id !== id && bare(place.name) === bare(name) && !isApart(place))
  if (twin) refuse(409, 'NAME_TAKEN', `"${twin.name}" is there already.`)
}

/** One that was removed on another phone is not there any more. */
export function there<Place extends Named>(places: Records<Place>, id: string): Saved<Place> {
  const place = places.get(id)
  return place.deletedAt === null ? place : refuse(410, 'GONE', `"${place.name}" was removed.`)
}

/** In the garden and in the hall there may be a table 1. */
export function checkTable(
  shop: Shop,
  { name, areaId }: Pick<DiningTable, 'name' | 'areaId'>,
  id?: string,
): void {
  if (areaId) there(areas(shop), areaId)
  checkName(tables(shop), name, {
    ...(id && { id }),
    isApart: (table) => table.areaId !== areaId,
  })
}

const now = (shop: Shop): string => new Date(shop.db.now()).toISOString()

/** Its tables stay, and stand in no area. Its prices hold nowhere any more, and would read as if for every area. */
export function removeArea(shop: Shop, id: string): void {
  areas(shop).change(id, { deletedAt: now(shop) })
  dropPricesOf(shop, id)
  for (const table of tables(shop).list({ where: { areaId: id } })) {
    tables(shop).change(table.id, { areaId: null })
  }
}

/** The guests of a table that is gone would be on no screen. */
export function removeTable(shop: Shop, id: string): void {
  const { name } = tables(shop).get(id)
  if (openOrders(shop).some(({ tableId }) => tableId === id)) {
    refuse(409, 'TABLE_TAKEN', `Table ${name} has an order open. Bill it or move it first.`)
  }
  tables(shop).change(id, { deletedAt: now(shop) })
}

export const removeStation = (shop: Shop, id: string): void =>
  void stations(shop).change(id, { deletedAt: now(shop), isDefault: false })

/** There is one station for what no other cooks. */
export function onlyDefault(shop: Shop, station: Saved<KitchenStation>): Saved<KitchenStation> {
  if (station.isDefault) {
    for (const { id } of stations(shop).list({ where: { isDefault: true } })) {
      if (id !== station.id) stations(shop).change(id, { isDefault: false })
    }
  }
  return station
}
