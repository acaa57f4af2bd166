/**
 * Small drawings of what shops deal with, in a space of 160 by 120. They are read at 44 points: one thing each, in
 * few shapes, between x 28 and 140 and y 18 and 100.
 */

/** What a shape is drawn with, from the theme. */
export type Ink = 'back' | 'face' | 'mark' | 'gold' | 'line' | 'coin'

/** A path, and how it is turned; a coin has its middle instead. */
type Shape = readonly [ink: Ink, path: string, turn?: string]

/**
 * Two half circles, because SVG draws nothing for an arc that ends where it began. The path starts
 * at the leftmost point: circle(84, 66, 9) runs from 75 66 by 18 to the right and back again. It
 * opens with an absolute M and closes with Z, so several circles and boxes can be joined into one
 * string, as the lorry's two wheels are.
 */
const circle = (x: number, y: number, r: number): string =>
  `M${x - r} ${y}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0Z`

/**
 * Runs clockwise from the end of the upper left corner, with x and y as the box's own upper left.
 * The straight parts are what the corners leave over: box(65, 32, 24, 7) starts at 68 32 and has
 * edges of 18 and 1. So r may be at most half the shorter side, or an edge turns negative and the
 * outline crosses itself. At exactly half the ends are round, as with the pills: 34 high, r 17.
 */
const box = (x: number, y: number, w: number, h: number, r = 3): string =>
  `M${x + r} ${y}h${w - 2 * r}a${r} ${r} 0 0 1 ${r} ${r}v${h - 2 * r}a${r} ${r} 0 0 1 ${-r} ${r}` +
  `h${2 * r - w}a${r} ${r} 0 0 1 ${-r} ${-r}v${2 * r - h}a${r} ${r} 0 0 1 ${r} ${-r}Z`

/** A wheel with so many teeth. */
function toothed(x: number, y: number, teeth: number, outer: number, inner: number): string {
  // Half the way from one tooth to the next, in radians, since each tooth is followed by a gap:
  // 22.5 degrees for 8 teeth.
  const step = Math.PI / teeth
  // Four points for each tooth: two for its flat top, then two for the floor of the gap after it.
  const points = Array.from({ length: teeth * 4 }, (_, i) => {
    // Of each four, points 0 and 1 lie on the outer radius and 2 and 3 on the inner one.
    const r = i % 4 < 2 ? outer : inner
    // Both points of a pair share one middle, a whole number of steps, and stand 0.28 of a step to
    // either side of it. With 8 teeth the first top runs from -6.3 to 6.3 degrees and the first
    // floor from 16.2 to 28.8. The 0.44 of a step between them is the sloping flank; at 0.5
    // instead of 0.28 the flanks would be radial.
    const angle = step * (Math.floor(i / 2) + (i % 2 === 0 ? -0.28 : 0.28))
    // Sine for x and minus cosine for y put angle zero at the top and go clockwise, as y grows
    // downwards. The gear's first point, with radius 41 around 84 59, comes out as 79.5 18.2.
    return `${(x + r * Math.sin(angle)).toFixed(1)} ${(y - r * Math.cos(angle)).toFixed(1)}`
  })
  return `M${points.join('L')}Z`
}

/**
 * SVG paints later shapes over earlier ones, so the order in a list matters: in bills the back
 * sheet comes first and the coin last. A turn names its own centre, which for a turned box is the
 * box's middle: 46 + 58 / 2 and 26 + 76 / 2 give the 75 64 of bills. Both parts of pills share one
 * turn, so that they stay together. Many line paths are open strokes that enclose nothing and show
 * only when stroked. The compiler checks each shape against Shape, yet keeps the exact keys for
 * PictureName.
 */
const DRAWN = {
  bills: [
    ['back', box(46, 26, 58, 76, 10), 'rotate(-8 75 64)'],
    ['face', box(54, 20, 58, 76, 8)],
    ['mark', box(65, 32, 24, 7)],
    ['line', 'M66 52h34M66 66h24'],
    ['coin', '118 86'],
  ],
  people: [
    ['back', `${circle(108, 44, 15)}M82 98a26 26 0 0 1 52 0Z`],
    ['face', circle(68, 42, 17)],
    ['face', 'M36 100a32 32 0 0 1 64 0Z'],
    ['gold', 'M58 78h20v8H58Z'],
  ],
  goods: [
    ['back', box(88, 26, 44, 72, 6)],
    ['face', box(34, 44, 70, 54, 6)],
    ['gold', 'M61 44h16v22H61Z'],
    ['mark', box(44, 80, 22, 7)],
  ],
  lorry: [
    ['face', box(28, 30, 68, 54, 6)],
    ['face', 'M96 48h18a8 8 0 0 1 7 4l15 18v14H96Z'],
    ['mark', 'M104 56h9l9 12h-18Z'],
    ['gold', `${circle(52, 88, 11)}${circle(114, 88, 11)}`],
  ],
  money: [
    ['back', box(34, 28, 84, 48, 8), 'rotate(-8 76 52)'],
    ['face', box(32, 38, 90, 50, 7)],
    ['mark', circle(77, 63, 12)],
    ['coin', '120 84'],
  ],
  till: [
    ['face', box(50, 20, 50, 30, 5)],
    ['mark', box(59, 29, 32, 9)],
    ['face', 'M46 50h76l14 30H32Z'],
    ['gold', `${box(56, 58, 12, 8, 2)}${box(76, 58, 12, 8, 2)}${box(96, 58, 12, 8, 2)}`],
    ['face', box(32, 80, 104, 18, 4)],
    ['mark', box(74, 86, 20, 6)],
  ],
  ring: [
    ['back', circle(84, 70, 30)],
    ['line', circle(84, 72, 25)],
    ['line', circle(84, 72, 19)],
    ['gold', 'M70 20h28l12 14-26 24-26-24Z'],
  ],
  card: [
    ['back', box(44, 24, 92, 60, 8)],
    ['face', box(32, 34, 96, 62, 8)],
    ['mark', `${circle(58, 56, 9)}M42 84a16 16 0 0 1 32 0Z`],
    ['line', 'M88 56h26'],
    ['gold', box(86, 70, 30, 9)],
  ],
  bottle: [
    ['back', 'M104 42h14v12l8 12v34H96V66l8-12Z'],
    ['face', 'M70 28h22v14l11 16v36a6 6 0 0 1-6 6H65a6 6 0 0 1-6-6V58l11-16Z'],
    ['gold', box(67, 18, 28, 11)],
    ['mark', 'M59 66h44v20H59Z'],
  ],
  diamond: [
    ['face', 'M56 30h56l22 24-50 46-50-46Z'],
    ['line', 'M36 54h96M68 54l16 44 16-44'],
    ['gold', 'M68 52l16-20 16 20Z'],
  ],
  flats: [
    ['back', box(96, 44, 38, 56, 3)],
    ['face', box(46, 20, 58, 80, 4)],
    ['mark', [30, 46, 62].map((y) => `${box(56, y, 12, 9, 1)}${box(82, y, 12, 9, 1)}`).join('')],
    ['gold', box(68, 78, 14, 22, 2)],
  ],
  parcel: [
    ['line', 'M28 46h14M24 64h18M28 82h14'],
    ['face', box(54, 30, 80, 68, 6)],
    ['gold', 'M87 30h14v68H87Z'],
    ['mark', box(110, 78, 16, 10, 2)],
  ],
  washer: [
    ['face', box(46, 18, 76, 82, 8)],
    ['line', 'M46 38h76'],
    ['gold', circle(108, 28, 5)],
    ['face', circle(84, 68, 22)],
    ['mark', 'M66 70c6-6 12 6 18 0s12 6 18 0a18 18 0 0 1-36 0Z'],
  ],
  suitcase: [
    ['line', 'M68 36V26a5 5 0 0 1 5-5h22a5 5 0 0 1 5 5v10'],
    ['face', box(34, 36, 100, 60, 9)],
    ['mark', 'M50 36h12v60H50ZM106 36h12v60h-12Z'],
    ['gold', circle(84, 66, 9)],
  ],
  phone: [
    ['back', circle(84, 60, 40)],
    ['face', box(58, 18, 52, 82, 9)],
    ['gold', 'M90 30L68 62h14l-6 26 24-36H86Z'],
  ],
  worker: [
    ['face', 'M42 100a42 34 0 0 1 84 0Z'],
    ['face', circle(84, 50, 18)],
    ['gold', 'M62 44a22 24 0 0 1 44 0h7v8H55v-8Z'],
    ['mark', 'M80 76h8l4 24H76Z'],
  ],
  spanner: [
    ['gold', toothed(54, 44, 6, 21, 19)],
    ['face', circle(54, 44, 8)],
    [
      'mark',
      'M122 26a24 24 0 0 0-33 29L55 87a9 9 0 0 0 13 13l33-34a24 24 0 0 0 29-33l-15 15-11-3-3-11Z',
    ],
  ],
  cylinder: [
    ['line', 'M66 36V22h36v14'],
    ['mark', box(79, 22, 10, 16, 2)],
    ['face', 'M54 56a30 22 0 0 1 60 0v36a8 8 0 0 1-8 8H62a8 8 0 0 1-8-8Z'],
    ['gold', 'M56 62h56v16H56Z'],
  ],
  snow: [
    ['back', circle(84, 59, 42)],
    [
      'line',
      'M84 20v78M50 39.5l68 39M118 39.5l-68 39M73 26l11 10 11-10M73 92l11-10 11 10M50 54l14-6-2-15M118 54l-14-6 2-15M50 64l14 6-2 15M118 64l-14 6 2 15',
    ],
    ['gold', circle(84, 59, 7)],
  ],
  can: [
    ['line', 'M56 66c-16 0-16 22 0 22M112 66c16 0 16 22 0 22'],
    ['face', 'M68 32h32v12l14 16v34a6 6 0 0 1-6 6H60a6 6 0 0 1-6-6V60l14-16Z'],
    ['mark', box(62, 20, 44, 13, 5)],
    ['gold', 'M56 68h56v13H56Z'],
  ],
  scale: [
    ['line', 'M84 26v68M62 97h44M42 34h84M42 34L28 66M42 34l14 32M126 34l-14 32M126 34l14 32'],
    ['mark', 'M24 66h36a18 14 0 0 1-36 0ZM108 66h36a18 14 0 0 1-36 0Z'],
    ['gold', circle(84, 30, 9)],
  ],
  sack: [
    ['face', 'M66 40c-26 18-38 56-14 60h64c24-4 12-42-14-60Z'],
    ['mark', 'M62 18c8 6 36 6 44 0l-6 16H68Z'],
    ['gold', box(62, 32, 44, 9, 4)],
    ['line', 'M84 54v36M84 66l-10-9M84 66l10-9M84 80l-10-9M84 80l10-9'],
  ],
  factory: [
    ['mark', 'M108 62l4-42h14l4 42Z'],
    ['face', 'M32 98V60l28-18v18l28-18v18h48v38Z'],
    ['gold', `${box(44, 74, 14, 11, 1)}${box(70, 74, 14, 11, 1)}${box(96, 74, 14, 11, 1)}`],
  ],
  gear: [
    ['face', toothed(84, 59, 8, 41, 30)],
    ['gold', circle(84, 59, 13)],
  ],
  bricks: [
    ['face', `${box(32, 80, 32, 18, 2)}${box(68, 80, 32, 18, 2)}${box(104, 80, 32, 18, 2)}`],
    ['mark', `${box(50, 58, 32, 18, 2)}${box(86, 58, 32, 18, 2)}`],
    ['gold', box(68, 36, 32, 18, 2)],
  ],
  scissors: [
    ['line', 'M66 74L108 20M102 74L60 20'],
    ['line', 'M68 71L110 22M100 71L58 22'],
    ['face', `${circle(56, 84, 13)}${circle(112, 84, 13)}`],
    ['gold', circle(84, 51, 6)],
  ],
  tent: [
    ['line', 'M42 56v42M126 56v42M30 98h108M84 30V16'],
    ['face', 'M84 28L30 58h108Z'],
    ['mark', 'M84 28L66 58h36Z'],
    ['gold', 'M86 14l18 6-18 6Z'],
  ],
  bed: [
    ['face', box(40, 48, 34, 20, 7)],
    ['gold', 'M76 52h46a12 12 0 0 1 12 12v14H76Z'],
    ['face', box(32, 68, 104, 18, 3)],
    ['line', 'M32 30v68M136 62v36'],
  ],
  plate: [
    ['line', 'M32 22v18a8 8 0 0 0 16 0V22M40 22v76'],
    ['face', circle(88, 60, 32)],
    ['gold', circle(88, 60, 17)],
    ['mark', 'M130 22c12 8 12 32 4 42v34h-6V22Z'],
  ],
  sun: [
    ['line', 'M84 18v9M84 91v9M43 59h9M116 59h9M55 30l6 6M107 82l6 6M113 30l-6 6M61 82l-6 6'],
    ['gold', circle(84, 59, 22)],
  ],
  shop: [
    ['face', box(40, 46, 88, 52, 3)],
    [
      'mark',
      'M42 20h84l12 26a13 11 0 0 1-27 0 13 11 0 0 1-27 0 13 11 0 0 1-27 0 13 11 0 0 1-27 0Z',
    ],
    ['gold', box(92, 68, 22, 30, 2)],
    ['mark', box(52, 68, 28, 16, 2)],
  ],
  seal: [
    ['face', box(36, 20, 72, 78, 6)],
    ['line', 'M50 38h42M50 54h28'],
    ['mark', 'M96 78l-4 26 16-8 16 8-4-26Z'],
    ['gold', toothed(108, 70, 12, 21, 18)],
  ],
  book: [
    ['face', 'M84 30c-14-9-34-9-52-5v66c18-4 38-4 52 5 14-9 34-9 52-5V25c-18-4-38-4-52 5Z'],
    ['line', 'M84 32v62M46 44h24M46 58h24'],
    ['gold', 'M98 38h24v24l-12-8-12 8Z'],
  ],
  sprout: [
    ['line', 'M84 76V42'],
    ['mark', 'M84 58c-3-22-22-30-44-28 1 20 20 32 44 28ZM84 48c3-20 20-28 40-26-1 19-17 30-40 26Z'],
    ['gold', 'M58 74h52l-8 26H66Z'],
  ],
  sliders: [
    ['line', 'M34 34h100M34 59h100M34 84h100'],
    ['face', `${circle(60, 34, 10)}${circle(74, 84, 10)}`],
    ['gold', circle(108, 59, 11)],
  ],
  basket: [
    ['gold', circle(70, 46, 13)],
    ['mark', circle(98, 46, 13)],
    ['line', 'M50 56C50 6 118 6 118 56'],
    ['face', 'M32 54h104l-14 44H46Z'],
    ['line', 'M64 66l3 20M84 66v20M104 66l-3 20'],
  ],
  bag: [
    ['face', 'M44 42h80l8 56H36Z'],
    ['line', 'M64 56V38a20 20 0 0 1 40 0v18'],
    ['gold', circle(84, 76, 10)],
  ],
  pills: [
    ['face', box(32, 38, 92, 34, 17), 'rotate(-32 78 55)'],
    ['mark', 'M78 38h29a17 17 0 0 1 0 34H78Z', 'rotate(-32 78 55)'],
    ['gold', circle(114, 84, 15)],
  ],
  shirt: [
    ['face', 'M62 22L30 40l11 24 14-6v42h58V58l14 6 11-24-32-18c-8 11-36 11-44 0Z'],
    ['mark', 'M66 24h36L84 44Z'],
    ['gold', `${circle(84, 58, 4)}${circle(84, 72, 4)}${circle(84, 86, 4)}`],
  ],
  car: [
    ['face', 'M28 84V66l22-8 16-24h42l18 24 14 6v20Z'],
    ['mark', 'M71 42h13v14H61ZM91 42h12l11 14H91Z'],
    ['gold', `${circle(54, 86, 12)}${circle(114, 86, 12)}`],
  ],
  firstAid: [
    ['line', 'M68 34V24h32v10'],
    ['face', box(34, 34, 100, 64, 9)],
    ['mark', 'M77 46h14v13h13v14H91v13H77V73H64V59h13Z'],
    ['gold', `${circle(46, 46, 4)}${circle(122, 46, 4)}`],
  ],
} as const satisfies Readonly<Record<string, readonly Shape[]>>

/**
 * Taken from the keys, so a new drawing extends the type by itself, and removing one makes the
 * compiler point at its users.
 */
export type PictureName = keyof typeof DRAWN

/**
 * The same object under a wider type. In DRAWN a shape without a turn is a tuple of exactly two,
 * and reading its third item would not compile; as a Shape it may simply be undefined. It is
 * readonly for the compiler only, as nothing is frozen.
 */
export const PICTURES: Readonly<Record<PictureName, readonly Shape[]>> = DRAWN
