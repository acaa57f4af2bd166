import { useState } from 'react'
import { cancelInvoice } from '#/billing/client'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Btn } from '#/ui/doc/Btn'
import { confirm } from '#/ui/doc/confirm'
import { notSaved } from '#/ui/doc/notSaved'

interface CancelDraftProps {
  id: string
  disabled: boolean
  onCancelled: () => void
}

/** Frees what a draft was made from: without it, a wrong one could only be issued and then cancelled. */
export function CancelDraft({ id, disabled, onCancelled }: CancelDraftProps) {
  const [busy, setBusy] = useState(false)
  async function cancel(): Promise<void> {
    setBusy(true)
    try {
      await cancelInvoice(id, tr('The draft was not needed'))
      onCancelled()
    } catch (error) {
      alert(tr('That did not work'), notSaved(error))
      setBusy(false)
    }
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
