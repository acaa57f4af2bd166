import { useOpenBill } from '#/desks/kit/useOpenBill'
import { useMayDo } from '#/desks/kit/useMaySend'
import { tr, trf } from '#/i18n/tr'
import { syncNow } from '#/store/sync/syncNow'
import { confirm } from '#/ui/doc/confirm'
import { errText } from '#/ui/doc/errText'
import { leaveAfter } from '#/ui/page/useAskedBack'
import { useBooking } from '#/ui/page/useBooking'
import { makeFreightBill } from '../client'

/** Asks, has the server make one draft bill of some receipts of one party, and opens it. */
export function useFreightBill(onMade: () => void) {
  const openBill = useOpenBill()
  const { busy, own, book } = useBooking({ form: 'freight bill', why: errText })
  const make = async (ids: readonly string[]) => {
    const made = await book((keyed) => makeFreightBill(ids, keyed), {
      // After a lost answer other receipts may be picked: they are not on the bill that was made.
      step: [...ids].sort().join(' '),
      failed: tr('Could not make the freight bill'),
    })
    if (!made) return
    // So that the bill is on this phone when it is looked for there.
    void syncNow().catch(() => undefined)
    onMade()
    openBill(made.invoiceId)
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
      () => leaveAfter(() => make(ids), own),
    )
  return { busy, ask, mayMake: useMayDo('POST /consignment-notes/freight-bill') }
}
