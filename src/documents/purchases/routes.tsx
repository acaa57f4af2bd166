/*
 * Connects four purchase screens to the shell: each entry passes the inputs it was opened with and
 * turns the screen's callbacks into shell.back or shell.open. The bills list leads on to a new
 * bill or the orders, while orders and expenses both end in newPurchaseBill. An order travels
 * there as fromOrder, an expense as a guide.
 */
import { type AreaRoutes, type FirstValues, type NoInputs } from '#/shell/areaRoutes'
import { PurchasesScreen } from './bills/screens/PurchasesScreen'
import type { ExpensePrefill } from './expenses/rules/expensePrefill'
import { ExpensesScreen } from './expenses/screens/ExpensesScreen'
import { NewPurchaseBillScreen } from './new/screens/NewPurchaseBillScreen'
import { PurchaseOrdersScreen } from './orders/screens/PurchaseOrdersScreen'
import type { ScannedPaper } from '../scan/rules/scanDraft'
import type { OrderBillStart } from './rules/orderBillStart'
import { purchaseStartFrom } from './rules/purchaseStart'

export interface PurchasesInputs {
  purchases: { openBillId?: string; payPaise?: number }
  purchaseOrders: NoInputs
  newPurchaseBill: {
    scrap?: true
    guide?: FirstValues
    fromOrder?: OrderBillStart
    scan?: ScannedPaper
  }
  expenses: { start?: FirstValues; scan?: ExpensePrefill; scanId?: string }
}

export const purchasesRoutes: AreaRoutes<PurchasesInputs> = {
  purchases: ({ inputs, shell }) => (
    <PurchasesScreen
      {...inputs}
      onBack={shell.back}
      onNewBill={() => shell.open({ name: 'newPurchaseBill' })}
      onOrders={() => shell.open({ name: 'purchaseOrders' })}
    />
  ),
  purchaseOrders: ({ shell }) => (
    <PurchaseOrdersScreen
      onBack={shell.back}
      onBillFromOrder={(fromOrder) => shell.open({ name: 'newPurchaseBill', fromOrder })}
    />
  ),
  // The guide is taken out of the spread because purchaseStartFrom must first turn its loose
  // values into a full PurchaseStart of texts. Without a guide the prop stays undefined, so the
  // form gets no start.
  newPurchaseBill: ({ inputs: { guide, ...inputs }, shell }) => (
    <NewPurchaseBillScreen
      {...inputs}
      guide={guide && purchaseStartFrom(guide)}
      onBack={shell.back}
    />
  ),
  expenses: ({ inputs, shell }) => (
    <ExpensesScreen
      {...inputs}
      onBack={shell.back}
      onServiceBill={(guide) => shell.open({ name: 'newPurchaseBill', guide: { ...guide } })}
    />
  ),
}
