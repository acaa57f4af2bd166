/*
 * Ties the realty route to its screen, and hands the desk the writes that may wait for a
 * connection.
 */
import { deskOf } from '#/desks/kit/Desk'
import type { AreaRoutes, NoInputs } from '#/shell/areaRoutes'
import { FORM_WRITES } from './rules/unitMode'
import { RealtyScreen } from './screens/RealtyScreen'

export interface RealtyInputs {
  realty: NoInputs
}

export const realtyRoutes: AreaRoutes<RealtyInputs> = {
  realty: deskOf<RealtyInputs['realty']>(FORM_WRITES, () => <RealtyScreen />),
}
