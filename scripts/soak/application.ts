/** What a simulated phone runs: the application's own code below its screens. */
export { refreshSeller } from '../../src/billing/seller'
export { setVersionSources } from '../../src/net/requestHeaders'
export { clearSession, getRefreshToken, getToken, setSession } from '../../src/net/session'
export {
  customers,
  database,
  invoiceLines,
  invoices,
  payments,
  products,
} from '../../src/store/database'
export { keepOfflineLine } from '../../src/store/device/offlineLine'
export { refreshOfflineLine } from '../../src/store/device/refreshOfflineLine'
export { leaveDevice } from '../../src/store/owner/leaveDevice'
export { deviceUnsynced, hasUnsentDeletions } from '../../src/store/owner/unsynced'
export { wipeLocalShop, wipeSentShop } from '../../src/store/owner/wipeLocalShop'
export { baseVersionFor } from '../../src/store/sync/baseVersionFor'
export { forgetBusiness } from '../../src/store/sync/business'
export { isSyncBusy } from '../../src/store/sync/busy'
export { retrySync } from '../../src/store/sync/retrySync'
export { pushNowAndWait, syncNow } from '../../src/store/sync/syncNow'
export { createLocalInvoice, updateLocalInvoice } from '../../src/store/writes/bills'
export {
  addProduct,
  deleteProduct,
  restoreProduct,
  updateProduct,
} from '../../src/store/writes/items'
export {
  addCustomer,
  deleteCustomer,
  restoreCustomer,
  updateCustomer,
} from '../../src/store/writes/parties'
export { createPayment, recordCashPayment } from '../../src/store/writes/payments'
