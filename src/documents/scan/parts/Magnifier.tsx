/*
 * Draws a round window with an enlarged piece of the photo and a cross over the point being
 * dragged. It takes no touches, so the drag underneath goes on.
 */
import { Image, StyleSheet, View } from 'react-native'
import { useTheme } from '#/ui/theme/theme'
import type { Point } from '../rules/pageCorners'

interface MagnifierProps {
  uri: string
  photo: { width: number; height: number }
  /** What is looked at, on the photo and in the area around it. */
  point: Point
  at: Point
  areaWidth: number
}

const SIZE = 96
const TIMES = 2.5
const GAP = 36

/** Shows what lies under the finger. */
export function Magnifier({ uri, photo, point, at, areaWidth }: MagnifierProps) {
  const t = useTheme()
  // The window sits above the finger if it fits, else below. At 150 its top is 150 - 36 - 96 = 18;
  // at 100 that would be -32, so it goes to 136.
  const isAbove = at.y - GAP - SIZE >= 0
  // Kept inside the area sideways: in a width of 360, a finger at 350 gives 302, cut to 264.
  const place = {
    left: Math.min(Math.max(0, areaWidth - SIZE), Math.max(0, at.x - SIZE / 2)),
    top: isAbove ? at.y - GAP - SIZE : at.y + GAP,
  }
  return (
    <View
      aria-hidden
      style={[styles.window, place, { borderColor: t.accent, backgroundColor: t.appBg }]}
    >
      <Image
        source={{ uri }}
        resizeMode="stretch"
        style={{
          position: 'absolute',
          width: photo.width * TIMES,
          height: photo.height * TIMES,
          left: SIZE / 2 - point.x * TIMES,
          top: SIZE / 2 - point.y * TIMES,
        }}
      />
      <View style={[styles.across, { backgroundColor: t.accent }]} />
      <View style={[styles.down, { backgroundColor: t.accent }]} />
    </View>
  )
}

/**
 * The image offset puts the looked-at point at half the window size, and both bars are centred on
 * that same spot. Change them together.
 */
const LONG = 18
const THIN = 1.5

const styles = StyleSheet.create({
  window: {
    position: 'absolute',
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    borderWidth: 2,
    overflow: 'hidden',
    pointerEvents: 'none',
  },
  across: {
    position: 'absolute',
    width: LONG,
    height: THIN,
    left: (SIZE - LONG) / 2,
    top: (SIZE - THIN) / 2,
  },
  down: {
    position: 'absolute',
    width: THIN,
    height: LONG,
    left: (SIZE - THIN) / 2,
    top: (SIZE - LONG) / 2,
  },
})
