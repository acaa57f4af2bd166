import type { MandiSettings } from '../types/settings'

/** Whether every rate still stands at zero, as in a new shop. */
export const chargesNothing = ({ commissionRules, ...rates }: MandiSettings): boolean =>
  commissionRules.length === 0 &&
  Object.values(rates).every((rate) => typeof rate !== 'number' || rate === 0)
