import type { ReactNode } from 'react'
import { Modal, Platform, StyleSheet, View } from 'react-native'
import { seeTouch } from '#/platform/lastUse'
import { Here, useOwnPlace } from '../page/leaving'

interface FullScreenProps {
  visible?: boolean
  /** A question that is answered before anything else does not slide in. */
  atOnce?: boolean
  /** Called by the phone's back button. */
  onClose: () => void
  children: ReactNode
}

/** Lies over everything, from edge to edge. */
export function FullScreen({ visible = true, atOnce = false, onClose, children }: FullScreenProps) {
  const place = useOwnPlace(onClose)
  return (
    <Modal
      visible={visible}
      // The browser's would keep a closed one, and its camera, until the animation ends.
      animationType={atOnce || Platform.OS === 'web' ? 'none' : 'slide'}
      onRequestClose={() => place.leave(onClose)}
      statusBarTranslucent
      navigationBarTranslucent
    >
      <View style={styles.all} onStartShouldSetResponderCapture={seeTouch}>
        <Here value={place}>{children}</Here>
      </View>
    </Modal>
  )
}

const styles = StyleSheet.create({ all: { flex: 1 } })
