import { type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Fade } from '#/ui/surfaces/Fade'

interface FloatTopProps {
  /** Told the bar's height on every layout, so that the list below can make room. */
  onHeight: (height: number) => void
  children: ReactNode
}

const THINNING = 24

/** A bar over a scrolling list, which thins out behind it instead of ending at an edge. */
export function FloatTop({ onHeight, children }: FloatTopProps) {
  const safe = useSafeAreaInsets()
  const [height, setHeight] = useState(0)
  return (
    <View style={styles.layer}>
      {height > 0 && <Fade from="top" height={height + THINNING} solid={0.5} />}
      <View
        style={[styles.bar, { paddingTop: safe.top + 12 }]}
        onLayout={({ nativeEvent }) => {
          setHeight(nativeEvent.layout.height)
          onHeight(nativeEvent.layout.height)
        }}
      >
        {children}
      </View>
      <View style={styles.spacer} />
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 2, pointerEvents: 'box-none' },
  bar: { paddingHorizontal: 12, gap: 10, pointerEvents: 'box-none' },
  spacer: { height: THINNING, pointerEvents: 'none' },
})
