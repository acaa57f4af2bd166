import { type Asked, say } from '../Asked'
import { type NameBook, soundsIn } from '../names/NameBook'
import type { KnownItem, KnownParty } from '../names/shopNames'
import type { SaidParty } from './party'

export interface Resolved<One> {
  one: One | null
  /** What to ask where it is not one. */
  ask: string | null
}

const MOST_NAMED = 4

/** The record that a name means. Where several fit it asks, and never guesses. */
export function among<One extends { name: string }>(
  asked: Asked,
  kind: 'Party' | 'Item',
  said: string | undefined,
  found: readonly One[] = [],
): Resolved<One> {
  if (!said) return { one: null, ask: say(asked, kind === 'Party' ? 'sayWho' : 'sayWhat') }
  const [first] = found
  if (!first) return { one: null, ask: say(asked, `no${kind}`, said) }
  if (found.length === 1) return { one: first, ask: null }
  const names = found.slice(0, MOST_NAMED).map(({ name }) => name)
  const more = found.length > MOST_NAMED ? ' …' : ''
  return { one: null, ask: say(asked, 'whichParty', said, names.join(', ') + more) }
}

function partyAmong(asked: Asked, said: string | undefined, found: readonly KnownParty[]) {
  const areApart = new Set(found.map(({ party }) => party.displayName)).size === found.length
  const named = found.map((one) => {
    const { displayName, phone } = one.party
    return { ...one, name: areApart || !phone ? displayName : `${displayName} (${phone})` }
  })
  return among(asked, 'Party', said, named)
}

export const partyNamed = (asked: Asked, said: string | undefined): Resolved<KnownParty> =>
  partyAmong(asked, said, said ? asked.names.parties.find(soundsIn(said)) : [])

/** Asks who is meant where several fit, or nobody does; null where one is, or nobody was named. */
export const openParty = (
  asked: Asked,
  { found, spoken }: Pick<SaidParty, 'found' | 'spoken'>,
): string | null => (spoken === null ? null : partyAmong(asked, spoken, found).ask)

export const itemNamed = (
  asked: Asked,
  said: string | undefined,
  list: NameBook<KnownItem> = asked.names.items,
): Resolved<KnownItem> => among(asked, 'Item', said, said ? list.find(soundsIn(said)) : [])
