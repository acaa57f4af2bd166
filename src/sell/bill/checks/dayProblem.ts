import { tr } from '#/i18n/tr'
import type { BillCheck } from './BillCheck'

/** Put aside with an earlier day, a bill may be brought back by somebody who could not have chosen that. */
export const dayProblem: BillCheck = ({ draft, shop }) =>
  draft.billDay === '' || shop.mayDateBack
    ? null
    : tr(
        'This bill has an earlier date. Only someone who may refund can save it: ask the shop owner.',
      )
