/*
 * Decides whether a line can be left as it is, by running through the checks from the price to the
 * item's own data and stopping at the first that fails. It changes nothing and reads only the
 * line, its view and the shop's settings.
 */
import { owedQuestion } from '#/billing/gstQuestions'
import { marginProblem } from '#/billing/marginScheme'
import { qtyToMillis } from '#/billing/units'
import { serialsNeeded } from '../draft/billRow'
import { percentOff, rupeesOff } from '../estimate/billLine'
import { isOffAmount } from './ByAmount'
import type { LineProps } from './LineProps'
import { missingTexts } from './rateText'

/** Nothing of the line is left to be typed or answered: all that its open card would ask for is there. */
export function isFinished(line: LineProps, hasGst: boolean): boolean {
  const { row, view, setting, clash } = line
  const { product, qty, free, serials, tradeFields } = row
  const isPriced = qtyToMillis(qty) !== null && view.pricePaise !== null && view.amounts !== null
  // Null from either means a discount that cannot be used; no discount at all has to come as a
  // number.
  if (!isPriced || percentOff(row) === null || rupeesOff(row) === null) return false
  // Free pieces are optional, so an empty box passes, but text that is no quantity does not.
  if (free !== '' && qtyToMillis(free) === null) return false
  if (missingTexts(line, hasGst).length > 0 || marginProblem(tradeFields) !== null) return false
  if (isOffAmount(line)) return false
  // Compared with false because a line that is no ornament has no jewel estimate, and that must
  // not hold it back.
  if (clash || view.jewel?.ok === false || view.batch?.expired || view.batchFault === 'SHORT') {
    return false
  }
  // What follows concerns catalogue items; a line without a product is done here.
  if (!product) return true
  const hasCode = !hasGst || product.isLiquor || Boolean(product.hsnCode)
  // The count must match exactly: where 2 serials are needed, both 1 and 3 leave the line
  // unfinished.
  const hasPieces = !product.tracksSerials || serialsNeeded(row) === serials.length
  return hasCode && hasPieces && owedQuestion(setting.questions, product) === null
}
