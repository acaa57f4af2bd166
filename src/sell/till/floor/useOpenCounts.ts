/*
 * Finds the open stock counts, settles which one this phone counts into, and adds typed numbers to
 * the total of the item at hand. The first effect loads the list together with the choice stored
 * for the shop, and the chosen id then drives the other two: one reads the item's total so far,
 * the other syncs the count and reads that total again. New totals go through `writeCounts` into
 * what is pending on the phone, so adding needs no connection.
 */
import { useCallback, useEffect, useState } from 'react'
import { tr } from '#/i18n/tr'
import { listCounts, startCount } from '#/masters/stock/client'
import { readCounts, writeCounts } from '#/masters/stock/countFile'
import { countedOn, keptCounts } from '#/masters/stock/countSheetStore'
import { setPending, type StockCount } from '#/masters/stock/rules/countSheets'
import { syncCount } from '#/masters/stock/syncCount'
import { errorText } from '#/ui/form/failures'
import { useBooking } from '#/ui/page/useBooking'
import { hydrate, kv } from '../kv'
import { addCounted } from '../rules/addCounted'
import { onFloorChange } from './floorSignal'

const keyOf = (shop: string): string => `ql.floor.count.${shop}`

const isOpen = ({ status }: StockCount): boolean => status === 'OPEN'

async function openCounts(online: boolean): Promise<readonly StockCount[]> {
  if (!online) return keptCounts()
  // A refused request falls back to the counts kept on the phone, so being online with a failing
  // server gives the same list as being offline.
  return listCounts().then(({ items }) => items.filter(isOpen), keptCounts)
}

/** What was counted of an item so far: here, else on the sheet. */
async function countedIn(countId: string, productId: string): Promise<string | null> {
  // Undefined means nothing is pending here for the item. A pending null is an answer of its own
  // and must not fall through to the sheet.
  const typed = (await readCounts()).pending[countId]?.[productId]
  return typed === undefined ? countedOn(countId, productId) : typed
}

/** The count that this phone counts an item into. */
export function useOpenCounts(shop: string, online: boolean, productId: string | null) {
  const [open, setOpen] = useState<readonly StockCount[]>()
  const [chosenId, setChosenId] = useState<string | null>(null)
  const [sofar, setSofar] = useState<string | null>(null)
  const { busy, problem, book } = useBooking({
    form: 'start a count',
    why: (failure) => errorText(failure, tr('Something went wrong')),
  })

  useEffect(() => {
    // An answer for the former shop or connection may arrive late; the cleanup sets this flag so
    // that it changes no state.
    let gone = false
    const read = async () => {
      // `kv` answers from memory alone, so the key has to be hydrated before the lookup below, or
      // a stored choice would read as null.
      const [found] = await Promise.all([openCounts(online), hydrate([keyOf(shop)])])
      if (gone) return
      setOpen(found)
      const kept = found.find(({ id }) => id === kv.getItem(keyOf(shop)))
      // The stored choice wins while its count is still in the list, then a sole count is taken.
      // With two open and none stored the id stays null, and `add` refuses until `choose` is
      // called.
      setChosenId((kept ?? (found.length === 1 ? found[0] : null))?.id ?? null)
    }
    void read()
    return () => {
      gone = true
    }
  }, [shop, online])

  const readSofar = useCallback(() => {
    if (chosenId && productId) void countedIn(chosenId, productId).then(setSofar)
  }, [chosenId, productId])
  useEffect(() => {
    readSofar()
    return onFloorChange(readSofar)
  }, [readSofar])
  useEffect(() => {
    // Without it, what is typed is kept all the same.
    if (chosenId && online) syncCount(chosenId).then(readSofar, () => undefined)
  }, [chosenId, online, readSofar])

  const choose = (id: string) => {
    kv.setItem(keyOf(shop), id)
    setChosenId(id)
  }

  const start = async (categoryId: string | null) => {
    const count = await book((keyed) =>
      startCount(categoryId ? { scope: 'CATEGORY', categoryId } : { scope: 'ALL' }, keyed),
    )
    if (!count) return
    // The list is still undefined if a count is started before the first read ends, hence the
    // default.
    setOpen((all = []) => [count, ...all])
    choose(count.id)
  }

  /** Adds to what was counted; the new total, or what is wrong with the number or the phone. */
  const add = async (typed: string): Promise<{ total: string } | { problem: string }> => {
    if (!chosenId || !productId) return { problem: tr('Something went wrong') }
    const onSheet = await countedOn(chosenId, productId)
    let total: string | null = null
    const isKept = await writeCounts((pending) => {
      const waiting = pending[chosenId]?.[productId]
      // A pending total replaces the sheet's, it is not added to it: with 10 on the sheet and 12
      // pending, a typed 3 is added to 12. The pending value is read inside the change, so two
      // quick adds build on each other.
      total = addCounted(waiting === undefined ? onSheet : waiting, typed)
      return total === null ? pending : setPending(pending, chosenId, productId, total)
    })
    // Checked before `isKept`, because a number that was not understood leaves the pending counts
    // as they were, whatever the write answered.
    if (total === null) return { problem: tr('Type a number, like 12 or 2.5.') }
    setSofar(total)
    return isKept ? { total } : { problem: tr('This phone could not keep it. Try again.') }
  }

  const chosen = open?.find(({ id }) => id === chosenId) ?? null
  return {
    open,
    chosen,
    busy,
    error: problem,
    choose,
    sofar,
    add,
    start: (categoryId: string | null) => void start(categoryId),
  }
}
