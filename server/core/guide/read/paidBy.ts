import type { PaidBy, SaidPaid } from '#/assistant/rules/preparedAction'
import { isNumber, isOf, paiseOf, type Said } from '../words/said'
import { wordSet } from '../words/sound'
import { isWayPaid } from '../words/vocabulary'
import { partPaidIn, restAt } from './counts'
import { heard } from './heard'
import type { Place } from './runs'
import { isPromised, verbAt } from './verbs'

const WAYS = ['cash', 'upi', 'bank'] as const

/** How money was paid, where that was said: a cheque that is booked as cash is missing in the drawer. */
export function paidByIn({ has, text }: Said): PaidBy | undefined {
  if (/phone pe|फ़?ोन पे|ફોન પે/iu.test(text)) return 'UPI'
  const [way, ...others] = WAYS.filter((one) => has(one))
  return way && others.length === 0 ? (way.toUpperCase() as Uppercase<typeof way>) : undefined
}

const LATER = wordSet('later baad pachi')

/** "Uske baad 1 kilo toor dal cash" goes on with what was bought; "baad me 90 cash" and "baad me dal ka cash" are owed. */
function isThen({ words }: Said, at: number, goods: readonly Place[]): boolean {
  const way = words.findIndex((word, place) => place > at && isWayPaid(word))
  const isBetween = (place: number) => place > at && place < way
  return (
    words.some(({ unit }, place) => unit !== undefined && isBetween(place)) ||
    goods.some((one) => isBetween(one.at) && !isOf(words[one.end]))
  )
}

const isPromise = heard('will|F')
/** "Will pay cash on monday", "kal cash degi", "upi baad me" */
const isLater = (said: Said, goods: readonly Place[]): boolean =>
  isPromise(said) ||
  said.words.some(
    ({ sound, isName }, at) => !isName && LATER.has(sound) && !isThen(said, at, goods),
  )

/** "88 cash liya, kal aur legi" was paid, whatever else is to come; "cash de degi" was not. */
const isGiven = ({ words }: Said): boolean =>
  words.some((word, at) => {
    const behind = words.findIndex(
      (one, place) =>
        place > at && !isWayPaid(one) && !one.means.has('in') && !one.means.has('from'),
    )
    const verb = isWayPaid(word) ? verbAt(words, behind) : null
    const next = verb && words[verb.end]
    return verb !== null && !(next && isPromised(next))
  })

/**
 * Whether goods were paid for at once; what is on credit was not.
 *
 * @param goods where they were named
 * @param sumPaise what they come to without their tax: told beside "cash", it is what was given
 */
export function paidAtOnce(
  said: Said,
  goods: readonly Place[] = [],
  sumPaise?: number,
): SaidPaid | null {
  const paidBy = paidByIn(said) ?? null
  const isSum =
    paidBy !== null &&
    said.words.some((word) => isNumber(word) && !word.unit && paiseOf(word) === sumPaise)
  const amountPaise = partPaidIn(said) ?? (isSum ? sumPaise! : null)
  const rests = said.words.map((_, at) => restAt(said.words, at))
  const isOpen = said.has('owed') || (isLater(said, goods) && !isGiven(said))
  const isOwed = rests.includes('unclear') || (isOpen && !rests.includes('owed'))
  return (amountPaise !== null || paidBy !== null) && !isOwed ? { amountPaise, paidBy } : null
}
