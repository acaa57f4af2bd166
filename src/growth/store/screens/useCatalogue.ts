import { useDeferredValue, useMemo, useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { eq, sortBy } from '#/store/clauses'
import { products } from '#/store/database'
import { useQuery } from '#/store/useQuery'
import { useHeld } from '#/ui/page/leaving'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import { publishStoreCatalogue, type StoreCatalogueEntry, wholeStoreCatalogue } from '../client'
import {
  entryOf,
  isBadPrice,
  type ItemState,
  needsPrice,
  slicesOf,
  stateOf,
} from '../rules/catalogueChanges'

const liveItems = () => products.query(eq('deleted_at', null), sortBy('name'))
const SHOWN = ['name', 'server_id', 'sync_status', 'selling_price_paise'] as const

/** The search narrows the rest. */
const MOST_ROWS = 200

type Changes = ReadonlyMap<string, ItemState>

/** The shop's items beside what the store has of them, and what was changed here. */
export function useCatalogue(onSaved: (words: string) => void) {
  const items = useQuery(liveItems, [], SHOWN)
  const whole = useLoad(wholeStoreCatalogue)
  const [search, setSearch] = useState('')
  const [changes, setChanges] = useState<Changes>(new Map())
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
  const named = useMemo(
    () => items?.map((item) => ({ item, sought: item.name.toLowerCase() })),
    [items],
  )
  const byServerId = useMemo(() => new Map(items?.map((item) => [item.serverId, item])), [items])
  // The key is drawn first, what it finds a moment later.
  const sought = useDeferredValue(search.trim().toLowerCase())
  const rows = useMemo(
    () =>
      named
        ?.filter((one) => one.sought.includes(sought))
        .slice(0, MOST_ROWS)
        .map(({ item }) => item),
    [named, sought],
  )

  const change = (serverId: string, changed: Partial<ItemState>) =>
    setChanges((now) =>
      new Map(now).set(serverId, {
        ...(now.get(serverId) ?? stateOf(entries?.get(serverId))),
        ...changed,
      }),
    )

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
  function keep(sent: readonly StoreCatalogueEntry[]): void {
    whole.setData((before = []) => {
      const all = new Map(before.map((entry) => [entry.productId, entry]))
      for (const entry of sent) all.set(entry.productId, entry)
      return [...all.values()]
    })
    setChanges((now) => {
      const left = new Map(now)
      for (const { productId } of sent) left.delete(productId)
      return left
    })
  }

  async function save(): Promise<void> {
    let count = published
    const slices = slicesOf([...changes].map(([id, state]) => entryOf(id, state)))
    for (const slice of slices) {
      if ((await book((keyed) => publishStoreCatalogue(slice, keyed))) === null) return
      count += slice.length
      setPublished(count)
      keep(slice)
    }
    letGo()
    onSaved(count === 1 ? trf('Saved {0} item.', count) : trf('Saved {0} items.', count))
  }

  const someLive =
    problem && published > 0
      ? trf('Live already: {0}. The other changes wait here: press Save again.', published)
      : ''
  return {
    rows: entries && rows,
    error: whole.error,
    reload: whole.reload,
    search,
    setSearch,
    changes,
    change,
    stateFor: (serverId: string) => changes.get(serverId) ?? stateOf(entries?.get(serverId)),
    priceProblem,
    problem: [someLive, problem].filter(Boolean).join(' '),
    busy,
    save: () => void save(),
  }
}
