import { getServerInvoice } from '#/documents/server-bills/client'
import { tr } from '#/i18n/tr'
import { openServerBill } from '#/sell/issued/openServerBill'
import { leaveAfter } from '#/ui/page/useAskedBack'
import { useDesk } from './Desk'

/** Opens the bill of a record by its id on the server, a draft or an issued one. Back leads to the desk. Its status is asked for where it is not known. */
export function useOpenBill(): (invoiceId: string, status?: string) => void {
  const { open } = useDesk()
  const openBill = async (invoiceId: string, known?: string) => {
    const status = known ?? (await getServerInvoice(invoiceId).catch(() => null))?.status
    if (status === 'DRAFT') {
      open({ name: 'draftInvoice', serverInvoiceId: invoiceId })
      return
    }
    await openServerBill(
      invoiceId,
      (id) => open({ name: 'invoice', id }),
      tr('The bill is ready on the server — it will appear in Bills after sync.'),
    )
  }
  return (invoiceId, status) => leaveAfter(() => openBill(invoiceId, status))
}
