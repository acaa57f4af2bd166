/*
 * Words the question to ask when a spoken name fits nobody or several parties, naming at most
 * four.
 */
import { type Asked, say } from '../Asked'
import type { SaidParty } from '../read/party'

const MOST_NAMED = 4

const nameOf = ({ party }: SaidParty['found'][number], isSame: boolean): string =>
  isSame && party.phone ? `${party.displayName} (${party.phone})` : party.displayName

/** Asks who is meant where several fit, or nobody does; null where one is. */
export function openParty(asked: Asked, { found, spoken }: SaidParty): string | null {
  if (found.length === 1 || spoken === null) return null
  if (found.length === 0) return say(asked, 'noParty', spoken)
  // Two with one name make this set smaller than the list; phone numbers then stand beside the
  // names, to tell them apart.
  const names = new Set(found.map(({ party }) => party.displayName))
  const listed = found.slice(0, MOST_NAMED).map((one) => nameOf(one, names.size < found.length))
  return say(
    asked,
    'whichParty',
    spoken,
    listed.join(', ') + (found.length > MOST_NAMED ? ' …' : ''),
  )
}
