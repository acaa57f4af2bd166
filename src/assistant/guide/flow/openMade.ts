/*
 * Turns a document that was just made into the route that shows it.
 */
import { findLocalInvoice } from '#/sell/bill/localFinders'
import type { MadeDoc } from '#/assistant/actions/parts/cardProps'
import type { Route } from '#/shell/areas'

/** Where a document opens that the money card has made. */
export async function routeOfMade({ kind, id, draft }: MadeDoc): Promise<Route> {
  switch (kind) {
    case 'sale': {
      // A draft is not looked up on the phone. For other sales a failed lookup counts as not
      // found, and the bill then opens by its server id instead of the phone's own.
      const bill = draft ? null : await findLocalInvoice(id).catch(() => null)
      return bill ? { name: 'invoice', id: bill.id } : { name: 'draftInvoice', serverInvoiceId: id }
    }
    case 'quotation':
      return { name: 'estimates', openId: id }
    case 'purchase':
      return { name: 'purchases', openBillId: id }
    case 'credit_note':
      return { name: 'creditNotes', openId: id }
    case 'payment':
      return { name: 'paymentInbox', paymentId: id }
  }
}
