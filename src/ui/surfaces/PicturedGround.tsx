/*
 * Scatters four small drawings near the edges of the screen and lays a translucent or solid colour
 * from the theme over them. Each entry of one table names a drawing, the window cut from the
 * shared coordinates, its size on screen and its place. The theme's mode sets the rest: dark adds
 * two glows underneath, drops the shadows and lowers the opacity.
 */
import { type ComponentType, useId } from 'react'
import { StyleSheet, View, type ViewStyle } from 'react-native'
import Svg, { Defs, Ellipse, RadialGradient, Stop } from 'react-native-svg'
import { type ThemeTokens, useTheme } from '../theme/theme'
import { Coin } from './Coin'
import { GstChip } from './GstChip'
import { InvoiceCard } from './InvoiceCard'
import { Receipt } from './Receipt'
import { type SoftInk, useInk } from './softInk'

interface Placed {
  /**
   * Serves as the React key, so it must be unique in the table.
   */
  name: string
  Picture: ComponentType<{ k: SoftInk }>
  /** The part of the objects' common space that shows the picture. */
  view: string
  width: number
  height: number
  place: ViewStyle
}

/**
 * Width and height keep the proportions of `view`: 300 by 390 becomes 150 by 195, a scale of one
 * half. Negative offsets push an object partly over the edge.
 */
const objects: readonly Placed[] = [
  {
    name: 'invoice',
    Picture: InvoiceCard,
    view: '460 140 300 390',
    width: 150,
    height: 195,
    place: { top: '12%', right: -44, transform: [{ rotate: '10deg' }] },
  },
  {
    name: 'coin',
    Picture: Coin,
    view: '680 440 170 175',
    width: 100,
    height: 103,
    place: { top: '48%', left: -30 },
  },
  {
    name: 'receipt',
    Picture: Receipt,
    view: '296 478 186 184',
    width: 120,
    height: 119,
    place: { bottom: '6%', left: 14 },
  },
  {
    name: 'gst',
    Picture: GstChip,
    view: '604 90 162 58',
    width: 120,
    height: 43,
    place: { bottom: '22%', right: -16 },
  },
]

/**
 * The 100 by 100 viewBox is stretched to the parent, so positions and radii read as percentages of
 * its width and height.
 */
function Glows({ t }: { t: ThemeTokens }) {
  // Prefixes both gradient names, since in a browser such ids are shared by the whole page.
  const id = useId()
  return (
    <Svg
      style={[StyleSheet.absoluteFill]}
      width="100%"
      height="100%"
      viewBox="0 0 100 100"
      preserveAspectRatio="none"
    >
      <Defs>
        <RadialGradient id={`${id}warm`}>
          <Stop offset="0" stopColor={t.marigold} stopOpacity={0.16} />
          <Stop offset="1" stopColor={t.marigold} stopOpacity={0} />
        </RadialGradient>
        <RadialGradient id={`${id}cool`}>
          <Stop offset="0" stopColor={t.accent} stopOpacity={0.12} />
          <Stop offset="1" stopColor={t.accent} stopOpacity={0} />
        </RadialGradient>
      </Defs>
      <Ellipse cx={4} cy={54} rx={40} ry={22} fill={`url(#${id}warm)`} />
      <Ellipse cx={96} cy={20} rx={46} ry={24} fill={`url(#${id}cool)`} />
    </Svg>
  )
}

/** The backdrop of a token set without soft shadows: the four objects, faint under a veil. */
export function PicturedGround() {
  const t = useTheme()
  const ink = useInk()
  const night = t.mode === 'dark'
  // A copy, so the ink from useInk is not altered; Coin and InvoiceCard draw no shadow when its
  // colour is undefined.
  const k = night ? { ...ink, shadow: undefined } : ink
  return (
    <>
      {night && <Glows t={t} />}
      <View style={[StyleSheet.absoluteFill, { opacity: night ? 0.3 : 0.4 }]}>
        {objects.map(({ name, Picture, view, width, height, place }) => (
          <View key={name} style={[styles.object, place]}>
            <Svg width={width} height={height} viewBox={view}>
              <Picture k={k} />
            </Svg>
          </View>
        ))}
      </View>
      <View style={[StyleSheet.absoluteFill, { backgroundColor: t.backdropScrim }]} />
    </>
  )
}

const styles = StyleSheet.create({ object: { position: 'absolute' } })
