import type { Contact } from '../../parties/parties'
import type { Asked } from '../Asked'
import type { KnownParty, ShopNames } from '../names/shopNames'
import { isNumber, type Said } from '../words/said'
import { asListed } from './asListed'
import { isLeftOut } from './leftOut'
import { isParty, type Mention, mentionsIn, type PartyMention } from './mentions'
import { isIn, type Part, partBeside, type Place, type Run, runsOf, textOf } from './runs'
import { isCalledSo, NO_NAMES, strangersName } from './strangers'

type Side = 'customer' | 'supplier' | 'sender' | 'any'

export interface SaidParty {
  /** Those that fit: one, or several to choose from. */
  found: readonly KnownParty[]
  /** As it was said; null where nobody was named. */
  spoken: string | null
  part: Part | null
  /** What is left of the question's names. */
  rest: readonly Run[]
  /** The place of its words in the question. */
  place?: Place
}

const isOn = (side: Side, { type }: Contact): boolean =>
  side === 'customer' ? type !== 'VENDOR' : side !== 'supplier' || type !== 'CUSTOMER'

/** The names without the words from one place to another. */
export const runsWithout = (runs: readonly Run[], places: readonly Place[]): Run[] =>
  runs.flatMap((run) => {
    const isFree = (_: unknown, index: number) =>
      !places.some((place) => isIn(run.at + index, place))
    const words = run.words.filter(isFree)
    if (words.length === run.words.length) return [run]
    const first = run.words.findIndex(isFree)
    return words.length > 0 ? [{ ...run, words, at: run.at + first }] : []
  })

function chosen(
  said: Said,
  names: ShopNames,
  side: Side,
  isNeeded: boolean,
): PartyMention | undefined {
  const onSide = ({ found }: PartyMention) => found.some(({ party }) => isOn(side, party))
  // "Karsan ka pyaz Mahesh ko becha" is sold to Mahesh, and sent by Karsan.
  const toThem = side === 'sender' ? -0.9 : 0.9
  const beside = (mention: PartyMention) => {
    const part = partBeside(said, mention.at, mention.end)
    return part === null || (part === 'of' && !onSide(mention)) ? 0 : part === 'to' ? toThem : 0.6
  }
  // Of a firm people say the first word: "speaker se awaaz" is nobody's house of speakers.
  const sureness = (mention: PartyMention) =>
    mention.score +
    (isCalledSo(said.words[mention.at]!, mention.found) ? 0.3 : 0) +
    (onSide(mention) ? 1 : 0) +
    beside(mention) -
    (isLeftOut(said, mention) ? 2 : 0)
  const best = (mentions: readonly Mention[]) =>
    mentions.filter(isParty).toSorted((a, b) => sureness(b) - sureness(a))[0]
  const all = mentionsIn(said, names)
  const found = best(all)
  if (found || !isNeeded) return found
  // "School ka baki" speaks of Bright School, though school bags are sold here, and "50 kilo sugar" of no Sugar Point.
  const isCounted = ({ at, end }: Place) =>
    (isNumber(said.words[at - 1]) || said.words[end]?.unit !== undefined) &&
    partBeside(said, at, end) === null
  // Nor has "10 kilo toor dal" come from the Dal Mill.
  const whole = (one: Mention): Place => all.find((goods) => isIn(one.at, goods)) ?? one
  return best(mentionsIn(said, names, 'party').filter((one) => !isCounted(whole(one))))
}

/**
 * Who a question is about, by the shop's own names; else whoever stands beside a little word such as "ko".
 *
 * @param isNeeded whether somebody has to be meant, so that a word for goods may be part of a name
 */
export function partyOf(
  said: Said,
  names: ShopNames,
  side: Side = 'any',
  runs: readonly Run[] = runsOf(said),
  isNeeded = false,
): SaidParty {
  const whoAt = ({ at, end }: Place, found: readonly KnownParty[] = []): SaidParty => ({
    found,
    spoken: textOf(said.words.slice(at, end)),
    part: partBeside(said, at, end),
    rest: runsWithout(runs, [{ at, end }]),
    place: { at, end },
  })
  const found = chosen(said, names, side, isNeeded)
  if (found) {
    const stranger = strangersName(said, names, found)
    const onSide = found.found.filter(({ party }) => isOn(side, party))
    return stranger ? whoAt(stranger) : whoAt(found, onSide.length > 0 ? onSide : found.found)
  }
  const goods = mentionsIn(said, names)
  // "Cheeni ke liye" names no party.
  const unknown = runs.find(
    ({ part, at, words }) =>
      part !== null &&
      // "Upi se" is how, and not from whom.
      !words.every(({ sound }) => NO_NAMES.has(sound)) &&
      said.words[at - 1]?.millis === undefined &&
      !goods.some((one) => one.at < at + words.length && one.end > at),
  )
  return unknown
    ? whoAt({ at: unknown.at, end: unknown.at + unknown.words.length })
    : { found: [], spoken: null, part: null, rest: runs }
}

/** Who a question is about that has to be about somebody, as "school ka baki" is. */
export const whoIn = ({ said, names }: Pick<Asked, 'said' | 'names'>, side?: Side): SaidParty =>
  partyOf(said, names, side, undefined, true)

/** The one that was meant; null where nobody is, or several could be. */
export const theParty = ({ found }: SaidParty): KnownParty | null =>
  found.length === 1 ? (found[0] ?? null) : null

/** The name by which it is found again: its own, or what was said. */
export const nameOf = (who: SaidParty): string | undefined =>
  theParty(who)?.party.displayName ?? who.spoken ?? undefined

/** As a card looks for them where several could be meant; nothing where its letters would hide one of them. */
export const spokenOf = ({ spoken, found }: SaidParty): string | null =>
  spoken && asListed(spoken, found)
