import { Pressable, StyleSheet, Text } from 'react-native'
import { useTheme } from '#/ui/theme/theme'

interface CrossProps {
  /** What goes, as it is spoken. */
  label: string
  onPress: () => void
}

/** Takes one row off a list that is being written. */
export const Cross = ({ label, onPress }: CrossProps) => (
  <Pressable role="button" aria-label={label} onPress={onPress} style={styles.cross}>
    <Text style={{ fontSize: 16, color: useTheme().textSecondary }}>✕</Text>
  </Pressable>
)

const styles = StyleSheet.create({
  cross: { width: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
})
