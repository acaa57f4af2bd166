import { canDo } from '#/settings/team/rules/canDo'
import { isWalkInParty } from './isWalkInParty'

/**
 * Whether a GSTIN, PAN or address that is missing may be added beside a bill. Never on the party of all who buy without a
 * name: it would stand on the next stranger's bill.
 */
export const mayFillIn = (
  party: Parameters<typeof isWalkInParty>[0],
  access: Parameters<typeof canDo>[0],
): boolean =>
  !isWalkInParty(party) && (canDo(access, 'contacts.write') || canDo(access, 'contacts.edit'))
