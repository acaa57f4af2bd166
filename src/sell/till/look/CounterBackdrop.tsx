/*
 * Draws a still background of three soft glows with a grid of dots over them, in the colours of
 * the theme. The glows are placed and sized in percentages and so follow the screen, while the
 * dots keep their spacing. It takes no touches and is hidden from screen readers.
 */
import { memo, useId } from 'react'
import { StyleSheet, View } from 'react-native'
import Svg, { Circle, Defs, Ellipse, Pattern, RadialGradient, Rect, Stop } from 'react-native-svg'
import { useTheme } from '#/ui/theme/theme'

/**
 * Side of the repeated tile. Its one dot sits in the middle, at 10 and 10, so neighbouring dots
 * are 20 apart.
 */
const CELL = 20

/** The ground of the sale screen. */
export const CounterBackdrop = memo(function CounterBackdrop() {
  const t = useTheme()
  // Fills refer to their gradients by id, so a second backdrop with the same ids could pick up the
  // wrong ones.
  const id = useId()
  const glowAccent = `${id}accent`
  const glowMarigold = `${id}marigold`
  const dotGrid = `${id}dots`
  return (
    <View style={[styles.ground, { backgroundColor: t.appBg }]} aria-hidden>
      <Svg width="100%" height="100%">
        <Defs>
          <RadialGradient id={glowAccent}>
            <Stop offset="0" stopColor={t.accent} stopOpacity={0.3} />
            <Stop offset="1" stopColor={t.accent} stopOpacity={0} />
          </RadialGradient>
          <RadialGradient id={glowMarigold}>
            <Stop offset="0" stopColor={t.marigold} stopOpacity={0.34} />
            <Stop offset="1" stopColor={t.marigold} stopOpacity={0} />
          </RadialGradient>
          <Pattern id={dotGrid} width={CELL} height={CELL} patternUnits="userSpaceOnUse">
            <Circle cx={CELL / 2} cy={CELL / 2} r={1.3} fill={t.accent} fillOpacity={0.16} />
          </Pattern>
        </Defs>
        <Ellipse cx="6%" cy="4%" rx="62%" ry="30%" fill={`url(#${glowAccent})`} />
        <Ellipse cx="100%" cy="34%" rx="56%" ry="26%" fill={`url(#${glowMarigold})`} />
        <Ellipse cx="30%" cy="100%" rx="66%" ry="28%" fill={`url(#${glowAccent})`} />
        <Rect width="100%" height="100%" fill={`url(#${dotGrid})`} />
      </Svg>
    </View>
  )
})

const styles = StyleSheet.create({
  ground: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
})
