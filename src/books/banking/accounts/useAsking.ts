import { useState } from 'react'
import { whyFailed } from '#/ui/compact/whyFailed'
import { isForbidden } from '#/ui/form/failures'

interface Asking {
  busy: boolean
  /** Why the last press did nothing; empty while there is nothing to say. */
  problem: string
  clear: () => void
  run: (ask: () => Promise<void>) => Promise<boolean>
}

/**
 * A button that only reads: nothing is changed, whatever becomes of the answer.
 * @param refused the sentence for a role that may not
 */
export function useAsking(refused: string): Asking {
  const [busy, setBusy] = useState(false)
  const [problem, setProblem] = useState('')

  async function run(ask: () => Promise<void>): Promise<boolean> {
    setBusy(true)
    setProblem('')
    try {
      await ask()
      return true
    } catch (error) {
      setProblem(isForbidden(error) ? refused : whyFailed(error, ''))
      return false
    } finally {
      setBusy(false)
    }
  }
  return { busy, problem, clear: () => setProblem(''), run }
}
