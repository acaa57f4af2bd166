/*
 * Turns a search hit into the route that a press on it opens. The scope picks the screen, and the
 * path in `jumpTo` or the `kind` settles the cases where one scope covers two screens.
 */
import type { Route } from '#/shell/areas'
import type { SearchHit } from './client'
import type { SearchScope } from './rules/searchRules'

/** The screen that holds a record: the record itself where its route takes one. */
export function routeOfHit(scope: SearchScope, { id, kind, jumpTo }: SearchHit): Route {
  switch (scope) {
    case 'invoices':
      return jumpTo.startsWith('/drafts/')
        ? { name: 'draftInvoice', serverInvoiceId: id }
        : { name: 'invoice', id }
    case 'parties':
      return { name: jumpTo.startsWith('/suppliers/') ? 'suppliers' : 'customers', openId: id }
    case 'items':
      // The list of services opens as a whole, as its route is given no id; purchase orders and
      // expenses below do the same.
      return kind === 'service_item'
        ? { name: 'serviceItems' }
        : { name: 'items', editServerId: id }
    case 'payments':
      return { name: 'paymentInbox', paymentId: id }
    case 'quotations':
      return { name: 'estimates', openId: id }
    case 'sale_orders':
      return { name: 'salesOrders', openId: id }
    case 'challans':
      return { name: 'challans', openId: id }
    case 'credit_notes':
      return { name: 'creditNotes', openId: id }
    case 'purchase_bills':
      return { name: 'purchases', openBillId: id }
    case 'purchase_orders':
      return { name: 'purchaseOrders' }
    case 'expenses':
      return { name: 'expenses' }
    case 'projects': {
      // "/projects/p1" splits into an empty part, "projects" and "p1"; the filter drops the empty
      // one, so the id comes second. Without an id the spread adds nothing, and the list of
      // projects opens.
      const [, projectId] = jumpTo.split('/').filter(Boolean)
      return { name: 'projects', ...(projectId && { projectId }) }
    }
  }
}
