import { tr } from '#/i18n/tr'
import { Input } from '#/ui/doc/Input'
import { amountOf } from '#/desks/transport/rules/amountOf'
import { Small } from './Small'

interface AmountInputProps {
  label: string
  value: string
  onChange: (typed: string) => void
}

/** "12." is on its way to "12.50". */
const isUnreadable = (typed: string): boolean =>
  typed.trim() !== '' && !typed.trim().endsWith('.') && amountOf(typed) === null

/** Rupees as they are typed. What cannot be read is said, since it greys the button below. */
export const AmountInput = ({ label, value, onChange }: AmountInputProps) => (
  <>
    <Input placeholder={label} value={value} onChangeText={onChange} keyboardType="decimal-pad" />
    {isUnreadable(value) && (
      <Small bad>{tr('Type the amount in rupees, like 1500 or 1500.50.')}</Small>
    )}
  </>
)
