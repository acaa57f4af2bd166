/*
 * Puts the laundry screen on its route, naming the two writes whose paths LaundryScreen compares
 * when it starts.
 */
import { deskOf } from '#/desks/kit/Desk'
import type { AreaRoutes, NoInputs } from '#/shell/areaRoutes'
import { LaundryScreen } from './screens/LaundryScreen'

export interface LaundryInputs {
  laundry: NoInputs
}

export const laundryRoutes: AreaRoutes<LaundryInputs> = {
  laundry: deskOf(['POST /laundry/tickets', 'PUT /laundry/settings'], () => <LaundryScreen />),
}
