import { useCallback, useMemo, useRef, useState } from 'react'
import { categoryTree, categoryWithChildren } from '#/store/catalogue'
import type { Product } from '#/store/records/Product'
import { useGrowing } from '#/ui/useGrowing'
import { useStock } from '#/sell/till/shelf/useStock'
import { articleHits } from '#/sell/till/rules/searchHits'
import type { SearchField } from '#/sell/till/parts/SearchRow'
import type { Shelf } from '#/sell/till/shelf/useShelf'
import { useThumbs } from './useThumbs'

/** More than a screen holds: a key looks for no more than is drawn. */
const FIRST_HITS = 200

/**
 * What the cashier looks for, and the items that are found. It is the same object until one of its values
 * is another, so that a line more on the bill draws none of the items anew.
 */
export function useItemSearch(
  shop: string | null,
  { items, sizes, categories }: Pick<Shelf, 'items' | 'sizes' | 'categories'>,
  online: boolean,
  preview: boolean,
) {
  const field = useRef<SearchField>(null)
  const [text, setText] = useState('')
  const [category, setCategory] = useState<string | null>(null)
  const stock = useStock(shop, online, preview)

  const cats = useMemo(
    () => categoryTree(categories).flatMap(({ cat, depth }) => (depth === 0 ? cat : [])),
    [categories],
  )

  const find = useCallback(
    (sought: string, most = Infinity) => {
      const within = category === null ? null : categoryWithChildren(category, categories)
      const fits = ({ categoryId }: Product) => !within || within.has(categoryId ?? '')
      return articleHits(items, sizes, sought, { most, fits })
    },
    [items, sizes, category, categories],
  )
  const [first, showMore] = useGrowing(`${category} ${text}`, FIRST_HITS)
  const most = text.trim() ? first : Infinity
  const shown = useMemo(() => find(text, most), [find, text, most])
  const thumbs = useThumbs(shop, items, shown, online, preview)

  return useMemo(
    () => ({
      field,
      clear: () => field.current?.clear(),
      text,
      setText,
      cats,
      categories,
      category,
      setCategory,
      find,
      shown,
      showMore,
      thumbs,
      stock,
      online,
    }),
    [text, cats, categories, category, find, shown, showMore, thumbs, stock, online],
  )
}

export type ItemSearch = ReturnType<typeof useItemSearch>
