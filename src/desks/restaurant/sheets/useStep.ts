import { useRef, useState } from 'react'
import { isLost } from '#/net/refusals'
import { alert } from '#/platform/alert'
import { syncNow } from '#/store/sync/syncNow'
import { notSaved } from '#/ui/doc/notSaved'
import { errorText } from '#/ui/form/failures'

interface Step {
  busy: boolean
  /** Gives whether it was done. A refusal is told in a dialog under the title. */
  run: (failed: string, work: () => Promise<unknown>) => Promise<boolean>
}

/** A button of the restaurant at work: one press at a time, and the other phones hear of it at once. */
export function useStep(): Step {
  const [busy, setBusy] = useState(false)
  const isRunning = useRef(false)
  const run: Step['run'] = async (failed, work) => {
    if (isRunning.current) return false
    isRunning.current = true
    setBusy(true)
    try {
      await work()
    } catch (error) {
      alert(failed, isLost(error) ? notSaved(error) : errorText(error))
      return false
    } finally {
      isRunning.current = false
      setBusy(false)
    }
    void syncNow()
    return true
  }
  return { busy, run }
}
