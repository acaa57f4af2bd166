/** What a simulated phone runs: the application's own code below its screens. */
import { applyRestaurant } from '#/desks/restaurant/sync/applyRestaurant'
import { pushRestaurant } from '#/desks/restaurant/sync/pushRestaurant'
import { addSyncSteps } from '#/store/sync/deskSteps'

export { refreshSeller } from '#/billing/seller'
export * as mandi from '#/desks/mandi/client'
export * as pharmacy from '#/desks/retail/pharmacy/client'
export * as transport from '#/desks/transport/client'
export * as bills from '#/desks/restaurant/bills/settleLocal'
export * as server from '#/desks/restaurant/bills/closeOnServer'
export * as dishes from '#/desks/restaurant/orders/dishes'
export * as merging from '#/desks/restaurant/orders/mergeOrders'
export * as opening from '#/desks/restaurant/orders/openOrder'
export * as facts from '#/desks/restaurant/orders/orderFacts'
export * as kitchen from '#/desks/restaurant/orders/tickets'
export { enteredAgain } from '#/net/keep/again'
export { refusalLine } from '#/net/keep/about'
export { keptWaitingNow, loadKept } from '#/net/keep/store'
export { sendKeptWrites } from '#/net/client'
export { idempotencyKey, newIdempotencyKey } from '#/net/requestHeaders'
export { setVersionSources } from '#/net/requestHeaders'
export { clearSession, getRefreshToken, getToken, setSession } from '#/net/session'
export {
  customers,
  database,
  invoiceLines,
  invoices,
  payments,
  products,
  restItems,
  restKots,
  restOrders,
} from '#/store/database'
export { keepOfflineLine } from '#/store/device/offlineLine'
export { refreshOfflineLine } from '#/store/device/refreshOfflineLine'
export { leaveDevice } from '#/store/owner/leaveDevice'
export { deviceUnsynced, hasUnsentDeletions } from '#/store/owner/unsynced'
export { wipeLocalShop, wipeSentShop } from '#/store/owner/wipeLocalShop'
export { baseVersionFor } from '#/store/sync/baseVersionFor'
export { forgetBusiness } from '#/store/sync/business'
export { isSyncBusy } from '#/store/sync/busy'
export { passesWithin } from '#/store/sync/passInTime'
export { retrySync } from '#/store/sync/retrySync'
export { pushNowAndWait, syncNow } from '#/store/sync/syncNow'
export { createLocalInvoice, updateLocalInvoice } from '#/store/writes/bills'
export { addProduct, deleteProduct, restoreProduct, updateProduct } from '#/store/writes/items'
export {
  addCustomer,
  deleteCustomer,
  restoreCustomer,
  updateCustomer,
} from '#/store/writes/parties'
export { createPayment, recordCashPayment } from '#/store/writes/payments'

// Runs while this module loads, after everything it imports and re-exports has been set up.
// Whoever takes `syncNow` or `pushNowAndWait` from here therefore finds both steps already handed
// over, without a call of their own. The two functions are not exported, so this line is the only
// use made of them here; leave it out and the imports above serve nothing. They are passed under
// their own names, which makes those names the keys that `addSyncSteps` receives: renaming an
// import changes the key as well.
addSyncSteps({ pushRestaurant, applyRestaurant })

/** What the phone's own clock says. */
export const now = (): number => Date.now()
