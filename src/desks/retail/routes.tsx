import { notBuilt, type AreaRoutes, type NoInputs } from '../../shell/areaRoutes'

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
