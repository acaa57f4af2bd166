/*
 * Checks that lines of serial-tracked items name as many pieces as they hold, then that no piece
 * is named twice.
 */
import { trf } from '#/i18n/tr'
import type { BillRow } from '../draft/BillDraft'
import { serialsNeeded } from '../draft/billRow'
import { piecesUnnamed } from '../rules/piecesUnnamed'
import type { BillCheck } from './BillCheck'

/** One number that stands for two pieces; other items may have the same numbers. */
function doubled(rows: readonly BillRow[]): string | undefined {
  const seen = new Set<string>()
  for (const { product, serials } of rows) {
    for (const serial of serials) {
      // Item and number together make the key, so the same item on two lines is caught as well.
      const piece = JSON.stringify([product?.id, serial])
      if (seen.has(piece)) return serial
      seen.add(piece)
    }
  }
  return undefined
}

export const serialProblem: BillCheck = ({ draft }) => {
  const numbered = draft.rows.filter(({ product }) => product?.tracksSerials)
  // A quantity that comes to no whole pieces needs null, which equals no length, so it is refused
  // here too.
  const row = numbered.find((one) => serialsNeeded(one) !== one.serials.length)
  if (row?.product) return piecesUnnamed(row.product.name)
  const serial = doubled(numbered)
  return serial === undefined
    ? null
    : trf('Serial number {0} is on this bill twice. Choose another for one of them.', serial)
}
