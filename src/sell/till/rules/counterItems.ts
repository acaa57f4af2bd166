import type { Product } from '#/store/records/Product'
import type { PosLayout } from './posConfig'

type Item = Pick<
  Product,
  'id' | 'serverId' | 'name' | 'parentProductId' | 'notForSale' | 'deletedAt'
>

/** The items that come in sizes or colours, by id. */
export const variantParents = (items: readonly Pick<Item, 'parentProductId'>[]): Set<string> =>
  new Set(items.flatMap(({ parentProductId }) => parentProductId || []))

/** Whether an item stands for itself: a size that came out of the bin without its article does, too. */
export function mainAmong(items: readonly Pick<Item, 'id' | 'serverId'>[]) {
  const there = new Set(items.flatMap(({ id, serverId }) => (serverId ? [id, serverId] : id)))
  return ({ parentProductId }: Pick<Item, 'parentProductId'>): boolean =>
    !parentProductId || !there.has(parentProductId)
}

/** An item made on this phone has an id of its own here and the server's everywhere else. */
const namedIn = (ids: readonly string[]) => {
  const places = new Map(ids.map((id, place) => [id, place]))
  return ({ id, serverId }: Item): number | undefined =>
    places.get(id) ?? (serverId ? places.get(serverId) : undefined)
}

/** The id by which an item is kept in a layout: the one that other phones know too, once there is one. */
export const layoutId = ({ id, serverId }: Pick<Item, 'id' | 'serverId'>): string => serverId || id

/**
 * What the counter shows: the owner's favourites in their order, then the rest by name. Folded, an item
 * stands for all its sizes and colours; else these are there in its place.
 */
export function counterItems<I extends Item>(
  items: readonly I[],
  { favourites, hidden }: Pick<PosLayout, 'favourites' | 'hidden'>,
  foldVariants = false,
): I[] {
  const parents = variantParents(items)
  const isMain = mainAmong(items)
  const hiddenPlace = namedIn(hidden)
  const favouritePlace = namedIn(favourites)
  const places = favourites.length
  const isParent = ({ id, serverId }: I) =>
    parents.has(id) || (serverId !== null && parents.has(serverId))
  return items
    .filter((item) => {
      if (item.deletedAt !== null || item.notForSale || hiddenPlace(item) !== undefined)
        return false
      return foldVariants ? isMain(item) : !isParent(item)
    })
    .map((item) => ({
      item,
      place: favouritePlace(item) ?? places,
      // For ten thousand names the phone's own comparison takes seconds: it asks the system each time.
      name: item.name.toLowerCase(),
    }))
    .sort((a, b) => a.place - b.place || Number(a.name > b.name) - Number(a.name < b.name))
    .map(({ item }) => item)
}
