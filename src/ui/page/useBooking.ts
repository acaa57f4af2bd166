import { useEffect, useRef, useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { NetworkError, PutOff } from '#/net/errors'
import { type Again, enteredAgain } from '#/net/keep/again'
import { whoseIs } from '#/net/keep/about'
import { bookedBefore, is403, isFinalRefusal, isLost, isModuleOff } from '#/net/refusals'
import { idempotencyKey, type Keyed, newIdempotencyKey } from '#/net/requestHeaders'
import { endOlderPresses, endPress, holdPress, pressOf, unanswered } from '#/net/unanswered'
import { alert } from '#/platform/alert'
import { useConnection } from '#/store/useConnection'
import { notConfirmed, whyFailed } from '../compact/whyFailed'
import { useHeld } from './leaving'

interface BookingWords<T> {
  /**
   * The form and its record, as "pay {id}" or "POST /godowns". The form that is opened again for the same one
   * goes on with the key of a press that got no answer. Left out where nothing is to be found out later: for
   * what only this phone writes, and for switches, which show how they stand.
   */
  form?: string
  /**
   * How the record stands, for buttons that change just that, such as its status. Seen to stand otherwise, their
   * press is over whatever became of its answer. A lost answer is then told in `problem` alone, which goes with
   * the state that it speaks of: a dialog would stay over a record that shows it done.
   */
  stands?: string | undefined
  /** What the person tries, as a translated verb phrase: "move money". Only a `why` can do without. */
  doing?: string
  /** The whole sentence for a role that may not, where the form has one of its own. */
  refused?: string | undefined
  /** What was booked, translated, with its amount: "₹5,000.00 to HDFC". */
  tell?: ((booked: T) => string) | undefined
  /** For a screen that lists what is booked. */
  onFound?: ((booked: T) => void) | undefined
  /** The refused write that the form began with: once this is booked, it is off the list. */
  again?: Again | undefined
  /** What a refusal means here, where the form has sentences of its own. */
  why?: ((refusal: unknown) => string) | undefined
  /** For buttons with no room for a sentence: the title of the dialog that tells it. */
  failed?: string | undefined
}

interface Press<T> {
  /** Of several buttons, the one that is pressed: each has a key of its own. */
  step?: string
  /** What the form holds, for whoever opens it again after the answer got lost. */
  typed?: unknown
  /**
   * Changes what an earlier press has booked into what is typed now. Without it the person is told of it,
   * and decides.
   */
  change?: ((booked: T, keyed: Keyed) => Promise<T>) | undefined
  /** Settings and states are what was saved last: what is typed now is saved over what an earlier press has. */
  replaces?: boolean
  /** The title of this button's own dialog, or what else tells why it failed. */
  failed?: string | ((sentence: string, error: unknown) => unknown)
}

/** Gives the answer once what is typed is booked, else null. The call has to send on what it is given. */
export type Book<T> = (send: (keyed: Keyed) => Promise<T>, press?: Press<T>) => Promise<T | null>

export interface Booking<T> {
  busy: boolean
  /** The button that is at work. */
  running: string | null
  /** Why the last press did not book what is typed; empty while there is nothing to say. */
  problem: string
  /** The answer to the last press got lost: pressing again tells what became of it, and must be possible. */
  isLost: boolean
  /** By this `leaveAfter` knows its own press. */
  own: object
  /** What is asked now has not failed yet. */
  clear: () => void
  /** The buttons of a page may each have an answer of their own. */
  book: unknown extends T ? <A>(...press: Parameters<Book<A>>) => ReturnType<Book<A>> : Book<T>
}

/** For a step that is done once, whatever was typed beside it meanwhile: what it did is the answer. */
export const asBooked = async <T>(booked: T): Promise<T> => booked

/** What every record tells of itself, where a form has no words of its own for it. */
export const tellRecord = (booked: unknown): string => whoseIs(booked) ?? tr('what you typed first')

export const tellFirst = (booked: string): string =>
  trf(
    'Your first press was booked: {0}. What you changed after it is not in there. Press again only to book this as well.',
    booked,
  )

/**
 * Every button that saves. Whatever happens to an answer, and whatever is changed and pressed meanwhile, it
 * is booked once: until the server has answered, every press carries the same key, also that of the form
 * that is opened again. Leaving before that asks first.
 */
export function useBooking<T = unknown>({
  form,
  stands,
  doing,
  refused,
  tell = tellRecord,
  onFound,
  again,
  why = (refusal) => whyFailed(refusal, doing ?? tr('do this')),
  failed: usualTitle,
}: BookingWords<T> = {}): Booking<T> {
  const { online } = useConnection()
  const [press, setPress] = useState<{ step: string; stood: string | undefined } | null>(null)
  const [said, setSaid] = useState(() => saidOf(form, stands))
  const isRunning = useRef(false)
  const latest = useRef(stands)
  // The same form for another record, or for what has become of it, has not failed yet.
  if (said.form !== form || said.stands !== stands) setSaid(saidOf(form, stands))
  useEffect(() => {
    latest.current = stands
    if (form && stands !== undefined) endOlderPresses(form, stands)
  }, [form, stands])
  // Its answer may still be on its way when the screen shows already what it did.
  const isAwaited = press !== null && press.stood === stands
  const isOpen = isAwaited || (said.isLost && !said.isOld)
  const [own] = useState(() => ({}))
  const letGo = useHeld(form && isOpen ? 'unanswered' : null, own)

  /** The sentence for a press that did not book what is typed. */
  function settle(error: unknown, step: string, wasOffline: boolean): string {
    if (isLost(error)) {
      // The key stays: should it have gone out after all, it is still done once.
      return wasOffline && error instanceof NetworkError
        ? tr('Saving needs the internet. What you typed stays here.')
        : notConfirmed()
    }
    if (form && isFinalRefusal(error)) endPress(form, step)
    if (error instanceof PutOff) return ''
    const before = bookedBefore(error)
    if (!before) {
      return refused && is403(error) && !isModuleOff(error) ? refused : why(error)
    }
    // This form's own key gives this form's own answer.
    const booked = before.booked as T
    onFound?.(booked)
    return tellFirst(tell(booked))
  }

  const book: Book<T> = async (
    send,
    { step = '', typed, change, replaces = false, failed = usualTitle } = {},
  ) => {
    if (isRunning.current) return null
    isRunning.current = true
    setPress({ step, stood: stands })
    setSaid({ form, stands, problem: '', isLost: said.isLost, isOld: false })
    let isBooked = false
    try {
      const key = (form && (await pressOf(form, step))?.key) || (await newIdempotencyKey())
      if (form) holdPress(form, step, { key, typed, stood: stands })
      const answer = await send({ headers: idempotencyKey(key) }).catch(async (error: unknown) => {
        const before = bookedBefore(error)
        if (!before || !(change || replaces)) throw error
        isBooked = true
        const keyed = { headers: idempotencyKey(await newIdempotencyKey()) }
        return change ? change(before.booked as T, keyed) : send(keyed)
      })
      if (form) endPress(form, step)
      letGo()
      setSaid({ form, stands, problem: '', isLost: false, isOld: false })
      if (again) void enteredAgain(again, answer).catch(() => undefined)
      // An answer of nothing is one, too.
      return answer ?? (true as T)
    } catch (error) {
      // It was done: what the screen has read meanwhile shows it.
      if (isLost(error) && latest.current !== stands) return null
      // A change that is refused leaves what was booked, which the next press must find again.
      const problem = isBooked ? why(error) : settle(error, step, !online)
      const isTold = failed !== undefined && !(stands !== undefined && isLost(error))
      // Whether it was done nobody knows, so no title may say that it was not.
      const isUnsure = isLost(error) && online
      if (isTold && typeof failed === 'string') {
        alert(isUnsure ? tr('Not confirmed yet') : failed, problem)
      }
      if (isTold && typeof failed === 'function') failed(problem, error)
      setSaid({
        form,
        stands,
        problem: isTold ? '' : problem,
        isLost: form !== undefined && isUnsure,
        isOld: false,
      })
      return null
    } finally {
      isRunning.current = false
      setPress(null)
    }
  }
  return {
    busy: press !== null,
    running: press && press.step,
    problem: said.problem,
    isLost: said.isLost,
    own,
    clear: () => setSaid((now) => ({ ...now, problem: '' })),
    book: book as Booking<T>['book'],
  }
}

/** What a form begins with that was left before its answer came. */
const saidOf = (form: string | undefined, stands: string | undefined) => {
  const isOpen = form !== undefined && unanswered(form, stands) !== undefined
  return {
    form,
    stands,
    problem: isOpen
      ? tr(
          'Your last press here got no answer. Save again to learn what became of it: nothing is booked twice.',
        )
      : '',
    isLost: isOpen,
    /** Left once already, and not pressed since: nobody is asked again. */
    isOld: isOpen,
  }
}
