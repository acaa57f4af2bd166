/*
 * A ✕ button, read out as "Remove". Its 36 by 44 box and hitSlop of 6 make 48 by 56 that answers a
 * press.
 */
import { Pressable, Text } from 'react-native'
import { tr } from '#/i18n/tr'
import { useTheme } from '#/ui/theme/theme'

export function RemoveRow({ onPress }: { onPress: () => void }) {
  const t = useTheme()
  return (
    <Pressable
      role="button"
      aria-label={tr('Remove')}
      hitSlop={6}
      onPress={onPress}
      style={{ width: 36, height: 44, alignItems: 'center', justifyContent: 'center' }}
    >
      <Text style={{ fontSize: 15, color: t.textSecondary }}>✕</Text>
    </Pressable>
  )
}
