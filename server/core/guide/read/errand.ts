import type { Said, Word } from '../words/said'
import { soundOf } from '../words/sound'
import { type SaidParty, theParty } from './party'

const sounds = (words: string) => new Set(words.split(' ').map(soundOf))
const TO_CARRY = sounds(
  'jane lane bhejne pahunchane pahuchane utarne utaarne chadhane uthane dhone javana lavvana mokalvana pahonchadvana utarvana',
)
const AS_FAR_AS = sounds('tak sudhi')
const VEHICLE = sounds('gaadi gadi truck lorry tempo tractor trailer bike scooter car van')
const TOOK = /^(?:took|needed|got|drank|used)$/i
const REACH = 4

const isOf = (word: Word | undefined): boolean => word !== undefined && word.means.has('of')

/**
 * Money that was spent for somebody's sake, and went to others: "Indo Pumps ko maal bhejne ka bhada 1900", "Balwinder ki
 * gaadi me diesel".
 */
export function isErrand({ words, has }: Said, who: SaidParty): boolean {
  const { place, part } = who
  if (!place || part === 'agent' || has('received')) return false
  // "Balwinder ki gaadi" is as good a name for a truck owner as his own.
  const vehicle = words.findIndex(
    ({ sound }, at) => at > place.at && VEHICLE.has(sound) && isOf(words[at - 1]),
  )
  const next = vehicle < 0 ? undefined : words[vehicle + 1]
  if (next && (next.means.has('in') || TOOK.test(next.text))) return true
  // "Balwinder ko maal pahunchane ke 15000 diye" pays him for it.
  if (part === 'to' && theParty(who)?.party.type !== 'CUSTOMER') return false
  const behind = words.slice(place.end, place.end + REACH)
  return behind.some(
    ({ sound }, at) =>
      AS_FAR_AS.has(sound) || (TO_CARRY.has(sound) && isOf(words[place.end + at + 1])),
  )
}
