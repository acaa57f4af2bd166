import { owedQuestion } from '#/billing/gstQuestions'
import { trf } from '#/i18n/tr'
import type { BillCheck } from './BillCheck'

/** What a new item is taxed hangs on this answer; nobody has looked at its rate yet. */
export const gstAnswerProblem: BillCheck = ({ draft, shop }) => {
  const row = draft.rows.find(
    ({ product }) => product?.serverId === null && owedQuestion(shop.questions, product) !== null,
  )
  return row?.product
    ? trf('Answer the GST question for "{0}" to save this bill.', row.product.name)
    : null
}
