/*
 * Keeps no state: each edit goes to the caller as raw text, and live false locks the field.
 */
import { tr } from '#/i18n/tr'
import { Input } from '#/ui/doc/Input'

interface AmountInputProps {
  value: string
  live: boolean
  onChange: (text: string) => void
}

export const AmountInput = ({ value, live, onChange }: AmountInputProps) => (
  <Input
    placeholder={tr('Amount')}
    keyboardType="decimal-pad"
    value={value}
    onChangeText={onChange}
    editable={live}
  />
)
