import { Text } from 'react-native'
import { useTheme } from '../theme/theme'
import { k } from './k'

/** The heading of a section. */
export function Label({ children }: { children: string }) {
  return (
    <Text style={[k.section, { color: useTheme().textTertiary }]} role="heading">
      {children}
    </Text>
  )
}
