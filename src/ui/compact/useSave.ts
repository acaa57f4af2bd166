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
 * @param why the reason; `whyNotConfirmed` where the server does it once, however often it is sent
 */
export function useSave(doing: string, why = whyFailed): Save {
  const [busy, setBusy] = useState(false)
  const [problem, setProblem] = useState('')

  async function run(work: () => Promise<unknown>): Promise<void> {
    setBusy(true)
    setProblem('')
    try {
      await work()
    } catch (error) {
      setProblem(why(error, doing))
    } finally {
      setBusy(false)
    }
  }
  return { busy, problem, save: (work) => void run(work), clear: () => setProblem('') }
}
