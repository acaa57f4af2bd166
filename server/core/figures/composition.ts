import { timesOver } from '#/billing/rounding'
import { profileFor } from '#/trade/rules/profileFor'
import type { Business } from '../business/business'

/** What a trade usually pays, unless its owner and their CA have said otherwise. */
export const usualCompositionBps = ({ industryType, tradeSections }: Business): number =>
  profileFor(industryType, tradeSections).compositionRateBps

export const compositionBps = (business: Business): number =>
  business.compositionRateBps ?? usualCompositionBps(business)

/** Half of it goes to the state. A period in which more came back than was sold owes nothing. */
export const compositionHalfPaise = (business: Business, netSalesPaise: number): number =>
  timesOver(Math.max(0, netSalesPaise), compositionBps(business), 20_000)
