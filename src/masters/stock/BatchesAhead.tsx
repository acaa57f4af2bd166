import { useEffect } from 'react'
import { wait } from '#/platform/wait'
import { canDo } from '#/settings/team/rules/canDo'
import { eq, skip, sortBy, take } from '#/store/clauses'
import { products } from '#/store/database'
import { useArriving } from '#/store/useArriving'
import { useConnection } from '#/store/useConnection'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { batchesAge, keptBatches, loadBatches } from './batchCache'

/** Whoever has just opened the application wants to sell. */
const START_MS = 5000

const PAUSE_MS = 200

/** New batches come in: by an old list a phone that is offline has only expired ones left. */
const OLD_MS = 12 * 3_600_000

/** So often it is looked for lists that have become old, and for new items. */
const EVERY_MS = 3_600_000

/** So many items are read at once: all of a pharmacy's would hold a cheap phone up. */
const MOST = 100

const someFrom = (start: number) =>
  products
    .query(
      eq('tracks_batches', true),
      eq('deleted_at', null),
      sortBy('id'),
      skip(start),
      take(MOST),
    )
    .fetch()

async function readAll(isOver: () => boolean): Promise<void> {
  for (let start = 0; ; start += MOST) {
    const items = await someFrom(start)
    for (const { serverId } of items) {
      if (isOver()) return
      if (!serverId) continue
      await keptBatches(serverId)
      if (batchesAge(serverId) < OLD_MS) continue
      await wait(PAUSE_MS)
      await loadBatches(serverId)
      // A line that has dropped answers none of the others either.
      if (batchesAge(serverId) >= OLD_MS) return
    }
    if (items.length < MOST) return
  }
}

/**
 * Reads the batches of every medicine twice a day, one after the other while nothing else waits: whoever bills
 * without a signal later has to know what has expired.
 */
export function BatchesAhead() {
  const { online } = useConnection()
  const mayBill = canDo(useMyBoxes(), 'billing.write')
  const isArriving = useArriving('products')
  const isOn = online && mayBill && !isArriving
  useEffect(() => {
    if (!isOn) return undefined
    let gone = false
    const isOver = () => gone
    const readOn = async () => {
      await wait(START_MS)
      while (!isOver()) {
        await readAll(isOver)
        await wait(EVERY_MS)
      }
    }
    // A database that fails tells it elsewhere.
    readOn().catch(() => undefined)
    return () => {
      gone = true
    }
  }, [isOn])
  return null
}
