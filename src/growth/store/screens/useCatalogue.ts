import { useCallback, useEffect, useMemo, useRef, useState } from 'react'
import { searchText } from '#/billing/searchText'
import { tr, trf } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { eq, sortBy } from '#/store/clauses'
import { products } from '#/store/database'
import type { Product } from '#/store/records/Product'
import { useQuery } from '#/store/useQuery'
import { useHeld } from '#/ui/page/leaving'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import { useGrowing } from '#/ui/useGrowing'
import { publishStoreCatalogue, wholeStoreCatalogue } from '../client'
import {
  entryOf,
  isBadPrice,
  type ItemState,
  needsPrice,
  slicesOf,
  stateOf,
} from '../rules/catalogueChanges'

const liveItems = () => products.query(eq('deleted_at', null), sortBy('name'))
const SHOWN = [
  'name',
  'server_id',
  'sync_status',
  'selling_price_paise',
  'parent_product_id',
] as const

/** The search narrows the rest. */
const MOST_ROWS = 200
/** More than a phone shows: a key draws no more than is looked at. */
const FIRST_ROWS = 15

/** By the server's id of the item. */
type Change = [string, ItemState]

const isNotIn =
  (sent: readonly Change[]) =>
  ([id, state]: Change): boolean =>
    !sent.some((one) => one[0] === id && one[1] === state)

/** The shop's items beside what the store has of them, and what was changed here. */
export function useCatalogue(onSaved: (words: string) => void) {
  const items = useQuery(liveItems, [], SHOWN)
  const whole = useLoad(wholeStoreCatalogue)
  const [search, setSearch] = useState('')
  const [changes, setChanges] = useState<ReadonlyMap<string, ItemState>>(new Map())
  const [published, setPublished] = useState(0)
  const letGo = useHeld(changes.size > 0 ? 'typed' : null)
  const { busy, problem, book } = useBooking({
    form: 'PUT /store/catalogue',
    doing: tr('change the store'),
  })

  const entries = useMemo(
    () => whole.data && new Map(whole.data.map((entry) => [entry.productId, entry])),
    [whole.data],
  )
  const articles = useMemo(
    () => new Set(items?.map(({ parentProductId }) => parentProductId)),
    [items],
  )
  const isArticle = useCallback(({ id }: Product) => articles.has(id), [articles])
  // Sizes are put in the store, and no article: one that was put there before can be taken out.
  const named = useMemo(
    () =>
      items
        ?.filter((item) => !isArticle(item) || entries?.get(item.serverId ?? '')?.isVisible)
        .map((item) => ({ item, sought: searchText(item.name) })),
    [items, isArticle, entries],
  )
  const byServerId = useMemo(() => new Map(items?.map((item) => [item.serverId, item])), [items])
  const sought = searchText(search.trim())
  const [most, showMore] = useGrowing(sought, FIRST_ROWS)
  const found = useMemo(
    () =>
      named
        ?.filter((one) => one.sought.includes(sought))
        .slice(0, MOST_ROWS)
        .map(({ item }) => item),
    [named, sought],
  )
  const rows = useMemo(() => found?.slice(0, most), [found, most])

  // Always the same functions for the same changes: a key in the search draws no row again.
  const change = useCallback(
    (serverId: string, changed: Partial<ItemState>) =>
      setChanges((now) =>
        new Map(now).set(serverId, {
          ...(now.get(serverId) ?? stateOf(entries?.get(serverId))),
          ...changed,
        }),
      ),
    [entries],
  )
  const stateFor = useCallback(
    (serverId: string) => changes.get(serverId) ?? stateOf(entries?.get(serverId)),
    [changes, entries],
  )
  const latest = useRef(changes)
  useEffect(() => {
    latest.current = changes
  })

  const priceProblem = useMemo(() => {
    const all = [...changes]
    if (all.some(([, { price }]) => isBadPrice(price)))
      return tr('Write a price like 125 or 125.50.')
    const free = all.flatMap(([id, state]) => {
      const item = byServerId.get(id)
      return needsPrice(state, item) ? (item?.name ?? '') : []
    })[0]
    return free === undefined ? '' : trf('Write an online price above ₹0 for {0}.', free)
  }, [changes, byServerId])

  /** What has gone out is live, also when a later part fails: only the rest is sent again. */
  function keep(sent: readonly Change[]): void {
    whole.setData((before = []) => {
      const all = new Map(before.map((entry) => [entry.productId, entry]))
      for (const [id, state] of sent) all.set(id, entryOf(id, state))
      return [...all.values()]
    })
    // What was typed while it went out stays a change.
    setChanges((now) => new Map([...now].filter(isNotIn(sent))))
  }

  async function save(): Promise<void> {
    let count = published
    const all = [...changes]
    for (const slice of slicesOf(all)) {
      const items = slice.map(([id, state]) => entryOf(id, state))
      const send = (keyed: Keyed) => publishStoreCatalogue(items, keyed)
      if ((await book(send, { replaces: true })) === null) return
      count += slice.length
      setPublished(count)
      keep(slice)
    }
    if ([...latest.current].some(isNotIn(all))) return
    letGo()
    onSaved(count === 1 ? trf('Saved {0} item.', count) : trf('Saved {0} items.', count))
  }

  const someLive =
    problem && published > 0
      ? trf('Live already: {0}. The other changes wait here: press Save again.', published)
      : ''
  return {
    rows: entries && rows,
    showMore,
    error: whole.error,
    reload: whole.reload,
    search,
    setSearch,
    changes,
    change,
    stateFor,
    isArticle,
    priceProblem,
    problem: [someLive, problem].filter(Boolean).join(' '),
    busy,
    save: () => void save(),
  }
}
