import type { DocKind } from '#/trade/rules/tradeProfile'
import { useTrade } from '#/trade/useTrade'

/**
 * The `doc` for a `LinesEditor` whose lines have boxes at a jeweller's alone: no other shop sells by what is written
 * in them.
 */
export const useOrnamentBoxes = (doc: DocKind): DocKind | undefined =>
  useTrade() === 'jewellery' ? doc : undefined
