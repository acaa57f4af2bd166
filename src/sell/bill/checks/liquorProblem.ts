import { tr } from '#/i18n/tr'
import { liquorStop } from '../rules/liquorBand'
import type { BillCheck } from './BillCheck'

/** Liquor is for shops that have said that they run a bar. */
export const liquorProblem: BillCheck = ({ draft, shop }) => {
  const lines = draft.rows.map(({ product }) => ({ isLiquor: product?.isLiquor ?? false }))
  const problem = liquorStop(shop.seller?.barMode ?? false, lines)
  return problem && tr(problem)
}
