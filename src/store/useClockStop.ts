import { useEffect, useState } from 'react'
import { onActiveChange } from '#/platform/appState'
import { clockProblem } from './numbers/clockProblem'
import { onSyncBusyChange } from './sync/busy'

/** Why nothing may be billed until the phone's date is put right; asked anew for each bill. */
export function useClockStop(isBilling: boolean): string | null {
  const [problem, setProblem] = useState<string | null>(null)
  useEffect(() => {
    if (!isBilling) return undefined
    let gone = false
    const look = async () => {
      const found = await clockProblem()
      if (!gone) setProblem(found)
    }
    void look()
    // The server's answers tell the time, and the clock is set in another application.
    const stops = [onSyncBusyChange(() => void look()), onActiveChange(() => void look())]
    return () => {
      gone = true
      for (const stop of stops) stop()
    }
  }, [isBilling])
  return isBilling ? problem : null
}
