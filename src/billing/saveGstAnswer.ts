import type { Product } from '../store/records/Product'
import { updateProduct } from '../store/writes/items'
import { markNeedsGstAnswer } from './gstAnswers'
import { optionRate } from './legalRate'
import type { GstAnswerOption } from './rateBook'

/** The item takes the answer's rate, and goes to the server with the next sync. */
export async function saveGstAnswer(item: Product, answer: GstAnswerOption): Promise<void> {
  await updateProduct(item, { gstVariant: answer.variant, gstRateBps: optionRate(answer) })
  await markNeedsGstAnswer(item.id, false)
}
