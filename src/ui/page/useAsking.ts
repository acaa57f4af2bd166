import { useRef, useState } from 'react'
import { ApiError } from '#/net/errors'
import { is403, isLost, isModuleOff } from '#/net/refusals'
import { noSignal, whyFailed } from '../compact/whyFailed'

interface Asking {
  busy: boolean
  /** Why the last question got no answer; empty while there is nothing to say. */
  problem: string
  /** Gives null when it failed, and when something else was asked or typed meanwhile. */
  ask: <T>(question: () => Promise<T>) => Promise<T | null>
  /** Another question is typed now: what the last one brings says nothing of it. */
  clear: () => void
}

/**
 * What a press asks of the server and changes nothing there; what saves goes through `useBooking`.
 * @param doing what the person tries, as a translated verb phrase: "see stock"
 * @param refused the whole sentence for a role that may not, where there is one of its own
 */
export function useAsking(doing: string, refused?: string): Asking {
  const [busy, setBusy] = useState(false)
  const [problem, setProblem] = useState('')
  const newest = useRef(0)

  const clear = () => {
    newest.current += 1
    setBusy(false)
    setProblem('')
  }
  const why = (error: unknown): string => {
    // Of a question nothing can have been done, whichever method carried it.
    if (isLost(error) && !(error instanceof ApiError)) return noSignal()
    return refused && is403(error) && !isModuleOff(error) ? refused : whyFailed(error, doing)
  }
  const ask: Asking['ask'] = async (question) => {
    clear()
    const mine = newest.current
    setBusy(true)
    const [outcome] = await Promise.allSettled([question()])
    if (mine !== newest.current) return null
    setBusy(false)
    if (outcome.status === 'fulfilled') return outcome.value
    setProblem(why(outcome.reason))
    return null
  }
  return { busy, problem, ask, clear }
}
