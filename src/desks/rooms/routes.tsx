/*
 * Registers the rooms desk as a route and hands its two optional inputs, what is known of a new
 * booking and a room's id, on to the screen unchanged.
 */
import { deskOf } from '#/desks/kit/Desk'
import type { AreaRoutes } from '#/shell/areaRoutes'
import type { StayStart } from './rules/stayStart'
import { RoomsScreen } from './screens/RoomsScreen'

export interface RoomsInputs {
  rooms: { start?: StayStart; roomId?: string }
}

export const roomsRoutes: AreaRoutes<RoomsInputs> = {
  rooms: deskOf<RoomsInputs['rooms']>([], ({ start, roomId }) => (
    <RoomsScreen start={start} roomId={roomId} />
  )),
}
