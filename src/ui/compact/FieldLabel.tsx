/*
 * The small line over a field, in the theme's secondary ink; Field sets it above its input.
 */
import { Text } from 'react-native'
import { usePlate } from '../surfaces/plate'
import { useTheme } from '../theme/theme'
import { k } from './k'

export function FieldLabel({ children }: { children: string }) {
  return (
    <Text style={[k.fieldLabel, { color: useTheme().textSecondary }, usePlate()]}>{children}</Text>
  )
}
