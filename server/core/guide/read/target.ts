/*
 * Picks the one record a question is about, or puts together the question to ask back. `targetFor`
 * gathers the hints: a number, the sounds of all words and the ids of the party. `bestOf` scores
 * the records by them and returns all that share the top score. Only a single winner becomes the
 * target; a tie is never broken by order.
 */
import type { TradeTaskKey } from '#/assistant/rules/tradeTask'
import type { Nameable } from '#server/frame/area'
import { type Asked, say } from '../Asked'
import { soundsIn } from '../names/NameBook'
import { numberIn } from './documents'
import { knows } from './known'
import { partyOf } from './party'

export interface FoundTarget {
  target: Nameable | null
  ask: string
}

interface Hint {
  number?: string | undefined
  /** All that was said, as it sounds. */
  words: ReadonlySet<string>
  contactIds: readonly string[]
}

const namesOf = ({ label, words }: Nameable): readonly string[] => (words?.length ? words : [label])

/**
 * "12" fits "JOB-0012", as the last digits are compared as numbers and letters behind them are
 * passed over; a number with letters in it must be the whole name.
 */
const endsIn = (name: string, number: string): boolean =>
  name.toUpperCase() === number.toUpperCase() ||
  (/^\d+$/.test(number) && Number(/(\d+)\D*$/.exec(name)?.[1]) === Number(number))

const MOST_NAMED = 6

/** A number tells a record best, then its own name, then whose it is. */
function bestOf(all: readonly Nameable[], { number, words, contactIds }: Hint): Nameable[] {
  const scored = all.map((one) => {
    const isNumbered = number !== undefined && namesOf(one).some((name) => endsIn(name, number))
    const isWhose = Boolean(one.contactId && contactIds.includes(one.contactId))
    // "Kiran ki gaadi 2 baje ready" is not job 2 where that is somebody else's.
    const isOthers = one.contactId && contactIds.length > 0 && !isWhose
    // Zero even where the number fits, so it can never win.
    if (isOthers && knows('a number is no job of somebody else')) return { one, score: 0 }
    const named = new Set(namesOf(one).flatMap(soundsIn))
    const said = [...named].filter((word) => words.has(word)).length
    // A number outweighs words, at 2 for each different sound, and the owner's 1 mostly parts
    // records that are otherwise level.
    return { one, score: (isNumbered ? 100 : 0) + said * 2 + (isWhose ? 1 : 0) }
  })
  const best = Math.max(0, ...scored.map(({ score }) => score))
  // At a best of 0 every record would tie, so none is returned.
  return best === 0 ? [] : scored.filter(({ score }) => score === best).map(({ one }) => one)
}

/** The job, plan, room or table that a question means. Where several fit it asks. */
export function targetFor(
  asked: Asked,
  task: TradeTaskKey,
  said: { number?: string | undefined; party?: string | undefined } = {},
): FoundTarget {
  const { names, nameable } = asked
  const party = said.party
    ? names.parties.find(soundsIn(said.party))
    : partyOf(asked.said, names).found
  const all = nameable(task)
  const found = bestOf(all, {
    number: said.number ?? numberIn(asked.said),
    words: new Set([
      ...asked.said.words.flatMap(({ sound }) => sound || []),
      ...soundsIn(said.number ?? ''),
    ]),
    contactIds: party.map(({ id }) => id),
  })
  const [target = null] = found
  if (found.length === 1) return { target, ask: '' }
  // Where nothing fitted, the choice is offered from all records.
  const labels = (found.length > 0 ? found : all).slice(0, MOST_NAMED).map(({ label }) => label)
  return { target: null, ask: `${say(asked, 'sayWhich')} ${labels.join(', ')}`.trim() }
}
