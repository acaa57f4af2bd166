import { Input } from '../../../../ui/doc/Input'

interface AmountInputProps {
  label: string
  value: string
  onChange: (typed: string) => void
}

/** Rupees as they are typed. */
export const AmountInput = ({ label, value, onChange }: AmountInputProps) => (
  <Input placeholder={label} value={value} onChangeText={onChange} keyboardType="decimal-pad" />
)
