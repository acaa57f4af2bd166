import { useRef, useState } from 'react'
import { bookedBefore, isFinalRefusal } from '#/net/refusals'
import { idempotencyKey, type Keyed, newIdempotencyKey } from '#/net/requestHeaders'
import { notSaved } from '#/ui/doc/notSaved'

type Refused = (sentence: string, error: unknown) => unknown

export interface Steps {
  /** The step that is under way, by its name. */
  running: string | null
  /**
   * Gives the answer, or null once `refused` has told why there is none. A form names how it changes what
   * its first press had booked, when the answer to that was lost and more was typed since.
   */
  take: <T>(
    step: string,
    send: (keyed: Keyed) => Promise<T>,
    refused: Refused,
    change?: (booked: T) => Promise<T>,
  ) => Promise<T | null>
}

/**
 * The buttons that move a document on, one at a time. Each sends its own key until an answer is known, so
 * that a second press after a lost answer gives what the first one has done.
 */
export function useSteps(): Steps {
  const [running, setRunning] = useState<string | null>(null)
  const isRunning = useRef(false)
  const keys = useRef(new Map<string, string>())

  async function take<T>(
    step: string,
    send: (keyed: Keyed) => Promise<T>,
    refused: Refused,
    change: (booked: T) => Promise<T> = async (booked) => booked,
  ): Promise<T | null> {
    if (isRunning.current) return null
    isRunning.current = true
    setRunning(step)
    let isBooked = false
    try {
      const key = keys.current.get(step) ?? (await newIdempotencyKey())
      keys.current.set(step, key)
      const answer = await send({ headers: idempotencyKey(key) }).catch((error: unknown) => {
        const before = bookedBefore(error)
        if (!before) throw error
        isBooked = true
        // This step's own key gives this step's own answer.
        return change(before.booked as T)
      })
      keys.current.delete(step)
      return answer
    } catch (error) {
      // A change that is refused leaves what was booked, which the next press must find again.
      if (isFinalRefusal(error) && !isBooked) keys.current.delete(step)
      refused(notSaved(error), error)
      return null
    } finally {
      isRunning.current = false
      setRunning(null)
    }
  }
  return { running, take }
}
