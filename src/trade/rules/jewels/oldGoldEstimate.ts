import { type OldGoldValue, oldGoldValue } from '#/billing/jewelleryPrice'
import { boardRowOf, type RateBoard } from './jewelLine'

type Fields = Readonly<Record<string, unknown>> | null | undefined

/** What the shop pays for old gold: by the buying rates, where the board has them. */
export function oldGoldEstimate(
  header: Fields,
  board: RateBoard | null | undefined,
): OldGoldValue | null {
  const { oldWt, oldMetal, oldPurity, oldDeduct } = header ?? {}
  if (!board || oldWt === undefined || oldWt === null || oldWt === '') return null
  const text = (value: unknown, otherwise: string) =>
    typeof value === 'string' && value !== '' ? value : otherwise
  const [metal, purity] = [text(oldMetal, 'GOLD'), text(oldPurity, '')]
  const row =
    boardRowOf({ ...board, items: board.buyingItems }, metal, purity) ??
    boardRowOf(board, metal, purity)
  return row && oldGoldValue(oldWt, row.ratePerGramPaise, oldDeduct)
}
