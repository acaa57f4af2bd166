import { useEffect, useState } from 'react'
import { keptBatches, loadBatches } from '#/masters/stock/batchCache'
import type { Product } from '#/store/records/Product'
import { onSyncBusyChange } from '#/store/sync/busy'

/** A long list would ask the server for hundreds of items with each letter typed. */
const READ_AT_MOST = 12

/**
 * Reads the batches of the first medicines in a list, and draws it again once they are there. After a sync there may be
 * less of them.
 */
export function useBatchRows(
  items: readonly Product[],
  isOn: boolean,
  online: boolean,
  most = READ_AT_MOST,
): void {
  const [, drawAgain] = useState(0)
  const wanted = items
    .flatMap(({ tracksBatches, serverId }) => (tracksBatches && serverId ? [serverId] : []))
    .slice(0, most)
    .join(' ')
  useEffect(() => {
    if (!isOn || !wanted) return undefined
    let gone = false
    // Offline the phone's own copies answer.
    const read = online ? loadBatches : keptBatches
    const look = () =>
      void Promise.all(wanted.split(' ').map(read)).then(() => {
        if (!gone) drawAgain((count) => count + 1)
      })
    look()
    const stop = onSyncBusyChange((busy) => {
      if (!busy) look()
    })
    return () => {
      gone = true
      stop()
    }
  }, [isOn, online, wanted])
}
