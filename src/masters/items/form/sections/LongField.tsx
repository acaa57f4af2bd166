import { View } from 'react-native'
import { FieldLabel } from '#/ui/compact/FieldLabel'
import { Input } from '#/ui/doc/Input'

interface LongFieldProps {
  label: string
  value: string
  onChange: (text: string) => void
}

/** A number whose name is too long for its box on a phone, and stands above it. */
export const LongField = ({ label, value, onChange }: LongFieldProps) => (
  <View>
    <FieldLabel>{label}</FieldLabel>
    <Input
      name=""
      aria-label={label}
      keyboardType="decimal-pad"
      value={value}
      onChangeText={onChange}
    />
  </View>
)
