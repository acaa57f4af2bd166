/*
 * Binds the `travel` route, which takes no inputs, to its screen, as a desk that names the booking
 * post.
 */
import { deskOf } from '#/desks/kit/Desk'
import type { AreaRoutes, NoInputs } from '#/shell/areaRoutes'
import { TravelScreen } from './screens/TravelScreen'

export interface TravelInputs {
  travel: NoInputs
}

export const travelRoutes: AreaRoutes<TravelInputs> = {
  travel: deskOf(['POST /travel/bookings'], () => <TravelScreen />),
}
