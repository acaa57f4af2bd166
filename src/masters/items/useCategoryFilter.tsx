import { type ReactNode, useMemo, useState } from 'react'
import { tr } from '../../i18n/tr'
import { categoryTree, categoryWithChildren } from '../../store/catalogue'
import { itemCategories } from '../../store/database'
import { useQuery } from '../../store/useQuery'
import { notDeleted } from '../../store/writes/bills'
import { Chips } from '../../ui/doc/Chips'

interface CategoryFilter {
  /** Stand above the list that they narrow; nothing in a shop without categories. */
  chips: ReactNode
  test: (item: { categoryId: string | null }) => boolean
  selected: string | null
}

const ALL = ''
const NO_FILTER: CategoryFilter = { chips: null, test: () => true, selected: null }
const liveCategories = () => itemCategories.query(notDeleted)

/** Narrows a list of items to one category and those under it. */
export function useCategoryFilter(): CategoryFilter {
  const [selected, setSelected] = useState(ALL)
  const categories = useQuery(liveCategories, [], ['name', 'parent_id'])
  // The same filter until a category is chosen, so that its list is not drawn at every key.
  return useMemo(() => {
    if (!categories?.length) return NO_FILTER
    const chosen = categories.find(({ id }) => id === selected)
    const top = chosen?.parentId ?? selected
    const shown = categoryTree(categories).filter(
      ({ cat, depth }) => depth === 0 || cat.parentId === top,
    )
    const within = selected === ALL ? null : categoryWithChildren(selected, categories)
    return {
      chips: (
        <Chips
          options={[
            [ALL, tr('All')],
            ...shown.map(({ cat, depth }) => [cat.id, depth ? `↳ ${cat.name}` : cat.name] as const),
          ]}
          value={selected}
          onChange={setSelected}
        />
      ),
      test: ({ categoryId }) => !within || (categoryId !== null && within.has(categoryId)),
      selected: selected || null,
    }
  }, [categories, selected])
}
