import { useEffect, useSyncExternalStore } from 'react'
import { is403 } from '#/net/refusals'
import { type LoadState, useLoad } from '#/ui/page/useLoad'
import type { KeptFile } from '../keptFile'
import { keepLists, listsFile } from '../listsFile'
import { deliveryShop } from '../marksFile'
import { keepList, keptList } from '../rules/deliveryLists'

interface FileSource<Store> {
  get: () => KeptFile<Store>
  follow: (listener: () => void) => () => void
  load: () => Promise<Store>
}

/** What a file of the desk holds, also after the next tap. */
export function useKeptFile<Store>(file: FileSource<Store>): KeptFile<Store> {
  const kept = useSyncExternalStore(file.follow, file.get)
  const isMissing = kept.store === undefined
  useEffect(() => {
    // One that cannot be read is told of when somebody wants to write it.
    if (isMissing) void file.load().catch(() => undefined)
  }, [file, isMissing])
  return kept
}

/** The signed-in shop; undefined while it is looked up. */
export const useDeliveryShop = (): string | null | undefined => useLoad(deliveryShop).data

export interface Kept<Data> extends LoadState<Data> {
  /** When the shown copy was read; null while it is fresh. */
  at: number | null
}

/** A list of the server, of which the last copy lies on the phone for a round without a signal. */
export function useKept<Data>(
  parts: readonly string[],
  read: () => Promise<Data>,
  isSearched = false,
): Kept<Data> {
  const key = parts.join('|')
  const shop = useDeliveryShop()
  const { store } = useKeptFile(listsFile)
  const load = useLoad(async () => {
    const data = await read()
    const owner = await deliveryShop()
    const list = { at: Date.now(), data, ...(isSearched && { isSearched }) }
    if (owner) void keepLists((lists) => keepList(lists, owner, key, list))
    return data
  }, [key])
  const copy = shop && store ? keptList(store, shop, key) : null
  if (load.data !== undefined || copy === null || is403(load.error)) return { ...load, at: null }
  // It was kept under this very key.
  return { ...load, data: copy.data as Data, at: copy.at }
}
