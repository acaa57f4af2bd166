import { useEffect } from 'react'
import { onActiveChange } from '#/platform/appState'
import { fetchUpdate, updatesEnabled, useUpdatePending } from '#/platform/codeUpdates'
import { updateOffer } from './updateOffer'

/** Looks for newer code at the start and on every return to the application. */
export function useCodeUpdates(): void {
  const pending = useUpdatePending()
  useEffect(() => {
    if (pending) updateOffer.setOta(true)
  }, [pending])

  useEffect(() => {
    if (!updatesEnabled) return
    let shown = true
    async function look() {
      try {
        if ((await fetchUpdate()) && shown) updateOffer.setOta(true)
      } catch {
        // No connection, most likely: the next return to the application looks again.
      }
    }
    void look()
    const stop = onActiveChange((active) => {
      if (active) void look()
    })
    return () => {
      shown = false
      stop()
    }
  }, [])
}
