/*
 * Cancels one saved document on the server through the call that fits its kind. It refuses without
 * internet or a target before anything is sent, then turns one particular refusal into a request
 * to open the form and passes other errors on. A sync is started after a success, and also when no
 * answer came, because the server may have cancelled it all the same.
 */
import { cancelInvoice } from '#/billing/client'
import { ruleRefusal } from '#/billing/ruleRefusal'
import { cancelSalesOrder } from '#/documents/orders/client'
import { withdrawPurchaseBill } from '#/documents/purchases/client'
import { cancelCreditNote, cancelEstimate } from '#/documents/sales/client'
import { GuideSaveError, type SaveContext, type SaveResult } from '#/trade/rules/guide/guideSave'
import type { DocType, PreparedOf } from '#/assistant/rules/preparedAction'
import { tr } from '#/i18n/tr'
import { cancelPayment } from '#/money/payments/client'
import { ApiError } from '#/net/errors'
import { isUnanswered } from '#/net/refusals'
import type { Keyed } from '#/net/requestHeaders'
import { forForm, sendSoon } from './found'

const CANCEL: Readonly<
  Record<DocType, (id: string, reason: string | undefined, keyed: Keyed) => Promise<unknown>>
> = {
  // Wrapped because cancelInvoice has one more parameter before keyed; the other calls fit the
  // table's signature as they are.
  invoice: (id, reason, keyed) => cancelInvoice(id, reason, undefined, keyed),
  estimate: cancelEstimate,
  credit_note: cancelCreditNote,
  purchase_bill: withdrawPurchaseBill,
  sales_order: cancelSalesOrder,
  payment: cancelPayment,
}

export async function cancelDoc(
  { docType, target, reason }: PreparedOf<'cancel_doc'>,
  { online, keyed }: Pick<SaveContext, 'online' | 'keyed'>,
): Promise<SaveResult> {
  if (!online) {
    throw new GuideSaveError(tr('Cancelling needs the internet. Nothing was changed.'))
  }
  if (!target) throw new GuideSaveError(tr('Say which document.'))
  try {
    // A reason of blanks is sent as undefined, not as an empty text.
    await CANCEL[docType](target.id, reason?.trim() || undefined, keyed)
  } catch (error) {
    if (error instanceof ApiError && ruleRefusal(error.details)?.code === 'CANCEL_AFTER_SENT') {
      throw forForm(
        tr('The customer already has this bill. Open it to cancel it: there you say why.'),
      )
    }
    // Done all the same, it is to be cancelled here too before somebody takes money on it.
    if (isUnanswered(error)) sendSoon()
    // Thrown on unchanged, so the caller can still tell an unanswered request from a refusal.
    throw error
  }
  sendSoon()
  return { name: target.number, queued: false }
}
