import { tr } from '../../../../i18n/tr'
import { alert } from '../../../../platform/alert'
import { eq } from '../../../../store/clauses'
import { invoices } from '../../../../store/database'
import { syncNow } from '../../../../store/sync/syncNow'

/** Opens a bill that the server named; one that has not reached this phone is fetched. */
export async function openServerBill(serverId: string, open: (id: string) => void): Promise<void> {
  const [bill] = await invoices
    .query(eq('server_id', serverId))
    .fetch()
    .catch(() => [])
  if (bill) {
    open(bill.id)
    return
  }
  syncNow().catch(() => undefined)
  alert(tr('Not on this phone yet'), tr('This bill will appear in Bills after sync.'))
}
