/*
 * Opens the empties screen as a desk, which is given the writes of the screen's panels.
 */
import { deskOf } from '#/desks/kit/Desk'
import { writesOf } from '#/desks/kit/Panels'
import type { AreaRoutes, NoInputs } from '#/shell/areaRoutes'
import { EmptiesScreen, PANELS } from './screens/EmptiesScreen'

export interface EmptiesInputs {
  empties: NoInputs
}

export const emptiesRoutes: AreaRoutes<EmptiesInputs> = {
  empties: deskOf(writesOf(PANELS), () => <EmptiesScreen />),
}
