/*
 * Tells, for each kind of document, which word names it, which permission strings go with changing
 * and cancelling it, and whether and where that can be done. The two functions look at nothing but
 * the kind and the saved document, share no state and can be asked in either order. One answers
 * with a refusal, a bill id or a route, the other with a refusal or null. Their sentences are
 * marked with trk, so a caller still has to put them through tr.
 */
import type { DocType, PreparedOf } from '#/assistant/rules/preparedAction'
import { trk } from '#/i18n/tr'
import type { Route } from '#/shell/areas'

export type SavedDocument = NonNullable<PreparedOf<'edit_doc'>['target']>

export interface DocKindWords {
  /** Shown by `tr`. */
  word: string
  /**
   * Kept apart from toCancel because the two can differ: an invoice has billing.write here and
   * billing.cancel there.
   */
  toChange: string
  toCancel: string
}

/**
 * Being a Record over DocType, the table stops compiling when a kind is added without its words
 * and permissions.
 */
export const DOC_KINDS: Readonly<Record<DocType, DocKindWords>> = {
  invoice: { word: trk('Invoice'), toChange: 'billing.write', toCancel: 'billing.cancel' },
  estimate: { word: trk('Quotation'), toChange: 'billing.write', toCancel: 'billing.write' },
  credit_note: { word: trk('Credit note'), toChange: 'billing.adjust', toCancel: 'billing.adjust' },
  purchase_bill: {
    word: trk('Purchase bill'),
    toChange: 'purchases.write',
    toCancel: 'purchases.write',
  },
  sales_order: { word: trk('Sale order'), toChange: 'billing.write', toCancel: 'billing.write' },
  // Money that was received goes back: that is a refund.
  payment: { word: trk('Payment'), toChange: 'payments.write', toCancel: 'billing.refund' },
}

/** Why it cannot be changed, or where it can: a bill by its id on the server, anything else by its route. */
export type EditWay =
  | { why: string }
  | { invoice: string; note: string }
  | { route: Route; note?: string }

export function editRouteOf(docType: DocType, { id, status }: SavedDocument): EditWay | null {
  // Comes before the kinds and ignores case, so 'cancelled' and 'CANCELLED' both end here. The
  // comparisons below are exact.
  if (status.toUpperCase() === 'CANCELLED') {
    return { why: trk('A cancelled document cannot be changed — make a new one.') }
  }
  switch (docType) {
    case 'invoice':
      return { invoice: id, note: trk('Press Edit this bill on the bill to change it.') }
    case 'estimate':
      return status === 'CONVERTED'
        ? { why: trk('This quotation became a bill — change the bill instead.') }
        : { route: { name: 'estimates', openId: id, edit: true } }
    case 'credit_note':
      return { route: { name: 'creditNotes', openId: id, edit: true } }
    case 'purchase_bill':
      return {
        route: { name: 'purchases', openBillId: id },
        note: trk('Press Correct on the bill to change it.'),
      }
    case 'sales_order':
      // An order's states are matched in small letters: 'draft' opens the form, while 'DRAFT' is
      // taken for an order that became a bill.
      return status === 'draft'
        ? { route: { name: 'salesOrders', openId: id, edit: true } }
        : { why: trk('This order has become a bill — change the bill instead.') }
    case 'payment':
      return {
        why: trk(
          'A payment is corrected on the bill it was taken against: open that bill and press Correct.',
        ),
      }
    default:
      return null
  }
}

/** Why it cannot be cancelled, as far as the phone can tell; each kind has its own words for its states. */
export function cancelBlockOf(
  docType: DocType,
  { status }: Pick<SavedDocument, 'status'>,
): string | null {
  switch (docType) {
    case 'estimate':
      return status === 'CONVERTED'
        ? trk('This quotation became a bill — cancel the bill instead.')
        : null
    case 'credit_note':
      // Capitals here, unlike the orders below: 'DRAFT' may be cancelled, 'draft' may not.
      return status === 'DRAFT' ? null : trk('Only a draft credit note can be cancelled.')
    case 'sales_order':
      return status === 'draft'
        ? null
        : trk('Only an order that is not yet a bill can be cancelled.')
    // Null means no objection known here, not that cancelling will succeed; an invoice gets it
    // whatever its status.
    default:
      return null
  }
}
