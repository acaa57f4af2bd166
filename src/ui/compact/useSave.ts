import { useState } from 'react'
import { whyFailed } from './whyFailed'

interface Save {
  busy: boolean
  /** Why the last try failed; empty while there is nothing to say. */
  problem: string
  save: (work: () => Promise<unknown>) => void
  /** Another form is open now, of which the last failure says nothing. */
  clear: () => void
}

/**
 * What a form does with its save button. After a failure it stays as it is, with the reason.
 * @param doing what the user tries, as a translated verb phrase: "add units"
 */
export function useSave(doing: string): Save {
  const [busy, setBusy] = useState(false)
  const [problem, setProblem] = useState('')

  async function run(work: () => Promise<unknown>): Promise<void> {
    setBusy(true)
    setProblem('')
    try {
      await work()
    } catch (error) {
      setProblem(whyFailed(error, doing))
    } finally {
      setBusy(false)
    }
  }
  return { busy, problem, save: (work) => void run(work), clear: () => setProblem('') }
}
