import { useCallback, useMemo, useRef, useState } from 'react'
import { useStock } from '../items/useStock'
import { searchHits } from '../rules/searchHits'
import type { SearchField } from './SearchRow'
import type { Shelf } from './useShelf'
import { useThumbs } from './useThumbs'

/**
 * What the cashier looks for, and the items that are found. It is the same object until one of its values
 * is another, so that a line more on the bill draws none of the items anew.
 */
export function useItemSearch(
  shop: string | null,
  { items, cats }: Pick<Shelf, 'items' | 'cats'>,
  online: boolean,
  preview: boolean,
) {
  const field = useRef<SearchField>(null)
  const [text, setText] = useState('')
  const [category, setCategory] = useState<string | null>(null)
  const stock = useStock(shop, online, preview)

  const find = useCallback(
    (sought: string) => {
      const hits = searchHits(items, sought)
      return category ? hits.filter(({ categoryId }) => categoryId === category) : hits
    },
    [items, category],
  )
  const shown = useMemo(() => find(text), [find, text])
  const thumbs = useThumbs(shop, items, shown, online, preview)

  return useMemo(
    () => ({
      field,
      text,
      setText,
      cats,
      category,
      setCategory,
      find,
      shown,
      thumbs,
      stock,
      online,
    }),
    [text, cats, category, find, shown, thumbs, stock, online],
  )
}

export type ItemSearch = ReturnType<typeof useItemSearch>
