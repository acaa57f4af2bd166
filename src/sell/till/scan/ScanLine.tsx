/*
 * Draws a glowing band that glides over the scan frame for as long as `on` is true.
 */
import { useEffect, useState } from 'react'
import { Animated, Easing, Platform, StyleSheet, View } from 'react-native'
import { alpha, useTheme } from '#/ui/theme/theme'

interface ScanLineInputs {
  on: boolean
}

/**
 * Both are centres of the band, which `top` lifts by half its height: at 174 it covers 160 to 188,
 * just inside the frame's 190.
 */
const HIGHEST = 14
const LOWEST = 174
const ONE_WAY_MS = 1500
const BAND = 28

/** Moves up and down the frame while the camera looks for a code. */
export function ScanLine({ on }: ScanLineInputs) {
  const { accentInk } = useTheme()
  // Made once and kept, so a new render does not throw the line back to the top.
  const [y] = useState(() => new Animated.Value(HIGHEST))
  useEffect(() => {
    if (!on) return undefined
    const to = (toValue: number) =>
      Animated.timing(y, {
        toValue,
        duration: ONE_WAY_MS,
        easing: Easing.inOut((at) => Easing.quad(at)),
        useNativeDriver: Platform.OS !== 'web',
      })
    const moving = Animated.loop(Animated.sequence([to(LOWEST), to(HIGHEST)]))
    moving.start()
    // Without this the old loop would go on after the line is switched off or removed.
    return () => moving.stop()
  }, [on, y])
  return (
    <Animated.View style={[styles.band, { transform: [{ translateY: y }] }]}>
      <View style={[styles.glow, { backgroundColor: alpha(accentInk, 0.16) }]} />
      <View style={[styles.line, { backgroundColor: accentInk }]} />
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  band: {
    position: 'absolute',
    top: -BAND / 2,
    left: 18,
    right: 18,
    height: BAND,
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  glow: { ...StyleSheet.absoluteFill, borderRadius: BAND / 2 },
  line: { height: 2 },
})
