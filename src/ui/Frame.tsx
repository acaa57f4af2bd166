import { type ReactNode, useEffect, useRef } from 'react'
import {
  ScrollView,
  type ScrollViewInstance,
  type ScrollViewProps,
  StyleSheet,
  View,
} from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { ASK_CLEARANCE } from './page/askRoom'
import { registerGuideScroll } from './page/guide'
import { Backdrop } from './surfaces/Backdrop'
import { GlassTop } from './surfaces/GlassTop'
import { OnGround } from './surfaces/plate'
import { useTopInset } from './surfaces/useTopInset'
import { useTheme } from './theme/theme'

interface FrameProps {
  /** Stays in place while the body scrolls under it. */
  top: ReactNode
  onScroll?: ScrollViewProps['onScroll']
  children?: ReactNode
}

/** The full screen of every kit; each kit brings its own header. */
export function Frame({ top, onScroll, children }: FrameProps) {
  const t = useTheme()
  const safe = useSafeAreaInsets()
  const [topHeight, onTopHeight] = useTopInset()
  const scrollView = useRef<ScrollViewInstance>(null)
  useEffect(() => registerGuideScroll(scrollView), [])
  return (
    <View style={[styles.screen, { backgroundColor: t.appBg }]}>
      <Backdrop />
      <GlassTop onHeight={onTopHeight}>{top}</GlassTop>
      <ScrollView
        ref={scrollView}
        contentContainerStyle={[
          styles.body,
          { paddingTop: topHeight + 16, paddingBottom: safe.bottom + 26 + ASK_CLEARANCE },
        ]}
        keyboardShouldPersistTaps="handled"
        onScroll={onScroll}
        scrollEventThrottle={100}
      >
        <OnGround value>{children}</OnGround>
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  // On a tablet, lines of a whole screen's width are hard to read.
  body: { width: '100%', maxWidth: 840, alignSelf: 'center', padding: 16 },
})
