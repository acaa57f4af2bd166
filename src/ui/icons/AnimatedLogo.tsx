/*
 * Shows the tile at nothing and lets one animated value, from 0 to 1, drive both its opacity and
 * its scale, once the platform has said whether motion is to be reduced.
 */
import { useEffect, useState } from 'react'
import { Animated, Easing, Platform } from 'react-native'
import { prefersReducedMotion } from '#/platform/motion'
import { TileDrawing } from './TileDrawing'

/** The product's tile, which fades and grows into place once. */
export function AnimatedLogo({ size }: { size: number }) {
  const [shown] = useState(() => new Animated.Value(0))

  useEffect(() => {
    let gone = false
    const appear = (reducedMotion: boolean) => {
      // The answer may come after the logo has left the page; nothing may start then.
      if (gone) return
      if (reducedMotion) shown.setValue(1)
      else {
        Animated.timing(shown, {
          toValue: 1,
          duration: 600,
          easing: Easing.bezier(0.2, 0.7, 0.2, 1),
          useNativeDriver: Platform.OS !== 'web',
        }).start()
      }
    }
    // If the question fails, the logo still has to appear, so it is animated.
    prefersReducedMotion().then(appear, () => appear(false))
    return () => {
      gone = true
      shown.stopAnimation()
    }
  }, [shown])

  // Halfway, at 0.5, the tile has 0.95 of its size.
  const scale = shown.interpolate({ inputRange: [0, 1], outputRange: [0.9, 1] })
  return (
    <Animated.View style={{ width: size, height: size, opacity: shown, transform: [{ scale }] }}>
      <TileDrawing size={size} />
    </Animated.View>
  )
}
