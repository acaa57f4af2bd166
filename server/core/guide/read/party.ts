import type { Contact } from '../../parties'
import { soundsIn } from '../names/NameBook'
import type { KnownParty, ShopNames } from '../names/shopNames'
import type { Said } from '../words/said'
import { asListed } from './asListed'
import { type Part, type Run, runsOf, soundsOf, textOf } from './runs'

type Side = 'customer' | 'supplier' | 'any'

export interface SaidParty {
  /** Those that fit: one, or several to choose from. */
  found: readonly KnownParty[]
  /** As it was said; null where nobody was named. */
  spoken: string | null
  part: Part | null
  /** What is left of the question's names. */
  rest: readonly Run[]
}

const isOn = (side: Side, { type }: Contact): boolean =>
  side === 'any' || type !== (side === 'customer' ? 'VENDOR' : 'CUSTOMER')

/** "Stores" alone is in many names; "Gita" begins one. */
const startsWith = ({ names }: KnownParty, { words }: Run): boolean =>
  names.some((name) => soundsIn(name)[0] === words[0]?.sound)

interface Cut {
  who: Run
  rest: Run[]
  found: readonly KnownParty[]
}

/** Where a name ends and another thing begins, nobody says: "3 kilo chawal Gita Stores ko". */
function cuts({ words, at, part }: Run): { who: Run; rest: Run[] }[] {
  const whole = { who: { words, at, part }, rest: [] as Run[] }
  const others = words.slice(1).flatMap((_, index) => {
    const place = index + 1
    const [front, back] = [words.slice(0, place), words.slice(place)]
    const first = { words: front, at, part }
    const last = { words: back, at: at + place, part }
    return [
      { who: last, rest: [first] },
      { who: first, rest: [last] },
    ]
  })
  return [whole, ...others.toSorted((a, b) => b.who.words.length - a.who.words.length)]
}

function partyIn(run: Run, names: ShopNames, side: Side): Cut | null {
  // Beside a name may stand any word that the guide does not know.
  let spare: Cut | null = null
  for (const { who, rest } of cuts(run)) {
    const sounds = soundsOf(who.words)
    const all = names.parties.find(sounds)
    const onSide = all.filter(({ party }) => isOn(side, party))
    const found = onSide.length > 0 ? onSide : all
    if (found.length === 0) continue
    const isRestGoods = rest.every(({ words }) => names.items.find(soundsOf(words)).length > 0)
    if (isRestGoods) return { who, rest, found }
    if (found.some((one) => startsWith(one, who))) spare ??= { who, rest, found }
  }
  return spare
}

/** Who a question is about. Little words such as "ko" tell, else the shop's own names. */
export function partyOf(
  said: Said,
  names: ShopNames,
  side: Side = 'any',
  runs: readonly Run[] = runsOf(said),
): SaidParty {
  const others = (used: Run, more: readonly Run[] = []) =>
    runs.flatMap((run) => (run === used ? more : run))
  const isGoods = ({ words }: Run) => names.items.find(soundsOf(words)).length > 0
  const marked = runs.filter(({ part }) => part !== null)
  const plain = runs.filter((run) => run.part === null && !isGoods(run))
  for (const run of [...marked, ...plain, ...runs.filter((one) => one.part === null)]) {
    const cut = partyIn(run, names, side)
    if (!cut || (isGoods(run) && cut.found.length > 1)) continue
    // "Masala" alone is in the middle of many names.
    if (run.part === null && !cut.found.some((one) => startsWith(one, cut.who))) continue
    return {
      found: cut.found,
      spoken: textOf(cut.who.words),
      part: run.part,
      rest: others(run, cut.rest),
    }
  }
  // "Cheeni ke liye" names no party.
  const unknown = marked.find(
    (run) => !isGoods(run) && said.words[run.at - 1]?.millis === undefined,
  )
  return unknown
    ? { found: [], spoken: textOf(unknown.words), part: unknown.part, rest: others(unknown) }
    : { found: [], spoken: null, part: null, rest: runs }
}

/** The one that was meant; null where nobody is, or several could be. */
export const theParty = ({ found }: SaidParty): KnownParty | null =>
  found.length === 1 ? (found[0] ?? null) : null

/** As a card looks for them where several could be meant; nothing where its letters would hide one of them. */
export const spokenOf = ({ spoken, found }: SaidParty): string | null =>
  spoken &&
  asListed(
    spoken,
    found.map(({ party }) => party.displayName),
  )
