import { notBuilt, type AreaRoutes, type FirstValues, type NoInputs } from '../../shell/areaRoutes'

export interface PurchasesInputs {
  purchases: { openBillId?: string }
  purchaseOrders: NoInputs
  newPurchaseBill: { scrap?: true; guide?: FirstValues }
  expenses: { start?: FirstValues }
}

export const purchasesRoutes: AreaRoutes<PurchasesInputs> = {
  purchases: notBuilt,
  purchaseOrders: notBuilt,
  newPurchaseBill: notBuilt,
  expenses: notBuilt,
}
