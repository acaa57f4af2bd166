import { tr } from '#/i18n/tr'
import type { BillCheck } from './BillCheck'

/** Said with the first item: ten of them would be typed for nothing. */
export const rightProblem: BillCheck = ({ shop }) =>
  shop.mayBill ? null : tr('Your role does not allow this. Ask the shop owner.')
