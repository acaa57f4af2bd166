import { tr, trf } from '#/i18n/tr'
import { useSteps } from '#/documents/sales/parts/useSteps'
import { alert } from '#/platform/alert'
import { syncNow } from '#/store/sync/syncNow'
import { confirm } from '#/ui/doc/confirm'
import { makeFreightBill } from '../client'

/** Asks, and has the server make one draft bill of some receipts of one party. */
export function useFreightBill(onMade: (invoiceId: string) => void) {
  const { running, take } = useSteps()
  const make = async (ids: readonly string[]) => {
    const made = await take(
      // After a lost answer other receipts may be picked: they are not on the bill that was made.
      `bill ${[...ids].sort().join(' ')}`,
      (keyed) => makeFreightBill(ids, keyed),
      (sentence) => alert(tr('Could not make the freight bill'), sentence),
    )
    if (!made) return
    // So that the bill is on this phone when it is looked for there.
    void syncNow().catch(() => undefined)
    onMade(made.invoiceId)
  }
  const ask = (ids: readonly string[], party: string) =>
    confirm(
      tr('Make the freight bill?'),
      trf(
        'A DRAFT invoice to {0} is made from {1} lorry receipt(s), priced by the GST engine today. You check it and issue it — nothing is billed until you do.',
        party,
        ids.length,
      ),
      tr('Make draft bill'),
      () => void make(ids),
    )
  return { busy: running !== null, ask }
}
