/*
 * Picks the batch hint for one item out of a cache that lives outside React. While the phone is
 * online an effect fills that cache; offline, whatever is cached already still gives the hint.
 */
import { useEffect, useState } from 'react'
import { cachedBatches, loadBatches } from '#/masters/stock/batchCache'
import type { Product } from '#/store/records/Product'
import { type BatchHint, hintOf } from '../rules/batches'
import type { Trade } from '../rules/counterOffer'

/** The batch of a medicine that is sold next; undefined while its batches are not known. */
export function useBatchHint(
  item: Product,
  trade: Trade,
  online: boolean,
): BatchHint | null | undefined {
  // The number is never read: raising it only forces a render, in which the cache is looked at
  // again.
  const [, setReads] = useState(0)
  const { serverId } = item
  const isAsked = trade === 'pharmacy' && item.tracksBatches
  useEffect(() => {
    if (!isAsked || !serverId || !online) return undefined
    let gone = false
    void loadBatches(serverId).then(() => {
      if (!gone) setReads((count) => count + 1)
    })
    return () => {
      gone = true
    }
  }, [isAsked, serverId, online])
  return isAsked && serverId ? hintOf(cachedBatches(serverId)) : undefined
}
