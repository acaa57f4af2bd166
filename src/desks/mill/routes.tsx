/*
 * Opens the mill area on MillScreen, with an optional `initial` input naming the starting tab.
 */
import { deskOf } from '#/desks/kit/Desk'
import type { AreaRoutes } from '#/shell/areaRoutes'
import { MillScreen } from './screens/MillScreen'

export interface MillInputs {
  mill: { initial?: string }
}

export const millRoutes: AreaRoutes<MillInputs> = {
  mill: deskOf([], () => <MillScreen />),
}
