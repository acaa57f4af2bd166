import { useRef, useState } from 'react'
import { explain } from './explain'

export interface Run {
  busy: boolean
  /** Why the last try failed; empty while there is nothing to say. */
  error: string
  run: (task: () => Promise<unknown>) => void
}

/**
 * For changes that may be sent twice, as they say what is to be and not what is to be added. `onDone` runs
 * after a success alone; after a failure the form stays as it was typed.
 */
export function useRun(onDone: () => void, why = explain): Run {
  const [busy, setBusy] = useState(false)
  const [error, setError] = useState('')
  const isRunning = useRef(false)

  async function start(task: () => Promise<unknown>): Promise<void> {
    if (isRunning.current) return
    isRunning.current = true
    setBusy(true)
    setError('')
    try {
      await task()
      onDone()
    } catch (failure) {
      setError(why(failure))
    } finally {
      isRunning.current = false
      setBusy(false)
    }
  }
  return { busy, error, run: (task) => void start(task) }
}
