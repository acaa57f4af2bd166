import { notBuilt, type AreaRoutes } from '../../shell/areaRoutes'

export interface BillInputs {
  newInvoice: { editId?: string; cart?: unknown; voiceDraft?: unknown }
}

export const billRoutes: AreaRoutes<BillInputs> = {
  newInvoice: notBuilt,
}
