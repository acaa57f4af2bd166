/*
 * Collects a reason and a confirmation before a saved entry is cancelled. The button first checks
 * the trimmed text: too short a reason ends in a message, a long enough one in a second dialog,
 * whose destructive button hands the reason to the caller. Nothing is sent from here; onCancel
 * does the work, and the caller locks the button through disabled.
 */
import { useState } from 'react'
import { tr, trc } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Btn } from '#/ui/doc/Btn'
import { Input } from '#/ui/doc/Input'
import type { Side } from '../rules/sideTexts'

interface CancelPartProps {
  side: Side
  disabled: boolean
  onCancel: (reason: string) => void
}

const SHORTEST_REASON = 3

/** Takes a saved entry out of the sums; it stays on record with the reason. */
export function CancelPart({ side, disabled, onCancel }: CancelPartProps) {
  const [typed, setTyped] = useState('')
  const reason = typed.trim()
  const isOut = side === 'out'
  const ask = () => {
    // The length is taken after trimming: "  ab " counts as 2 and is turned back, "abc" passes
    // with 3.
    if (reason.length < SHORTEST_REASON) {
      alert(
        tr('Why are you cancelling it?'),
        tr('Write the reason in the box above the Cancel button.'),
      )
      return
    }
    alert(
      isOut ? tr('Cancel this expense?') : tr('Cancel this income?'),
      tr(
        'It stays in your books marked as cancelled, and stops counting in every total. This cannot be undone from the phone.',
      ),
      [
        { text: tr('Keep it'), style: 'cancel' },
        {
          text: trc('document', 'Cancel it'),
          style: 'destructive',
          onPress: () => onCancel(reason),
        },
      ],
    )
  }
  return (
    <>
      <Input
        placeholder={tr('Why are you cancelling it?')}
        maxLength={300}
        value={typed}
        onChangeText={setTyped}
      />
      <Btn
        kind="danger"
        label={isOut ? tr('Cancel this expense') : tr('Cancel this income')}
        disabled={disabled}
        onPress={ask}
      />
    </>
  )
}
