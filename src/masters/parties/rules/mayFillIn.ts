import { canDo } from '#/settings/team/rules/canDo'
import { isNameOnly } from './isNameOnly'
import { isWalkInParty } from './isWalkInParty'

/**
 * Whether a GSTIN, PAN or address that is missing may be added beside a bill. Never on the party of all who buy without a
 * name: it would stand on the next stranger's bill. Nor where the rest is hidden: it may well be there.
 */
export const mayFillIn = (
  party: Parameters<typeof isWalkInParty>[0] & Parameters<typeof isNameOnly>[0],
  access: Parameters<typeof canDo>[0],
): boolean =>
  !isWalkInParty(party) &&
  !isNameOnly(party) &&
  (canDo(access, 'contacts.write') || canDo(access, 'contacts.edit'))
