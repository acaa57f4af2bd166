import { tr } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import type { BookingMode } from '../rules/deal'

interface ModeChipsProps {
  value: BookingMode
  onChange: (mode: BookingMode) => void
}

/** Without it nobody could count the till after a booking. */
export const ModeChips = ({ value, onChange }: ModeChipsProps) => (
  <Chips
    options={[
      ['CASH', tr('Cash')],
      ['UPI', 'UPI'],
      ['BANK', tr('Bank')],
    ]}
    value={value}
    onChange={onChange}
  />
)
