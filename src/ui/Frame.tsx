import { type ReactNode, useEffect, useRef } from 'react'
import {
  ScrollView,
  type ScrollViewInstance,
  type ScrollViewProps,
  StyleSheet,
  View,
} from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { FormTop } from './form/FormTop'
import { ASK_CLEARANCE } from './page/askRoom'
import { registerGuideScroll } from './page/guide'
import { Panes } from './panes/Panes'
import { useIsWide } from './panes/useIsWide'
import { Backdrop } from './surfaces/Backdrop'
import { GlassTop } from './surfaces/GlassTop'
import { ScrollAround } from './surfaces/ScrollAround'
import { OnGround } from './surfaces/plate'
import { useTopInset } from './surfaces/useTopInset'
import { useTheme } from './theme/theme'
import { useHeldInPlace } from './useHeldInPlace'
import { column } from './column'

export interface FrameBody {
  /** Beside the rest where there is room, as a bill's totals and its Save; on a phone under it. */
  side?: ReactNode
  /** Tables, tickets: what is looked over and not read takes the whole width. */
  isBoard?: boolean
  children?: ReactNode
}

interface FrameProps extends FrameBody {
  /** Stays in place while the body scrolls under it. */
  top: ReactNode
  onScroll?: ScrollViewProps['onScroll']
}

/** The full screen of every kit; each kit brings its own header. */
export function Frame({ top, onScroll, side, isBoard = false, children }: FrameProps) {
  const t = useTheme()
  const safe = useSafeAreaInsets()
  const [topHeight, onTopHeight] = useTopInset()
  const isBeside = useIsWide() && Boolean(side)
  const scrollView = useRef<ScrollViewInstance>(null)
  useEffect(() => registerGuideScroll(scrollView), [])
  const isUnder = Boolean(side) && !isBeside
  const held = useHeldInPlace(scrollView)
  const scrolls = {
    contentContainerStyle: [
      styles.body,
      isBoard && styles.board,
      { paddingTop: topHeight + 16, paddingBottom: safe.bottom + 26 + ASK_CLEARANCE },
    ],
    keyboardShouldPersistTaps: 'handled',
  } as const
  return (
    <View style={[styles.screen, { backgroundColor: t.appBg }]}>
      <Backdrop />
      <GlassTop isWide={isBeside || isBoard} onHeight={onTopHeight}>
        {top}
      </GlassTop>
      <OnGround value>
        <Panes
          narrow="right"
          left={
            <ScrollView
              {...scrolls}
              ref={scrollView}
              style={isUnder && held.style}
              onLayout={held.onWindow}
              onScroll={(event) => {
                held.onScroll(event)
                onScroll?.(event)
              }}
              scrollEventThrottle={isUnder ? 16 : 100}
            >
              <ScrollAround value={scrollView}>
                <FormTop>
                  {isUnder ? <View onLayout={held.onAbove}>{children}</View> : children}
                  {isUnder && side}
                </FormTop>
              </ScrollAround>
            </ScrollView>
          }
          right={isBeside && <ScrollView {...scrolls}>{side}</ScrollView>}
        />
      </OnGround>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  // On a tablet, lines of a whole screen's width are hard to read.
  body: { ...column, padding: 16 },
  board: { maxWidth: '100%' },
})
