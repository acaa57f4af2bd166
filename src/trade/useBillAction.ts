import { actionOffered, type BillAction } from './rules/billActions'
import { useSections } from './useSections'
import { useTemplate } from './useTemplate'
import { useTrade } from './useTrade'

/** Whether this shop offers an action around its bills. */
export const useBillAction = (action: BillAction): boolean =>
  actionOffered(useTemplate(), useTrade(), useSections() ?? null, action)
