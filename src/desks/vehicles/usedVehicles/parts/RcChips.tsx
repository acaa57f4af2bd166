/*
 * Shows a boolean as two chips: true becomes 'yes' and false 'no', and a press is turned back into
 * a boolean for onChange.
 */
import { tr } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'

interface RcChipsProps {
  isReceived: boolean
  onChange: (isReceived: boolean) => void
}

/** Whether the registration certificate is there. */
export const RcChips = ({ isReceived, onChange }: RcChipsProps) => (
  <Chips
    options={[
      ['yes', tr('RC received')],
      ['no', tr('RC not received')],
    ]}
    value={isReceived ? 'yes' : 'no'}
    onChange={(answer) => onChange(answer === 'yes')}
  />
)
