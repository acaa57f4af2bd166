export interface Point {
  x: number
  y: number
}

/** From where the finger comes down to where it leaves. */
export type Stroke = readonly Point[]

/** Less than this is a slip of the finger. */
const SHORTEST = 40

const tenth = (value: number): string => {
  const rounded = Math.round(value * 10) / 10
  return String(rounded === 0 ? 0 : rounded)
}

const at = ({ x, y }: Point): string => `${tenth(x)} ${tenth(y)}`

const between = (a: Point, b: Point): Point => ({ x: (a.x + b.x) / 2, y: (a.y + b.y) / 2 })

/** A soft line through the points; a tap is a dot. */
export function strokePath(stroke: Stroke): string {
  const [first] = stroke
  const last = stroke.at(-1)
  if (!first || !last) return ''
  if (stroke.length === 1) return `M${at(first)} l0.1 0`
  const curves = stroke.slice(1, -1).map((point, i) => {
    const next = stroke[i + 2] ?? last
    return ` Q${at(point)} ${at(between(point, next))}`
  })
  return `M${at(first)}${curves.join('')} L${at(last)}`
}

export const signaturePath = (strokes: readonly Stroke[]): string =>
  strokes.map(strokePath).filter(Boolean).join(' ')

export function isSignature(strokes: readonly Stroke[]): boolean {
  let length = 0
  for (const stroke of strokes) {
    stroke.forEach(({ x, y }, i) => {
      const before = stroke[i - 1]
      if (before) length += Math.hypot(x - before.x, y - before.y)
    })
  }
  return length >= SHORTEST
}
