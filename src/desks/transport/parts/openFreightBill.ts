import { getServerInvoice } from '#/documents/server-bills/client'
import { tr } from '#/i18n/tr'
import { openServerBill } from '#/sell/issued/openServerBill'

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
  await openServerBill(
    invoiceId,
    onOpenInvoice,
    tr('The bill is ready on the server — it will appear in Bills after sync.'),
  )
}
