/*
 * Lays out a restaurant: areas with numbered tables, then two stations, and then what seedKitchen
 * and seedEvenings add on top. The floor plan and stations are stored before those two run.
 */
import { businessOf } from '../core/business/business'
import { liveCategories } from '../core/items/categories'
import { areas, stations, tables } from '../core/restaurant/floorPlan'
import type { Shop } from '../frame/shop'
import { seedEvenings } from './seedEvenings'
import { seedKitchen } from './seedKitchen'

/** Each area with its tables and how many sit there. */
const FLOOR = {
  'AC hall': [4, 4, 4, 6, 6, 2],
  Garden: [4, 4, 8],
}

const DRINKS = 'Drinks'

/** A hall, a garden, the kitchen, and a counter for what is only poured. */
export function seedRestaurant(shop: Shop): void {
  if (businessOf(shop).industryType !== 'restaurant') return
  // The count runs on across areas so that no table name repeats: the hall gets T1 to T6 and the
  // garden T7 to T9.
  let made = 0
  for (const [at, [name, seats]] of Object.entries(FLOOR).entries()) {
    const { id: areaId } = areas(shop).add({ name, sortOrder: at, deletedAt: null })
    for (const count of seats) {
      const table = { name: `T${++made}`, seats: count, areaId, sortOrder: 0, deletedAt: null }
      tables(shop).add(table)
    }
  }
  // Without a live category of this name the counter is still made, with no categories.
  const drinks = liveCategories(shop).filter(({ name }) => name === DRINKS)
  stations(shop).add({ name: 'Kitchen', categoryIds: [], isDefault: true, deletedAt: null })
  stations(shop).add({
    name: 'Drinks counter',
    categoryIds: drinks.map(({ id }) => id),
    isDefault: false,
    deletedAt: null,
  })
  seedKitchen(shop)
  seedEvenings(shop)
}
