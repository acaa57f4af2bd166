import { itemCategories } from '#/store/database'
import type { ItemCategory } from '#/store/records/ItemCategory'
import { useQuery } from '#/store/useQuery'
import { notDeleted } from '#/store/writes/bills'

const liveCategories = () => itemCategories.query(notDeleted)

/** The shop's categories as this phone has them; undefined until it has looked. */
export const useCategories = (): readonly ItemCategory[] | undefined =>
  useQuery(liveCategories, [], ['name', 'parent_id'])
