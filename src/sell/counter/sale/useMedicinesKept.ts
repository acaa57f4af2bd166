import { useEffect } from 'react'
import { keptBatches, loadBatches } from '../../../masters/stock/batchCache'
import type { Product } from '../../../store/records/Product'

const PAUSE_MS = 200

const pause = () => new Promise((done) => setTimeout(done, PAUSE_MS))

/**
 * Reads the batches of every medicine once, one after the other while nothing else waits: a till that is
 * offline later has to know what has expired.
 */
export function useMedicinesKept(items: readonly Product[], isOn: boolean): void {
  useEffect(() => {
    if (!isOn) return undefined
    let gone = false
    const readAll = async () => {
      for (const { serverId, tracksBatches } of items) {
        if (gone) return
        if (!tracksBatches || !serverId || (await keptBatches(serverId))) continue
        await pause()
        // A line that has dropped answers none of the others either.
        if (!(await loadBatches(serverId))) return
      }
    }
    void readAll()
    return () => {
      gone = true
    }
  }, [items, isOn])
}
