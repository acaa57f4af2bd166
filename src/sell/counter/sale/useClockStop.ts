import { useEffect, useState } from 'react'
import { clockProblem } from '../../../store/numbers/clockProblem'
import { onSyncBusyChange } from '../../../store/sync/busy'

/** Why nothing may be billed until the phone's date is put right; asked anew for each cart. */
export function useClockStop(isSelling: boolean): string | null {
  const [problem, setProblem] = useState<string | null>(null)
  useEffect(() => {
    if (!isSelling) return undefined
    let gone = false
    const look = async () => {
      const found = await clockProblem()
      if (!gone) setProblem(found)
    }
    void look()
    // The server's answers tell the time.
    const stop = onSyncBusyChange(() => void look())
    return () => {
      gone = true
      stop()
    }
  }, [isSelling])
  return isSelling ? problem : null
}
