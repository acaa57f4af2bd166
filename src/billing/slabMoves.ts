import { trk, type trf } from '../i18n/tr'
import type { LineInput } from './computeLine'

/** A line that a discount on the whole bill brought under another GST rate. */
export interface SlabMove {
  index: number
  fromBps: number
  toBps: number
}

export function slabMovesOf(before: readonly LineInput[], after: readonly LineInput[]): SlabMove[] {
  const moves: SlabMove[] = []
  for (const [index, { gstRateBps: toBps }] of after.entries()) {
    const fromBps = before[index]?.gstRateBps
    if (fromBps !== undefined && fromBps !== toBps) moves.push({ index, fromBps, toBps })
  }
  return moves
}

/** Tells a screen whether the moves are still the ones it has shown. */
export const slabMoveKey = (moves: readonly SlabMove[]): string =>
  moves.map(({ index, fromBps, toBps }) => `${index}:${fromBps}>${toBps}`).join(',')

const SENTENCE = trk(
  'The discount on the whole bill moves {0} from {1} GST to {2} GST (the Rs 2,500 price line, CGST Act s.15(3)(a)). The rate is worked on the value after the discount.',
)

export const slabMoveSentences = (
  moves: readonly SlabMove[],
  nameOf: (index: number) => string | null | undefined,
  fill: typeof trf,
): string[] =>
  moves.map(({ index, fromBps, toBps }) =>
    fill(SENTENCE, nameOf(index) || '-', `${fromBps / 100}%`, `${toBps / 100}%`),
  )
