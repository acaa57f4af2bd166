import { useEffect, useSyncExternalStore } from 'react'

let open = 0
const listeners = new Set<() => void>()

function change(by: number): void {
  open += by
  for (const listener of listeners) listener()
}

/** Counts a sheet for as long as it is on show. */
export function useCounted(isShown: boolean): void {
  useEffect(() => {
    if (!isShown) return undefined
    change(1)
    return () => change(-1)
  }, [isShown])
}

function listen(listener: () => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

const isAny = (): boolean => open > 0

/** Whether some sheet is on show: a question that nobody asked for waits until it is closed. */
export const useSheetOpen = (): boolean => useSyncExternalStore(listen, isAny, isAny)
