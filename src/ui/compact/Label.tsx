/*
 * A section's heading in the tertiary ink, announced as a heading so that screen readers can jump
 * to it.
 */
import { Text } from 'react-native'
import { usePlate } from '../surfaces/plate'
import { useTheme } from '../theme/theme'
import { k } from './k'

/** The heading of a section. */
export function Label({ children }: { children: string }) {
  return (
    <Text style={[k.section, { color: useTheme().textTertiary }, usePlate()]} role="heading">
      {children}
    </Text>
  )
}
