import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { syncNow } from '#/store/sync/syncNow'
import { findLocalInvoice } from '../bill/localFinders'

/** Opens a bill that the server named, by its id on this phone; one that is not here yet is fetched. */
export async function openServerBill(
  serverId: string,
  open: (id: string) => void,
  notHere = tr('This bill will appear in Bills after sync.'),
): Promise<void> {
  const bill = await findLocalInvoice(serverId).catch(() => null)
  if (bill) return open(bill.id)
  void syncNow().catch(() => undefined)
  alert(tr('Not on this phone yet'), notHere)
}
