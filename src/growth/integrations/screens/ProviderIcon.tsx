/*
 * Draws the square icon of a service from vector shapes on a 32 by 32 grid. The same `iconKey`
 * picks both the background colour and the glyph, and each has its own fallback, so an unknown key
 * still gives a complete icon: a plug on the colour for others.
 */
import type { ReactNode } from 'react'
import { View } from 'react-native'
import Svg, { Circle, G, Path, Rect, Text } from 'react-native-svg'
import { providerColors as c } from '#/ui/theme/theme'

/**
 * Centred on x 16, the middle of the grid, while `y` is the baseline of the text. Larger letters
 * therefore need a larger `y` to look centred.
 */
const letters = (text: string, fill: string, y: number, size: number) => (
  <Text x={16} y={y} fontSize={size} fontWeight="700" textAnchor="middle" fill={fill}>
    {text}
  </Text>
)

/**
 * Spread over a group so that its shapes inherit the outline. Widths are in grid units: at the
 * default size of 40 each unit is 1.25, so 1.8 is drawn as 2.25.
 */
const line = { fill: 'none', stroke: c.glyph, strokeWidth: 1.8, strokeLinejoin: 'round' } as const

/**
 * Some glyphs repeat the colour of their own background, as the dots in sms and the letters in irp
 * do, so that these parts look cut out. Changing such a colour in the theme changes both together.
 */
const GLYPHS: Readonly<Record<string, ReactNode>> = {
  whatsapp: (
    <G {...line} strokeLinecap="round">
      <Path d="M8 24.5l1.3-4.300a8.8 8.8 0 1 1 3.3 3z" />
      <Path d="M12.8 12.500c-.6 3.2 3.4 7 6.5 6.700l1-1.9-2.4-1.3-1 1c-1.3-.5-2.3-1.5-2.8-2.800l1-1-1.2-2.300z" />
    </G>
  ),
  sms: (
    <>
      <Path
        d="M7 8.500h18a1.5 1.5 0 0 1 1.5 1.500v10a1.5 1.5 0 0 1-1.5 1.500H14l-4.5 4V21.500H7A1.5 1.5 0 0 1 5.5 20V10A1.5 1.5 0 0 1 7 8.500z"
        fill={c.glyph}
      />
      {[11, 16, 21].map((x) => (
        <Circle key={x} cx={x} cy={15} r={1.5} fill={c.sms} />
      ))}
    </>
  ),
  email: (
    <G {...line}>
      <Rect x={6.5} y={9} width={19} height={14} rx={1.8} />
      <Path d="M7 10.500l9 7 9-7" />
    </G>
  ),
  razorpay: <Path d="M18.5 6L9 18.500h5L11.5 26 23 13.500h-5.500z" fill={c.razorpayMark} />,
  cashfree: letters('cf', c.glyph, 21, 14),
  irp: (
    <>
      <Path d="M9 5.500h9.500l5 5V26.500H9z" fill={c.glyph} />
      <Path d="M18.5 5.500v5h5" fill="none" stroke={c.irp} strokeWidth={1} />
      {letters('IRN', c.irp, 20.5, 6.5)}
    </>
  ),
  eway: (
    <>
      <Path d="M5 10h13v11H5zM18 13.500h5l4 4V21h-9z" fill={c.glyph} />
      {[10.5, 22].map((x) => (
        <Circle key={x} cx={x} cy={22} r={2.3} fill={c.glyph} stroke={c.eway} strokeWidth={1.2} />
      ))}
    </>
  ),
  gstin: (
    <G {...line} strokeLinecap="round">
      <Circle cx={14.5} cy={14.5} r={6} />
      <Path d="M19 19l5.5 5.5" />
    </G>
  ),
  icai: letters('CA', c.glyph, 21, 13),
  gdrive: (
    <>
      <Path d="M12.5 6.500h7l7.5 13h-7z" fill={c.gdriveYellow} />
      <Path d="M12.5 6.500L5 19.500l3.5 6 7.5-13z" fill={c.gdriveGreen} />
      <Path d="M12 19.500h15l-3.5 6h-15z" fill={c.gdriveBlue} />
    </>
  ),
}

const PLUG = (
  <G {...line} strokeLinecap="round">
    <Path d="M12.5 6.500v5M19.5 6.500v5M9.5 11.500h13v3.500a6.5 6.5 0 0 1-13 0zM16 21.500v4" />
  </G>
)

/**
 * Compares the theme's own entries by name, so a key such as "toString" falls to the colour for
 * others and does not pick up something inherited by the object.
 */
const colourOf = (key: string): string =>
  Object.entries(c).find(([name]) => name === key)?.[1] ?? c.other

/** The name stands beside it. */
export const ProviderIcon = ({ iconKey, size = 40 }: { iconKey: string; size?: number }) => (
  <View aria-hidden importantForAccessibility="no-hide-descendants">
    <Svg width={size} height={size} viewBox="0 0 32 32">
      <Rect width={32} height={32} rx={8} fill={colourOf(iconKey)} />
      {GLYPHS[iconKey] ?? PLUG}
    </Svg>
  </View>
)
