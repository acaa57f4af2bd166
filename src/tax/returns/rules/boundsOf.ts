import type { ReturnRange } from '../client'
import { periodBounds } from './returnPeriods'

/** Of a key that a chip offers, so it always has them. */
export const boundsOf = (period: string): ReturnRange =>
  periodBounds(period) ?? { from: '', to: '' }
