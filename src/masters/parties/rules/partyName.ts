import { tr } from '#/i18n/tr'
import { initialsOf } from './initialsOf'
import { isWalkInParty } from './isWalkInParty'

interface Party {
  name: string
  gstin?: string | null
}

/** How a party is called on the screen: whoever buys without a name, in the user's language. */
export const partyName = (party: Party): string =>
  isWalkInParty(party) ? tr('Walk-in customer') : party.name

/** Their two letters: of the name that stands beside them, or each walk-in would be a "WC". */
export const partyInitials = (party: Party & { initials: string }): string =>
  isWalkInParty(party) ? initialsOf(tr('Walk-in customer')) : party.initials

/** The same for a record that knows no more of them than the name. */
export const shownName = (name: string): string => partyName({ name })

/** What a search looks through: the name as it is shown, and as it is kept. */
export const soughtName = (party: Party): string =>
  isWalkInParty(party) ? `${tr('Walk-in customer')} ${party.name}` : party.name
