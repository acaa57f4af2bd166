import { useState } from 'react'
import { errorText, isForbidden } from '../../../ui/form/failures'

interface Deed {
  busy: boolean
  /** Why the last press did nothing; empty while there is nothing to say. */
  problem: string
  clear: () => void
  /**
   * What may be done twice without harm.
   * @param refused the sentence for a role that may not
   */
  run: (work: () => Promise<unknown>, refused: string) => Promise<boolean>
}

export function useDeed(): Deed {
  const [busy, setBusy] = useState(false)
  const [problem, setProblem] = useState('')

  async function run(work: () => Promise<unknown>, refused: string): Promise<boolean> {
    setBusy(true)
    setProblem('')
    try {
      await work()
      return true
    } catch (error) {
      setProblem(isForbidden(error) ? refused : errorText(error))
      return false
    } finally {
      setBusy(false)
    }
  }
  return { busy, problem, clear: () => setProblem(''), run }
}
