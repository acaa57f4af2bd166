/*
 * Shows the sentence that the sync store holds while sending is blocked, and follows it as it
 * changes.
 */
import { useSyncExternalStore } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { onSyncBlockedChange, syncBlocked } from '#/store/sync/blocked'
import { fonts, useTheme } from '#/ui/theme/theme'
import { dangerBox } from './noticeBox'

/** Says why nothing is sent any more; takes no room while all is well. */
export function SyncBlockedNotice() {
  const t = useTheme()
  // The store lives outside React; subscribing this way redraws the notice when the sentence
  // changes, and equal texts cause no redraw. The third argument is the snapshot for server
  // rendering.
  const sentence = useSyncExternalStore(onSyncBlockedChange, syncBlocked, syncBlocked)
  if (!sentence) return null
  return (
    <View role="alert" style={[styles.box, dangerBox(t)]}>
      <Text style={[styles.sentence, { color: t.textPrimary }]}>{sentence}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  box: {
    borderRadius: 11,
    marginHorizontal: 14,
    marginTop: 10,
    paddingHorizontal: 12,
    paddingVertical: 10,
  },
  sentence: { fontFamily: fonts.medium, fontSize: 12.5, lineHeight: 17 },
})
