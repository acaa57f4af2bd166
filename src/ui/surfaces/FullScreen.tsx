import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { seeTouch } from '#/platform/lastUse'
import { Here, useOwnPlace } from '../page/leaving'
import { Over } from './Over'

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
    <Over
      visible={visible}
      comes={atOnce ? 'atOnce' : 'slide'}
      isWhole
      onClose={() => place.leave(onClose)}
    >
      <View style={styles.all} onStartShouldSetResponderCapture={seeTouch}>
        <Here value={place}>{children}</Here>
      </View>
    </Over>
  )
}

const styles = StyleSheet.create({ all: { flex: 1 } })
