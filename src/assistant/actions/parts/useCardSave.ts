import { useContext, useSyncExternalStore } from 'react'
import { GuideSaveError, type SaveContext } from '#/trade/rules/guide/guideSave'
import { tr } from '#/i18n/tr'
import { NetworkError, PutOff } from '#/net/errors'
import { bookedBefore, isFinalRefusal, isLost } from '#/net/refusals'
import { idempotencyKey, newIdempotencyKey } from '#/net/requestHeaders'
import { endPress, holdPress, pressOf } from '#/net/unanswered'
import { useConnection } from '#/store/useConnection'
import { notConfirmed } from '#/ui/compact/whyFailed'
import { tellFirst, tellRecord } from '#/ui/page/useBooking'
import { type CardMemory, InCard } from './CardMemory'

export interface CardProblem {
  text: string
  /** The card cannot settle it: its Save goes, the form stays. */
  needsForm: boolean
  /** The record is not on this phone yet: it may come with the next sync. */
  notHere: boolean
}

/**
 * Names the work apart from the card. A phone may end the application while an answer is on its way: whoever
 * then asks for the same again has another card, and that one goes on with the key.
 */
export interface NamedWork {
  /** What is done and for whom, as "guide payment {id}". */
  form: string
  /** What that card has to know of the press. */
  typed?: unknown
}

interface Saving {
  running: string | null
  problem: CardProblem | null
}

type Tell = (booked: unknown) => string

const idle = (): Saving => ({ running: null, problem: null })

function problemOf(error: unknown, wasOnline: boolean, tell: Tell): CardProblem {
  const say = (text: string) => ({ text, needsForm: false, notHere: false })
  if (error instanceof GuideSaveError) {
    const { message, needsForm, notHere } = error
    return { text: message, needsForm, notHere }
  }
  if (isLost(error)) {
    return say(
      !wasOnline && error instanceof NetworkError
        ? tr('Saving needs the internet. What you typed stays here.')
        : notConfirmed(),
    )
  }
  const before = bookedBefore(error)
  if (before) return say(tellFirst(tell(before.booked)))
  return say((error instanceof Error && error.message) || tr('Could not save. Try again.'))
}

/**
 * One press of a card. Until an answer is known, every further press of the same step goes out under the same
 * key, also after the sheet was closed: nothing is booked twice.
 */
async function press<T>(
  card: CardMemory,
  { step, work, online, tell }: { step: string; work?: NamedWork; online: boolean; tell: Tell },
  send: (context: SaveContext) => Promise<T>,
  done: (answer: T) => void,
): Promise<void> {
  if (card.get('saving', idle).running !== null) return
  card.set<Saving>('saving', { running: step, problem: null })
  const forget = () => {
    card.unanswered.delete(step)
    if (work) endPress(work.form, step)
  }
  let before = card.unanswered.get(step)
  let problem: CardProblem | null = null
  try {
    before ??= work && (await pressOf(work.form, step))?.key
    const key = before ?? (await newIdempotencyKey())
    card.unanswered.set(step, key)
    if (work) holdPress(work.form, step, { key, typed: work.typed })
    const keyed = { headers: idempotencyKey(key) }
    const answer = await send({ online, keyed, isAgain: before !== undefined })
    forget()
    done(answer)
  } catch (error) {
    // A refusal of the server books nothing. One of this phone sent nothing, and leaves open what became of
    // an earlier press.
    const wasSent = !(error instanceof GuideSaveError)
    if (wasSent ? isFinalRefusal(error) : !before) forget()
    problem = error instanceof PutOff ? null : problemOf(error, online, tell)
  } finally {
    card.set<Saving>('saving', { running: null, problem })
  }
}

/** @param tell what was booked, with its amount */
export function useCardSave(tell: Tell = tellRecord) {
  const card = useContext(InCard)
  const { online } = useConnection()
  const { running, problem } = useSyncExternalStore(card.subscribe, () => card.get('saving', idle))
  return {
    online,
    busy: running !== null,
    /** The button that is at work, where a card has several. */
    running,
    problem,
    /** Whether what was pressed is booked, nobody knows: it can neither be declined nor done elsewhere. */
    isOpen: running === null && card.unanswered.size > 0,
    /** For a pick that cannot be taken, and null once something else was typed. */
    setProblem: (text: string | null) =>
      card.set<Saving>('saving', (now) => ({
        ...now,
        problem: text === null ? null : { text, needsForm: false, notHere: false },
      })),
    save: <T>(
      send: (context: SaveContext) => Promise<T>,
      done: (answer: T) => void,
      step = 'save',
      work?: NamedWork,
    ) => press(card, { step, online, tell, ...(work && { work }) }, send, done),
  }
}
