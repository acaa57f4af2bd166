import { useRef, useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { type Again, enteredAgain } from '#/net/keep/again'
import { bookedBefore, is403, isFinalRefusal, isModuleOff, isUnanswered } from '#/net/refusals'
import { idempotencyKey, type Keyed, newIdempotencyKey } from '#/net/requestHeaders'
import { whyFailed } from '../compact/whyFailed'

interface BookingWords<T> {
  /** What the person tries, as a translated verb phrase: "move money". */
  doing: string
  /** The whole sentence for a role that may not, where the form has one of its own. */
  refused?: string | undefined
  /** What was booked, translated, with its amount: "₹5,000.00 to HDFC". */
  tell: (booked: T) => string
  /** For a screen that lists what is booked. */
  onFound?: ((booked: T) => void) | undefined
  /** The refused write that the form began with: once this is booked, it is off the list. */
  again?: Again | undefined
}

interface Booking<T> {
  busy: boolean
  /** Why the last press did not book what is typed; empty while there is nothing to say. */
  problem: string
  /** The answer to the last press got lost: pressing again tells what became of it, and must be possible. */
  isLost: boolean
  /** What is asked now has not failed yet. */
  clear: () => void
  /** Gives the answer once what is typed is booked, else null. The call has to send on what it is given. */
  book: (send: (keyed: Keyed) => Promise<T>) => Promise<T | null>
}

/**
 * The save button of a form that books money, stock or a document. Whatever happens to an answer, and
 * whatever is changed and pressed meanwhile, it is booked once: until the server has answered, every
 * press carries the same key. It ends with the form: the same amount from the same customer next week is
 * another payment.
 */
export function useBooking<T>({
  doing,
  refused,
  tell,
  onFound,
  again,
}: BookingWords<T>): Booking<T> {
  const [busy, setBusy] = useState(false)
  const [problem, setProblem] = useState('')
  const [isLost, setIsLost] = useState(false)
  const isRunning = useRef(false)
  /** Until the answer to it is known. */
  const key = useRef<string | null>(null)

  /** The sentence for a press that did not book what is typed. */
  function settle(error: unknown): string {
    if (isUnanswered(error)) {
      return tr(
        'The answer got lost, so this is not confirmed yet. Press again: that is safe, nothing is booked twice.',
      )
    }
    if (isFinalRefusal(error)) key.current = null
    const before = bookedBefore(error)
    if (!before) {
      return refused && is403(error) && !isModuleOff(error) ? refused : whyFailed(error, doing)
    }
    // This form's own key gives this form's own answer.
    const booked = before.booked as T
    onFound?.(booked)
    return trf(
      'Your first press was booked: {0}. What you changed after it is not in there. Press again only to book this as well.',
      tell(booked),
    )
  }

  async function book(send: (keyed: Keyed) => Promise<T>): Promise<T | null> {
    if (isRunning.current) return null
    isRunning.current = true
    setBusy(true)
    setProblem('')
    try {
      key.current ??= await newIdempotencyKey()
      const answer = await send({ headers: idempotencyKey(key.current) })
      key.current = null
      setIsLost(false)
      if (again) void enteredAgain(again, answer).catch(() => undefined)
      return answer
    } catch (error) {
      setIsLost(isUnanswered(error))
      setProblem(settle(error))
      return null
    } finally {
      isRunning.current = false
      setBusy(false)
    }
  }
  return { busy, problem, isLost, clear: () => setProblem(''), book }
}
