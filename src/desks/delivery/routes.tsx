import { deskOf } from '#/desks/kit/Desk'
import type { AreaRoutes, NoInputs } from '#/shell/areaRoutes'
import { addSyncSteps } from '#/store/sync/deskSteps'
import { pushDeliveryMarks } from './marksFile'
import { DeliveryScreen } from './screens/DeliveryScreen'

// The shell reads every area's routes when the application starts, so that no round waits for a screen.
addSyncSteps({ pushDeliveryMarks })

export interface DeliveryInputs {
  delivery: NoInputs
}

export const deliveryRoutes: AreaRoutes<DeliveryInputs> = {
  delivery: deskOf<NoInputs>([], () => <DeliveryScreen />),
}
