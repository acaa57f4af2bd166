import { Pressable, StyleSheet, Text } from 'react-native'
import { useTheme } from '../theme/theme'

interface LeafProps {
  /** "‹" or "›". */
  mark: string
  /** What the mark means, translated. */
  label: string
  disabled?: boolean
  onPress: () => void
}

/** Turns to the month beside the one that is shown. */
export function Leaf({ mark, label, disabled = false, onPress }: LeafProps) {
  const t = useTheme()
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-disabled={disabled}
      disabled={disabled}
      hitSlop={6}
      onPress={onPress}
      style={styles.leaf}
    >
      <Text style={{ fontSize: 22, color: disabled ? t.textTertiary : t.accent }}>{mark}</Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  leaf: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
})
