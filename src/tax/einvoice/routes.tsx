import { notBuilt, type AreaRoutes } from '../../shell/areaRoutes'

export interface EinvoiceInputs {
  einvoice: { invoiceId?: string }
}

export const einvoiceRoutes: AreaRoutes<EinvoiceInputs> = {
  einvoice: notBuilt,
}
