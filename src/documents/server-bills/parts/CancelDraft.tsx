/*
 * Shows the button that cancels a draft bill. A press passes two gates before anything is sent:
 * the dialog from ask, then the permission that cancel waits for. The request goes through book,
 * which hands over the keyed value that cancelInvoice needs, and onCancelled runs only when a
 * result comes back.
 */
import { cancelInvoice } from '#/billing/client'
import { formatPaise } from '#/billing/units'
import { buyerName } from '#/documents/sales/rules/partyName'
import { tr } from '#/i18n/tr'
import { mayAtTheTill } from '#/sell/till/staff/atTheTill'
import { Btn } from '#/ui/doc/Btn'
import { confirm } from '#/ui/doc/confirm'
import { errText } from '#/ui/doc/errText'
import { dotted } from '#/ui/dotted'
import { useBooking } from '#/ui/page/useBooking'
import type { ServerInvoice } from '../client'

interface CancelDraftProps {
  bill: ServerInvoice
  disabled: boolean
  onCancelled: () => void
}

/** Frees what a draft was made from: without it, a wrong one could only be issued and then cancelled. */
export function CancelDraft({ bill, disabled, onCancelled }: CancelDraftProps) {
  // The bill's id is part of the name, so that two drafts do not share one booking.
  const { busy, book } = useBooking({
    form: `cancel draft ${bill.id}`,
    why: errText,
    failed: tr('That did not work'),
  })
  async function cancel(): Promise<void> {
    const about = dotted([buyerName(bill), formatPaise(bill.totalPaise)])
    // A refusal ends it here, with the draft unchanged and no request made.
    if (!(await mayAtTheTill('void', about))) return
    const cancelled = await book((keyed) =>
      cancelInvoice(bill.id, tr('The draft was not needed'), null, keyed),
    )
    if (cancelled) onCancelled()
  }
  const ask = () =>
    confirm(
      tr('Cancel this draft?'),
      tr('Nothing was billed. What the draft was made from can be billed again.'),
      tr('Cancel this draft'),
      () => void cancel(),
      true,
    )
  return (
    <Btn kind="ghost" label={tr('Cancel this draft')} disabled={disabled || busy} onPress={ask} />
  )
}
