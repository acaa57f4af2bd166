/*
 * A controlled decimal text box that shows its label as the placeholder and hands the text on as
 * typed, without parsing it.
 */
import type { StyleProp, ViewStyle } from 'react-native'
import { Input } from '#/ui/doc/Input'

interface MoneyFieldProps {
  label: string
  value: string
  onChange: (text: string) => void
  style?: StyleProp<ViewStyle>
}

export const MoneyField = ({ label, value, onChange, style }: MoneyFieldProps) => (
  <Input
    placeholder={label}
    keyboardType="decimal-pad"
    value={value}
    onChangeText={onChange}
    style={style}
  />
)
