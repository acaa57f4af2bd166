/*
 * Draws a sheet of paper whose text is only suggested by rounded bars, so nothing on it needs
 * translating. Later shapes cover earlier ones: shadow, paper, bars, then the total's block with
 * its two bars.
 */
import { G, Rect } from 'react-native-svg'
import type { SoftInk } from './softInk'

/** An invoice with its lines and total. Like its three companions it stands at its own place in one common space. */
export function InvoiceCard({ k }: { k: SoftInk }) {
  // The block runs from 496 to 710, which leaves 28 to each side of paper that spans 468 to 738.
  return (
    <G>
      {k.shadow && <Rect x={478} y={166} width={270} height={350} rx={24} fill={k.shadow} />}
      <Rect
        x={468}
        y={150}
        width={270}
        height={350}
        rx={24}
        fill={k.paper}
        stroke={k.line}
        strokeWidth={2}
      />
      <Rect x={496} y={182} width={110} height={14} rx={7} fill={k.teal} />
      <Rect x={496} y={212} width={170} height={10} rx={5} fill={k.line} />
      <Rect x={496} y={262} width={214} height={10} rx={5} fill={k.line} />
      <Rect x={496} y={290} width={180} height={10} rx={5} fill={k.line} />
      <Rect x={496} y={318} width={200} height={10} rx={5} fill={k.line} />
      <Rect x={496} y={430} width={214} height={42} rx={12} fill={k.soft} />
      <Rect x={512} y={446} width={70} height={10} rx={5} fill={k.teal} />
      <Rect x={640} y={444} width={54} height={14} rx={7} fill={k.deep} />
    </G>
  )
}
