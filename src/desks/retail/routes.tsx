import { notBuilt, type AreaRoutes, type NoInputs } from '../../shell/areaRoutes'
import { addSyncSteps } from '../../store/sync/deskSteps'
import { pushRxPhotos } from './rxPhotos'

// The shell reads every area's routes when the application starts, so that no photo waits for a screen.
addSyncSteps({ pushRxPhotos })

export interface RetailInputs {
  exchange: { serverInvoiceId: string }
  pharmacy: { tab?: string }
  garments: { tab?: string }
  loyalty: NoInputs
}

export const retailRoutes: AreaRoutes<RetailInputs> = {
  exchange: notBuilt,
  pharmacy: notBuilt,
  garments: notBuilt,
  loyalty: notBuilt,
}
