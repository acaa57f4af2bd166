import { fineWeightMg } from '#/desks/vehicles/oldItems/rules/fineWeight'
import { purityBps } from '#/trade/rules/jewels/purity'
import { refuse } from '../../frame/refusal'

/** The pure metal in a weight, as its mark says. */
export const fineMg = (weightInMg: number, purity: string): number =>
  fineWeightMg({ weightInMg, meltLossMg: null, purity, testPurityBps: null })

/** Without a purity that can be read, nobody could tell how much metal is out of the house. */
export function checkPurity(purity: string): void {
  if (!purityBps(purity)) {
    refuse(422, 'BAD_PURITY', 'Type the purity as its mark says, like 22K, 916 or 999.')
  }
}
