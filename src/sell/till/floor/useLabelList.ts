/*
 * Brings together the labels still queued on this phone and those the server lists, with a local
 * copy of the latter for when it cannot be reached. The copy is shown first, then the server's
 * answer replaces it, and each floor signal reads both again.
 */
import { useEffect, useState } from 'react'
import { tr } from '#/i18n/tr'
import { useBooking } from '#/ui/page/useBooking'
import { type LabelEntry, listLabels, removeLabel } from '../client'
import { hydrate, kv } from '../kv'
import { changeFloor } from './floorFile'
import { floorChanged } from './floorSignal'
import { useFloorQueue } from './useFloorQueue'

const keyOf = (shop: string): string => `ql.floor.labels.${shop}`

function keptList(shop: string): LabelEntry[] | null {
  try {
    const list: unknown = JSON.parse(kv.getItem(keyOf(shop)) || 'null')
    return Array.isArray(list) ? (list as LabelEntry[]) : null
  } catch {
    return null
  }
}

export function useLabelList(shop: string, online: boolean) {
  const { queue, changes } = useFloorQueue(shop)
  /** Null when neither the server nor the phone has one. */
  const [listed, setListed] = useState<LabelEntry[] | null | 'reading'>('reading')
  const { problem: error, book } = useBooking({
    form: 'remove label',
    why: (failure) => (failure instanceof Error && failure.message) || tr('Something went wrong'),
  })

  useEffect(() => {
    let gone = false
    const read = async () => {
      await hydrate([keyOf(shop)])
      const kept = keptList(shop)
      // Offline this also ends `reading`, with null if there is no copy. A list already on show is
      // not replaced by the copy.
      if (!gone && (kept || !online)) setListed((now) => (Array.isArray(now) ? now : kept))
      if (!online) return
      const items = await listLabels().then(
        (answer) => answer.items,
        () => null,
      )
      if (items) kv.setCopy(keyOf(shop), JSON.stringify(items))
      // A failed request arrives as null, so the list on show stays, or else the copy is used.
      if (!gone) setListed((now) => items ?? (Array.isArray(now) ? now : kept))
    }
    void read()
    return () => {
      gone = true
    }
  }, [shop, online, changes])

  const remove = async (id: string) => {
    if (!(await book((keyed) => removeLabel(id, keyed), { step: id }))) return
    const left = (Array.isArray(listed) ? listed : []).filter((label) => label.id !== id)
    // The copy has to lose the label too, or the next offline start would show it again.
    kv.setItem(keyOf(shop), JSON.stringify(left))
    setListed(left)
  }

  const removeQueued = async (clientId: string) => {
    await changeFloor(shop, (now) => ({
      ...now,
      labels: now.labels.filter((label) => label.clientId !== clientId),
    }))
    floorChanged()
  }

  return {
    queued: queue.labels,
    listed,
    error,
    remove: (id: string) => void remove(id),
    removeQueued: (clientId: string) => void removeQueued(clientId),
  }
}
