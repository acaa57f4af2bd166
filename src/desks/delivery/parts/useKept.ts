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

interface Narrowed<Data> {
  /** By what the whole list is kept. */
  of: readonly string[]
  /** What this list has of it; null where that does not tell. */
  pick: (whole: Data) => Data | null
  /** It holds what fits a word that somebody has typed. */
  isSearched?: boolean
}

/**
 * A list of the server, of which the last copy lies on the phone for a round without a signal. A part that was never
 * read by itself is taken from the whole list.
 */
export function useKept<Data>(
  parts: readonly string[],
  read: () => Promise<Data>,
  narrowed?: Narrowed<Data>,
): Kept<Data> {
  const key = parts.join('|')
  const shop = useDeliveryShop()
  const { store } = useKeptFile(listsFile)
  const load = useLoad(async () => {
    const data = await read()
    const owner = await deliveryShop()
    const list = { at: Date.now(), data, ...(narrowed?.isSearched && { isSearched: true }) }
    if (owner) void keepLists((lists) => keepList(lists, owner, key, list))
    return data
  }, [key])
  if (load.data !== undefined || !shop || !store || is403(load.error)) return { ...load, at: null }
  const copy = keptList(store, shop, key)
  // The server may find more: what is taken from the whole list stands only where it does not answer.
  const whole = narrowed && load.error !== undefined && keptList(store, shop, narrowed.of.join('|'))
  // They were kept under these very keys.
  const part = whole && whole.at > (copy?.at ?? 0) ? narrowed.pick(whole.data as Data) : null
  if (whole && part) return { ...load, data: part, at: whole.at }
  return copy ? { ...load, data: copy.data as Data, at: copy.at } : { ...load, at: null }
}
