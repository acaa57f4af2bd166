import { notBuilt, type AreaRoutes, type NoInputs } from '../../shell/areaRoutes'

export interface IssuedInputs {
  invoices: NoInputs
  invoice: { id: string }
  invoicePreview: { id: string }
}

export const issuedRoutes: AreaRoutes<IssuedInputs> = {
  invoices: notBuilt,
  invoice: notBuilt,
  invoicePreview: notBuilt,
}
