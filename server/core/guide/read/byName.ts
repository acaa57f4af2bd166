import { type Asked, say } from '../Asked'
import { type NameBook, soundsIn } from '../names/NameBook'
import type { KnownItem, KnownParty } from '../names/shopNames'

export interface Resolved<One> {
  one: One | null
  /** What to ask where it is not one. */
  ask: string | null
}

const MOST_NAMED = 4

/** The record that a name means. Where several fit it asks, and never guesses. */
function resolved<One>(
  asked: Asked,
  said: string | undefined,
  found: readonly One[],
  nameOf: (one: One) => string,
  missing: { none: 'noParty' | 'noItem'; unsaid: 'sayWho' | 'sayWhat' },
): Resolved<One> {
  if (!said) return { one: null, ask: say(asked, missing.unsaid) }
  const [first] = found
  if (!first) return { one: null, ask: say(asked, missing.none, said) }
  if (found.length === 1) return { one: first, ask: null }
  const names = found.slice(0, MOST_NAMED).map(nameOf).join(', ')
  return { one: null, ask: say(asked, 'whichParty', said, names) }
}

export const partyNamed = (asked: Asked, said: string | undefined): Resolved<KnownParty> =>
  resolved(
    asked,
    said,
    said ? asked.names.parties.find(soundsIn(said)) : [],
    ({ party }) => (party.phone ? `${party.displayName} (${party.phone})` : party.displayName),
    { none: 'noParty', unsaid: 'sayWho' },
  )

export const itemNamed = (
  asked: Asked,
  said: string | undefined,
  list: NameBook<KnownItem> = asked.names.items,
): Resolved<KnownItem> =>
  resolved(asked, said, said ? list.find(soundsIn(said)) : [], ({ name }) => name, {
    none: 'noItem',
    unsaid: 'sayWhat',
  })
