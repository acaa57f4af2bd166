/*
 * Puts the checks in one order and gives the words of the first that objects. They all get the
 * same facts, in which the bill comes without its problem and canSave, so no check can lean on the
 * result it helps to decide. A new check has no effect until it stands in CHECKS, and its place
 * there settles which message wins when several apply.
 */
import { addressProblem } from './addressProblem'
import { batchProblem } from './batchProblem'
import type { BillCheck, BillFacts } from './BillCheck'
import { cashProblem } from './cashProblem'
import { clockProblem } from './clockProblem'
import { creditProblem } from './creditProblem'
import { dayProblem } from './dayProblem'
import { discountProblem } from './discountProblem'
import { foodProblem } from './foodProblem'
import { gstAnswerProblem } from './gstAnswerProblem'
import { headerTextProblem } from './headerTextProblem'
import { jewelProblem } from './jewelProblem'
import { lineProblem } from './lineProblem'
import { liquorProblem } from './liquorProblem'
import { lowestPriceProblem } from './lowestPriceProblem'
import { managerProblem } from './managerLeave'
import { medicineProblem } from './medicineProblem'
import { paidProblem } from './paidProblem'
import { passedOnProblem } from './passedOnProblem'
import { pointsProblem } from './pointsProblem'
import { registrationProblem } from './registrationProblem'
import { rightProblem } from './rightProblem'
import { serialProblem } from './serialProblem'
import { stockProblem } from './stockProblem'
import { sumProblem } from './sumProblem'
import { tradeProblem } from './tradeProblem'
import { unitProblem } from './unitProblem'

/** What is asked first is what the user mends first: the lines, then what they come to, then the law. */
const CHECKS: readonly BillCheck[] = [
  rightProblem,
  clockProblem,
  dayProblem,
  lineProblem,
  unitProblem,
  sumProblem,
  gstAnswerProblem,
  serialProblem,
  discountProblem,
  lowestPriceProblem,
  managerProblem,
  pointsProblem,
  passedOnProblem,
  jewelProblem,
  headerTextProblem,
  batchProblem,
  stockProblem,
  medicineProblem,
  tradeProblem,
  liquorProblem,
  registrationProblem,
  addressProblem,
  foodProblem,
  creditProblem,
  paidProblem,
  cashProblem,
]

export function firstProblem(facts: BillFacts): string | null {
  for (const check of CHECKS) {
    const problem = check(facts)
    // Later checks don't run once one has spoken. With a discount that is too big and an address
    // that is missing, the discount is told first, and the address only after that is mended. An
    // empty text counts as no objection, like null.
    if (problem) return problem
  }
  return null
}
