import { useState } from 'react'

interface Picks<Item> {
  picked: readonly Item[]
  toggle: (item: Item) => void
  clear: () => void
}

interface Seen<Item> {
  items: readonly Item[] | undefined
  /** Under which question each row was last seen. */
  under: ReadonlyMap<string, string>
  picked: readonly Item[]
}

/**
 * What is picked from a list. It outlives a search that shows other rows. It goes with its row, and when the
 * row can no longer be picked.
 */
export function usePicks<Item extends { id: string }>(
  items: readonly Item[] | undefined,
  question: string,
  canPick: (item: Item) => boolean,
): Picks<Item> {
  const [seen, setSeen] = useState<Seen<Item>>({ items: undefined, under: new Map(), picked: [] })
  if (items && seen.items !== items) {
    const here = new Map(items.map((item) => [item.id, item]))
    const isGone = ({ id }: Item) => !here.has(id) && seen.under.get(id) === question
    setSeen({
      items,
      under: new Map([...seen.under, ...items.map(({ id }) => [id, question] as const)]),
      picked: seen.picked.flatMap((item) => {
        const now = here.get(item.id) ?? item
        return isGone(item) || !canPick(now) ? [] : now
      }),
    })
  }
  const change = (next: (picked: readonly Item[]) => readonly Item[]) =>
    setSeen((now) => ({ ...now, picked: next(now.picked) }))
  return {
    picked: seen.picked,
    toggle: (item) =>
      change((picked) =>
        picked.some(({ id }) => id === item.id)
          ? picked.filter(({ id }) => id !== item.id)
          : [...picked, item],
      ),
    clear: () => change(() => []),
  }
}
