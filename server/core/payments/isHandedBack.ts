import type { Refund } from './payments'

/** What the shop has earned, or holds on as store credit, was received all the same. */
export const isHandedBack = ({ isKept, isEarned }: Pick<Refund, 'isKept' | 'isEarned'>): boolean =>
  !isKept && !isEarned
