/*
 * Draws the tile in layers, from the back: gradient, gloss, the shade of the glyph, the glyph, and
 * the marks on it. The mode of the build picks glyph and inks together once, when the module
 * loads; only the size and the ids differ between two tiles.
 */
import { useId } from 'react'
import Svg, { Defs, G, LinearGradient, Path, Rect, Stop } from 'react-native-svg'
import { APP_MODE } from '#/app/mode'
import { productIcon } from '../theme/theme'

/**
 * The shape is a string because it is drawn twice, as shade and as glyph; the marks are drawn
 * once, on top, in inks of their own.
 */
interface Glyph {
  shape: string
  marks: (inks: { mark: string; mark2: string }) => React.ReactNode
}

/**
 * Each part starts with an absolute `M` and ends with `Z`, so they join without a separator. The
 * awning has four scallops of 18, from 28 to 100; the marks colour the second and the fourth.
 */
const shopFront: Glyph = {
  shape: [
    'M34 24h60a6 6 0 0 1 6 6v4H28v-4a6 6 0 0 1 6-6Z',
    'M28 34h72v18a9 9 0 0 1-18 0 9 9 0 0 1-18 0 9 9 0 0 1-18 0 9 9 0 0 1-18 0Z',
    'M36 60h56v38a6 6 0 0 1-6 6H42a6 6 0 0 1-6-6Z',
  ].join(''),
  marks: ({ mark, mark2 }) => (
    <>
      <Path d="M46 34h18v18a9 9 0 0 1-18 0ZM82 34h18v18a9 9 0 0 1-18 0Z" fill={mark} />
      <Path d="M55 104V82a4 4 0 0 1 4-4h10a4 4 0 0 1 4 4v22Z" fill={mark2} />
    </>
  ),
}

/**
 * The lower edge is torn: it goes up and down by 8 for every 10 across. `mark2` is not needed
 * here.
 */
const receipt: Glyph = {
  shape: 'M42 22h44a8 8 0 0 1 8 8v74L84 96l-10 8-10-8-10 8-10-8-10 8V30a8 8 0 0 1 8-8Z',
  marks: ({ mark }) => (
    <Path d="M50 52v16M64 40v40M78 47v26" stroke={mark} strokeWidth={9} strokeLinecap="round" />
  ),
}

const counter = APP_MODE === 'counter'
const inks = counter ? productIcon.pellmark : productIcon.orvanta
const glyph = counter ? shopFront : receipt

/** The product's tile: a gradient with a gloss, and on it the glyph of this build. */
export function TileDrawing({ size }: { size: number }) {
  // A browser looks ids up in the whole document, where another logo may have gone away or be hidden.
  const id = useId()
  // The order is the stacking: what comes later covers what came before. The shade is the same
  // shape, 4 lower, so only its lower rim shows.
  return (
    <Svg width={size} height={size} viewBox="0 0 128 128">
      <Defs>
        <LinearGradient id={`${id}tile`} x1="0" y1="0" x2="0" y2="1">
          <Stop offset="0" stopColor={inks.top} />
          <Stop offset="1" stopColor={inks.bottom} />
        </LinearGradient>
        <LinearGradient id={`${id}gloss`} x1="0" y1="0" x2="0" y2="1">
          <Stop offset="0" stopColor={inks.glyph} stopOpacity={0.28} />
          <Stop offset="1" stopColor={inks.glyph} stopOpacity={0} />
        </LinearGradient>
      </Defs>
      <Rect width={128} height={128} rx={29} fill={`url(#${id}tile)`} />
      <Path
        d="M0 44V29A29 29 0 0 1 29 0h70a29 29 0 0 1 29 29v15Q64 62 0 44Z"
        fill={`url(#${id}gloss)`}
      />
      <G transform="translate(0 4)">
        <Path d={glyph.shape} fill={productIcon.shade} fillOpacity={0.16} />
      </G>
      <Path d={glyph.shape} fill={inks.glyph} />
      {glyph.marks(inks)}
    </Svg>
  )
}
