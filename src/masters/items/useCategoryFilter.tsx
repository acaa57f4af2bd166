import { type ReactNode, useMemo, useState } from 'react'
import { tr } from '#/i18n/tr'
import { categoryTree, categoryWithChildren } from '#/store/catalogue'
import { Chips } from '#/ui/doc/Chips'
import { categoryLabel } from './catalogue/rules/categories'
import { useCategories } from './catalogue/useCategories'

export interface CategoryFilter {
  /** Stand above the list that they narrow; nothing in a shop without categories. */
  chips: ReactNode
  test: (item: { categoryId: string | null }) => boolean
  selected: string | null
}

const ALL = ''
const NO_FILTER: CategoryFilter = { chips: null, test: () => true, selected: null }

/** Narrows a list of items to one category and those under it. */
export function useCategoryFilter(): CategoryFilter {
  const [selected, setSelected] = useState(ALL)
  const categories = useCategories()
  // The same filter until a category is chosen, so that its list is not drawn at every key.
  return useMemo(() => {
    if (!categories?.length) return NO_FILTER
    const tree = categoryTree(categories)
    const roots = tree.filter(({ depth }) => depth === 0)
    const chosen = tree.find(({ cat }) => cat.id === selected)
    const top = (chosen?.depth ? chosen.cat.parentId : null) ?? selected
    const children = top === ALL ? [] : categories.filter(({ parentId }) => parentId === top)
    const within = selected === ALL ? null : categoryWithChildren(selected, categories)
    return {
      chips: (
        <>
          <Chips
            options={[[ALL, tr('All')], ...roots.map(({ cat }) => [cat.id, cat.name] as const)]}
            value={top}
            onChange={setSelected}
          />
          {children.length > 0 && (
            <Chips
              options={children.map(({ id, name }) => [id, categoryLabel(name, 1)] as const)}
              value={selected}
              onChange={(id) => setSelected(id === selected ? top : id)}
            />
          )}
        </>
      ),
      test: ({ categoryId }) => !within || (categoryId !== null && within.has(categoryId)),
      selected: selected || null,
    }
  }, [categories, selected])
}
