import { useEffect, useState } from 'react'
import { hydrate } from '../kv'
import { hasNoShifts, keepShift, keptShift, shiftKey } from './keptShift'
import { readMyShift } from './readMyShift'

/**
 * The id of this counter's open shift. A floor phone has none: it passes no shop. `counterName` is that of
 * `counterNameOf`, not a name for the eye: two unnamed counters would share a shift.
 */
export function useMyShift(
  shop: string | null,
  counterName: string,
  online: boolean,
  changes: number,
): string | null {
  const [held, setHeld] = useState<{ shop: string; id: string | null }>()

  useEffect(() => {
    if (!shop) return
    let gone = false
    const hold = (id: string | null) => {
      if (!gone) setHeld({ shop, id })
    }
    const find = async () => {
      await hydrate([shiftKey(shop)])
      const kept = keptShift(shop)
      hold(kept)
      if (!online) return
      try {
        const id = (await readMyShift(kept, counterName))?.id ?? null
        // A shift that was opened or closed while the list was on its way is newer than the list.
        if (keptShift(shop) !== kept) return
        keepShift(shop, id)
        hold(id)
      } catch (error) {
        // Selling goes on under the shift that is known.
        if (hasNoShifts(error)) hold(null)
      }
    }
    void find()
    return () => {
      gone = true
    }
  }, [shop, counterName, online, changes])

  return held && held.shop === shop ? held.id : null
}
