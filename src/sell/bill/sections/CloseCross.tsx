/*
 * A small cross for closing something, with a word for screen readers and a touch area reaching 12
 * beyond it on each side.
 */
import { Pressable, Text } from 'react-native'
import { tr } from '#/i18n/tr'
import { useTheme } from '#/ui/theme/theme'

export function CloseCross({ onPress }: { onPress: () => void }) {
  return (
    <Pressable role="button" aria-label={tr('Close')} hitSlop={12} onPress={onPress}>
      <Text style={{ color: useTheme().textTertiary, fontSize: 15 }}>✕</Text>
    </Pressable>
  )
}
