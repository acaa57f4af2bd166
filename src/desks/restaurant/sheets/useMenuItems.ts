/*
 * Hands the restaurant's screens the undeleted products and item categories, both sorted by name.
 * The two query builders stand at module level, so every render passes useQuery the same function
 * with an empty dependency list.
 */
import { sortBy } from '#/store/clauses'
import { itemCategories, products } from '#/store/database'
import type { ItemCategory } from '#/store/records/ItemCategory'
import type { Product } from '#/store/records/Product'
import { useQuery } from '#/store/useQuery'
import { notDeleted } from '#/store/writes/bills'

const allItems = () => products.query(notDeleted, sortBy('name'))
const allCategories = () => itemCategories.query(notDeleted, sortBy('name'))

/** By name; undefined until they are known. */
export const useMenuItems = (): readonly Product[] | undefined =>
  useQuery(
    allItems,
    [],
    ['name', 'aliases', 'category_id', 'selling_price_paise', 'not_for_sale', 'trade_fields'],
  )

export const useMenuCategories = (): readonly ItemCategory[] | undefined =>
  useQuery(allCategories, [], ['name', 'parent_id'])
