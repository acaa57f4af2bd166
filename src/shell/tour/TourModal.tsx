import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Over } from '#/ui/surfaces/Over'
import { useCounted } from '#/ui/surfaces/openSheets'
import { soft, useTheme } from '#/ui/theme/theme'

interface TourModalProps {
  /** At the foot of the screen, so that it hides little of what it speaks about. */
  low?: boolean
  onClose: () => void
  children: ReactNode
}

/** The veil and the card of the first-run cards. */
export function TourModal({ low = false, onClose, children }: TourModalProps) {
  const t = useTheme()
  const safe = useSafeAreaInsets()
  // The morning's cash question would hide what the tour speaks of.
  useCounted(true)
  return (
    <Over onClose={onClose}>
      <View
        style={[
          styles.scrim,
          {
            backgroundColor: t.scrim,
            justifyContent: low ? 'flex-end' : 'center',
            paddingTop: safe.top + 16,
            paddingBottom: safe.bottom + 16,
          },
        ]}
      >
        <View
          aria-live={low ? 'polite' : 'off'}
          style={[
            styles.card,
            { backgroundColor: t.surface, borderColor: t.cardBorder },
            soft(t, 'raise'),
          ]}
        >
          {children}
        </View>
      </View>
    </Over>
  )
}

const styles = StyleSheet.create({
  scrim: { flex: 1, paddingHorizontal: 16 },
  card: {
    width: '100%',
    maxWidth: 520,
    maxHeight: '88%',
    alignSelf: 'center',
    borderWidth: 1,
    borderRadius: 16,
    padding: 16,
  },
})
