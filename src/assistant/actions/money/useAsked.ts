import { useEffect, useState } from 'react'
import { tr } from '#/i18n/tr'
import { isLost } from '#/net/refusals'
import { noSignal } from '#/ui/compact/whyFailed'

const RETRY_MS = 3000

interface Answer<T> {
  question: string
  data?: T
  problem?: string
}

interface Asked<T> {
  /** The same function each time. */
  ask: (question: string) => Promise<T>
  /** While it is not on, what was answered before still counts. */
  isOn: boolean
  /** Until nothing has been typed for so long. */
  waitMs?: number
  /** For a failure without a sentence of its own. */
  failed: string
}

/**
 * What the server says to what stands on a card. An answer counts only under the very question that it was
 * given to; one that got lost is asked for again.
 */
export function useAsked<T>(
  question: string | null,
  { ask, isOn, waitMs = 0, failed }: Asked<T>,
): Pick<Answer<T>, 'data' | 'problem'> | null {
  const [answer, setAnswer] = useState<Answer<T> | null>(null)
  useEffect(() => {
    if (question === null || !isOn) return undefined
    let isWanted = true
    let timer: ReturnType<typeof setTimeout> | undefined
    const take = (given: Omit<Answer<T>, 'question'>) => {
      if (isWanted) setAnswer({ question, ...given })
    }
    const run = () => {
      ask(question).then(
        (data) => take({ data }),
        (error: unknown) => {
          if (!isWanted) return
          if (isLost(error)) timer = setTimeout(run, RETRY_MS)
          const own = error instanceof Error ? error.message : ''
          take({ problem: isLost(error) ? noSignal() : own || tr(failed) })
        },
      )
    }
    timer = setTimeout(run, waitMs)
    return () => {
      isWanted = false
      clearTimeout(timer)
    }
  }, [question, ask, isOn, waitMs, failed])
  return answer?.question === question ? answer : null
}
