import { ActivityIndicator, Image, StyleSheet, View } from 'react-native'
import { trf } from '#/i18n/tr'
import type { DocumentPages } from '../delivery/client'

interface ServerPagesProps extends DocumentPages {
  isOld: boolean
  /** From a roll, which is as narrow on the screen. */
  isStrip: boolean
}

/** The sheets that the server prints. */
export function ServerPages({ pages, isOld, isStrip }: ServerPagesProps) {
  return (
    <View style={[styles.column, isOld && styles.old]} aria-busy={isOld}>
      {isOld && <ActivityIndicator style={styles.busy} />}
      {pages.map(({ ratio, image }, i) => (
        <Image
          key={i}
          source={{ uri: image }}
          // In a browser `alt` reaches no picture.
          aria-label={trf('Page {0}', i + 1)}
          resizeMode="contain"
          style={[styles.page, isStrip && styles.strip, { aspectRatio: ratio }]}
        />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  column: { gap: 12, marginBottom: 14, alignItems: 'center' },
  old: { opacity: 0.5 },
  busy: { position: 'absolute', top: 40, zIndex: 1 },
  page: { width: '100%', maxWidth: 640, borderRadius: 4 },
  strip: { maxWidth: 300 },
})
