import { useEffect } from 'react'
import { batchesAge, keptBatches, loadBatches } from '#/masters/stock/batchCache'
import { wait } from '#/platform/wait'
import type { Product } from '#/store/records/Product'
import { useToday } from '#/ui/useToday'

const PAUSE_MS = 200

/** New batches come in: by an old list a till that is offline has only expired ones left. */
const OLD_MS = 12 * 3_600_000

/**
 * Reads the batches of every medicine once a day, one after the other while nothing else waits: a till that is
 * offline later has to know what has expired.
 */
export function useMedicinesKept(items: readonly Product[], isOn: boolean): void {
  const today = useToday()
  useEffect(() => {
    if (!isOn) return undefined
    let gone = false
    const readAll = async () => {
      for (const { serverId, tracksBatches } of items) {
        if (gone) return
        if (!tracksBatches || !serverId) continue
        await keptBatches(serverId)
        if (batchesAge(serverId) < OLD_MS) continue
        await wait(PAUSE_MS)
        await loadBatches(serverId)
        // A line that has dropped answers none of the others either.
        if (batchesAge(serverId) >= OLD_MS) return
      }
    }
    void readAll()
    return () => {
      gone = true
    }
  }, [items, isOn, today])
}
