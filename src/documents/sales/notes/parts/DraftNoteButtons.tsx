import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'

export interface DraftNoteButtonsProps {
  /** Something is being done to this note, or to any. */
  busy: boolean
  disabled: boolean
  onIssue: () => void
  onCancel: () => void
}

/** What can be done with a debit note that is a draft. */
export function DraftNoteButtons({ busy, disabled, onIssue, onCancel }: DraftNoteButtonsProps) {
  return (
    <BtnRow>
      <Btn
        flex={1}
        kind="danger"
        label={tr('Cancel draft')}
        disabled={disabled}
        onPress={onCancel}
      />
      <Btn
        flex={2}
        label={busy ? tr('Working…') : tr('Issue debit note')}
        disabled={disabled}
        onPress={onIssue}
      />
    </BtnRow>
  )
}

interface WithdrawNoteProps {
  busy: boolean
  disabled: boolean
  onPress: () => void
}

/** For an issued note that was wrong. */
export const WithdrawNote = ({ busy, disabled, onPress }: WithdrawNoteProps) => (
  <Btn
    kind="ghost"
    label={busy ? tr('Working…') : tr('Withdraw')}
    disabled={disabled}
    onPress={onPress}
  />
)
