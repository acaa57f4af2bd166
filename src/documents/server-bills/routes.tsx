import { notBuilt, type AreaRoutes } from '../../shell/areaRoutes'

export interface ServerBillsInputs {
  draftInvoice: { serverInvoiceId: string }
  chargeMore: { serverInvoiceId: string }
}

export const serverBillsRoutes: AreaRoutes<ServerBillsInputs> = {
  draftInvoice: notBuilt,
  chargeMore: notBuilt,
}
