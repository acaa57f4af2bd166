import { getServerInvoice } from '../../../documents/server-bills/client'
import { tr } from '../../../i18n/tr'
import { alert } from '../../../platform/alert'
import { findLocalInvoice } from '../../../sell/bill/localFinders'
import { syncNow } from '../../../store/sync/syncNow'

export interface BillOpeners {
  /** A draft, by its id on the server. */
  onOpenDraft: (invoiceId: string) => void
  /** An issued bill, by its id on this phone. */
  onOpenInvoice: (localId: string) => void
}

/** Opens the bill that a receipt is on, wherever it is. */
export async function openFreightBill(
  invoiceId: string,
  { onOpenDraft, onOpenInvoice }: BillOpeners,
): Promise<void> {
  const bill = await getServerInvoice(invoiceId).catch(() => null)
  if (bill?.status === 'DRAFT') return onOpenDraft(invoiceId)
  const local = await findLocalInvoice(invoiceId)
  if (local) return onOpenInvoice(local.id)
  void syncNow().catch(() => undefined)
  alert(
    tr('Not on this phone yet'),
    tr('The bill is ready on the server — it will appear in Bills after sync.'),
  )
}
