import type { Said } from '../words/said'
import { heard } from './heard'

/** Of members: "kitne naye jude", and not all that there are. */
export const saysNew =
  heard(`new|naya|naye|nae|nayi|nava|navi|navo|navu|joined|join|joining|jude|judey|juda|judi|
  jodaya|jodayo|jodayi`)

const saysMembers = heard(`member|members|membar|membars|sabhya|sabhi|sabhyo|sadasya|sadasyo|
  student|students|vidyarthi|vidyarthio|connection|connections`)
export const saysFees = heard('fee|fees|fi|phi')
const isCounted = heard('kitne|kitna|kitni|ketla|ketli|how many')

/** "How much came in fees from new members" asks for money. */
export const asksNewMembers = (said: Said): boolean =>
  saysNew(said) && saysMembers(said) && isCounted(said) && !saysFees(said) && !said.has('amount')
