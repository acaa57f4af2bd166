/*
 * Shows the connection as a small dot. One status picks both its look and its spoken label, so the
 * two cannot disagree.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { tr, trk } from '#/i18n/tr'
import { useConnectionStatus } from '#/store/useConnection'
import { useTheme } from '../theme/theme'

/**
 * Translated by `tr` at each drawing, not here, where the code runs once.
 */
const MEANING = {
  offline: trk('No network — bills are saved on this phone'),
  syncing: trk('Sending to the server'),
  online: trk('Connected'),
}

export function ConnectionDot({ style }: { style?: StyleProp<ViewStyle> }) {
  const t = useTheme()
  const status = useConnectionStatus()
  // Offline is a ring and not a filled dot, so it differs by more than colour.
  const look = {
    offline: { borderWidth: 2, borderColor: t.danger },
    syncing: { backgroundColor: t.warning },
    online: { backgroundColor: t.success },
  }[status]
  return (
    <View
      role="img"
      accessible
      aria-label={tr(MEANING[status])}
      style={[styles.dot, look, style]}
    />
  )
}

const styles = StyleSheet.create({ dot: { width: 9, height: 9, borderRadius: 5 } })
