import { useState } from 'react'
import { alert } from '#/platform/alert'
import { whyNotDone } from './whyNotDone'

interface Action<Name extends string> {
  running: Name | null
  /** @param failed the title under which a failure is told */
  run: (name: Name, failed: string, work: () => Promise<void>) => void
}

/**
 * What is done at a press, one thing at a time. After a failure the screen stays as it was.
 * @param what what a role may not see, as a translated noun: "reminders"
 */
export function useAction<Name extends string>(what: string): Action<Name> {
  const [running, setRunning] = useState<Name | null>(null)
  async function work(name: Name, failed: string, todo: () => Promise<void>): Promise<void> {
    setRunning(name)
    try {
      await todo()
    } catch (error) {
      alert(failed, whyNotDone(error, what))
    } finally {
      setRunning(null)
    }
  }
  return { running, run: (...action) => void work(...action) }
}
