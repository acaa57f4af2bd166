import { Image, StyleSheet, View } from 'react-native'
import { trf } from '#/i18n/tr'
import type { DocumentPages } from '../delivery/client'

/** The sheets that the server prints. */
export function ServerPages({ pages }: DocumentPages) {
  return (
    <View style={styles.column}>
      {pages.map(({ ratio, image }, i) => (
        <Image
          key={i}
          source={{ uri: image }}
          alt={trf('Page {0}', i + 1)}
          resizeMode="contain"
          style={[styles.page, { aspectRatio: ratio }]}
        />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  column: { gap: 12, marginBottom: 14, alignItems: 'center' },
  page: { width: '100%', maxWidth: 640, borderRadius: 4 },
})
