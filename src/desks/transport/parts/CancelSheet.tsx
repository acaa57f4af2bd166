/*
 * A sheet that takes the reason for a cancellation and checks it before handing it on. It sends
 * nothing itself: the parent does that through onCancel, and closes the sheet once it worked.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Btn } from '#/ui/doc/Btn'
import { Input } from '#/ui/doc/Input'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import type { LorryReceipt } from '../rules/lorryReceipt'
import { lrStepProblem } from '../rules/lrSteps'

interface CancelSheetProps {
  lr: LorryReceipt
  visible: boolean
  onCancel: (reason: string) => void
  onClose: () => void
}

/** Asks why a receipt is cancelled. */
export function CancelSheet({ lr, visible, onCancel, onClose }: CancelSheetProps) {
  const [reason, setReason] = useState('')
  const cancel = () => {
    // The rule looks at the present status, at whether a freight bill hangs on the receipt, and at
    // the reason as typed. Null means it may go on.
    const problem = lrStepProblem(lr.status, 'CANCELLED', {
      hasBill: Boolean(lr.invoiceId),
      reason,
    })
    // After the alert the sheet stays open with the reason still in it, to be mended.
    if (problem) return alert(tr('Not possible'), tr(problem))
    onCancel(reason.trim())
  }
  return (
    <Sheet visible={visible} title={tr('Cancel lorry receipt')} onClose={onClose}>
      <SheetScroll>
        <Input
          placeholder={tr('Why it is being cancelled')}
          value={reason}
          onChangeText={setReason}
          maxLength={240}
          style={{ marginBottom: 12 }}
        />
        <Btn kind="danger" label={tr('Cancel lorry receipt')} onPress={cancel} />
      </SheetScroll>
    </Sheet>
  )
}
