import type { Product } from '#/store/records/Product'

type Item = Pick<Product, 'id' | 'serverId' | 'parentProductId' | 'deletedAt'>

/** The articles that stand for their sizes and colours, by the ids that those name. */
export const parentItemIds = (items: readonly Item[]): ReadonlySet<string> =>
  new Set(
    items.flatMap(({ parentProductId, deletedAt }) => (deletedAt ? [] : (parentProductId ?? []))),
  )

export const isParentItem = (
  { id, serverId }: Pick<Item, 'id' | 'serverId'>,
  parents: ReadonlySet<string>,
): boolean => parents.has(id) || parents.has(serverId ?? id)
