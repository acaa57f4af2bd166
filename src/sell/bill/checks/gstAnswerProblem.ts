import { owedQuestion } from '#/billing/gstQuestions'
import { trf } from '#/i18n/tr'
import type { BillCheck } from './BillCheck'

/** A new item waits on the phone for this answer, and its bill would wait for its number with it. */
export const gstAnswerProblem: BillCheck = ({ draft, shop }) => {
  const row = draft.rows.find(
    ({ product }) => product?.serverId === null && owedQuestion(shop.questions, product) !== null,
  )
  return row?.product
    ? trf('Answer the GST question for "{0}" to save this bill.', row.product.name)
    : null
}
