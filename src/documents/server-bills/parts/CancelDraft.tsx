import { cancelInvoice } from '#/billing/client'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { confirm } from '#/ui/doc/confirm'
import { errText } from '#/ui/doc/errText'
import { useBooking } from '#/ui/page/useBooking'

interface CancelDraftProps {
  id: string
  disabled: boolean
  onCancelled: () => void
}

/** Frees what a draft was made from: without it, a wrong one could only be issued and then cancelled. */
export function CancelDraft({ id, disabled, onCancelled }: CancelDraftProps) {
  const { busy, book } = useBooking({
    form: `cancel draft ${id}`,
    why: errText,
    failed: tr('That did not work'),
  })
  async function cancel(): Promise<void> {
    const cancelled = await book((keyed) =>
      cancelInvoice(id, tr('The draft was not needed'), null, keyed),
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
