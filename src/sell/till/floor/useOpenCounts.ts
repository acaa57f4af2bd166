import { useEffect, useMemo, useState } from 'react'
import { tr } from '../../../i18n/tr'
import { listCounts, startCount } from '../../../masters/stock/client'
import { readCounts, writeCounts } from '../../../masters/stock/countFile'
import {
  type CountSheets,
  NO_COUNTS,
  setPending,
  type StockCount,
} from '../../../masters/stock/rules/countSheets'
import { hydrate, kv } from '../kv'
import { addCounted } from '../rules/addCounted'
import { onFloorChange } from './floorSignal'
import { refreshSheet } from './refreshSheet'

const keyOf = (shop: string): string => `ql.floor.count.${shop}`

const isOpen = ({ status }: StockCount): boolean => status === 'OPEN'

const keptOpen = ({ sheets }: CountSheets): StockCount[] =>
  Object.values(sheets)
    .map(({ count }) => count)
    .filter(isOpen)

async function openCounts(online: boolean): Promise<StockCount[]> {
  const kept = keptOpen(await readCounts())
  if (!online) return kept
  return listCounts().then(
    ({ items }) => items.filter(isOpen),
    () => kept,
  )
}

export interface CountRow {
  /** The server's id. */
  productId: string
  /** Empty for an item that the sheet does not have. */
  name: string
  codes: readonly string[]
  /** Null until somebody has counted it. */
  quantity: string | null
  /** The server has not got it yet. */
  waits: boolean
}

/** Every item of a count, with what this phone and others have counted. */
function rowsOf({ sheets, pending }: CountSheets, id: string): CountRow[] {
  const lines = (sheets[id]?.lines ?? []).filter(({ batchId }) => !batchId)
  const typed = pending[id] ?? {}
  const known = new Set(lines.map(({ productId }) => productId))
  const beside = Object.keys(typed).filter((productId) => !known.has(productId))
  return [
    ...beside.map((productId) => ({ productId, name: '', codes: [], countedQty: null })),
    ...lines.map((line) => ({
      ...line,
      codes: [line.barcode, line.sku].flatMap((code) => code?.toUpperCase() || []),
    })),
  ].map(({ productId, name, codes, countedQty }) => ({
    productId,
    name,
    codes,
    quantity: typed[productId] ?? countedQty,
    waits: productId in typed,
  }))
}

/** The count that this phone counts into. */
export function useOpenCounts(shop: string, online: boolean) {
  const [open, setOpen] = useState<StockCount[]>()
  const [chosenId, setChosenId] = useState<string | null>(null)
  const [counts, setCounts] = useState<CountSheets>(NO_COUNTS)
  const [busy, setBusy] = useState(false)
  const [error, setError] = useState('')
  /** Rises when the sheets on this phone have become newer. */
  const [changes, setChanges] = useState(0)
  useEffect(() => onFloorChange(() => setChanges((count) => count + 1)), [])

  useEffect(() => {
    let gone = false
    const read = async () => {
      const [found] = await Promise.all([openCounts(online), hydrate([keyOf(shop)])])
      if (gone) return
      setOpen(found)
      const kept = found.find(({ id }) => id === kv.getItem(keyOf(shop)))
      setChosenId((kept ?? (found.length === 1 ? found[0] : null))?.id ?? null)
    }
    void read()
    return () => {
      gone = true
    }
  }, [shop, online])

  useEffect(() => {
    if (!chosenId) return undefined
    let gone = false
    void readCounts().then((known) => {
      if (!gone) setCounts(known)
    })
    return () => {
      gone = true
    }
  }, [chosenId, changes])

  useEffect(() => {
    if (!chosenId || !online) return
    // Without it, what is typed is kept all the same.
    refreshSheet(chosenId).then(
      () => setChanges((count) => count + 1),
      () => {},
    )
  }, [chosenId, online])

  const choose = (id: string) => {
    kv.setItem(keyOf(shop), id)
    setChosenId(id)
  }

  const start = async (categoryId: string | null) => {
    setBusy(true)
    setError('')
    try {
      const count = await startCount(
        categoryId ? { scope: 'CATEGORY', categoryId } : { scope: 'ALL' },
      )
      setOpen((all = []) => [count, ...all])
      choose(count.id)
    } catch (failure) {
      setError((failure instanceof Error && failure.message) || tr('Something went wrong'))
    }
    setBusy(false)
  }

  const sofarIn = (known: CountSheets, productId: string): string | null => {
    if (!chosenId) return null
    const typed = known.pending[chosenId]?.[productId]
    if (typed !== undefined) return typed
    const lines = known.sheets[chosenId]?.lines ?? []
    return lines.find((line) => line.productId === productId && !line.batchId)?.countedQty ?? null
  }

  const rows = useMemo(() => (chosenId ? rowsOf(counts, chosenId) : []), [counts, chosenId])

  /** Adds to what was counted; the new total, or what is wrong with the number or the phone. */
  const add = async (
    productId: string,
    typed: string,
  ): Promise<{ total: string } | { problem: string }> => {
    let total: string | null = null
    const isKept = await writeCounts((known) => {
      total = addCounted(sofarIn(known, productId), typed)
      const { sheets, pending } = known
      return {
        sheets,
        pending:
          chosenId && total !== null ? setPending(pending, chosenId, productId, total) : pending,
      }
    })
    if (total === null) return { problem: tr('Type a number, like 12 or 2.5.') }
    setCounts(await readCounts())
    return isKept ? { total } : { problem: tr('This phone could not keep it. Try again.') }
  }

  const chosen = open?.find(({ id }) => id === chosenId) ?? null
  return {
    open,
    chosen,
    busy,
    error,
    choose,
    start: (categoryId: string | null) => void start(categoryId),
    rows,
    sofar: (productId: string) => sofarIn(counts, productId),
    add,
  }
}
