/*
 * Searches a list on the server and shows it page by page, with more on request. What is typed
 * goes through `usePaused` before it reaches `read`, and together with `question` it forms the key
 * that reading and picking share. Picked items go to `renderBill`, which is drawn above the list
 * while at least one is picked.
 */
import type { ReactNode } from 'react'
import { tr } from '#/i18n/tr'
import type { ListPage } from '#/net/allPages'
import { EmptyState, type EmptyStateProps } from '#/ui/compact/EmptyState'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { usePages } from '#/ui/page/usePages'
import { usePaused } from '#/ui/page/usePaused'
import { Answer } from './Answer'
import { PickButton } from './PickButton'
import { usePicks } from './usePicks'
import { useVisitState } from './useVisitState'

interface Picking<Item> {
  /**
   * Decides both which rows show a `PickButton` and what `usePicks` accepts.
   */
  canPick: (item: Item) => boolean
  /** What happens to all that is picked: a `PickedBill`. */
  renderBill: (picked: readonly Item[], clear: () => void) => ReactNode
}

interface SearchListProps<Item extends { id: string }> {
  /** What may be searched for. */
  placeholder: string
  /**
   * Gets the search but not `question`: a filter has to be applied inside this function and named
   * in `question` as well, or the key stays the same when the filter changes.
   */
  read: (search: string, page: number) => Promise<ListPage<Item>>
  /** What else the list depends on, as a filter above it. */
  question?: string | undefined
  /**
   * The same words serve a list with nothing in it and a search that finds nothing.
   */
  empty: Pick<EmptyStateProps, 'title' | 'body' | 'of'>
  picking?: Picking<Item>
  /** Draws a `DocRow`; `pick` goes to its right. */
  renderItem: (item: Item, pick: ReactNode) => ReactNode
}

/** A list of any length, searched by the server and read page by page. */
export function SearchList<Item extends { id: string }>({
  placeholder,
  read,
  question = '',
  empty,
  picking,
  renderItem,
}: SearchListProps<Item>) {
  const [search, setSearch] = useVisitState('search', () => '')
  // The box shows `search` at once, while the reading follows `asked`.
  const asked = usePaused(search)
  // With the question "open" and "saree" typed, this is "open saree".
  const key = `${question} ${asked}`
  const load = usePages((page) => read(asked, page), key)
  // Without `picking` no item can be picked, so `picked` gives no bill to draw.
  const { picked, toggle, clear } = usePicks<Item>(
    load.data?.items,
    key,
    picking?.canPick ?? (() => false),
  )
  return (
    <>
      <Input
        placeholder={placeholder}
        autoCapitalize="none"
        value={search}
        onChangeText={setSearch}
        style={{ marginBottom: 8 }}
      />
      {picking && picked.length > 0 && <Card gap={8}>{picking.renderBill(picked, clear)}</Card>}
      <Answer load={load}>
        {({ items }) => (
          <>
            {items.length === 0 && <EmptyState {...empty} />}
            {items.map((item) =>
              renderItem(
                item,
                picking?.canPick(item) && (
                  <PickButton
                    isPicked={picked.some(({ id }) => id === item.id)}
                    onPress={() => toggle(item)}
                  />
                ),
              ),
            )}
            {load.hasMore && (
              <Btn kind="ghost" label={tr('Show more')} onPress={() => void load.more()} />
            )}
          </>
        )}
      </Answer>
    </>
  )
}
