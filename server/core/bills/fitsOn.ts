import type { Bill } from './bills'

/**
 * The most that may still be put on a bill, and nothing else; below zero where more was paid than it comes to by now. Its
 * customer may have paid it on account, and somebody else may have to pay it: whatever tells a debt, or moves money by
 * itself, asks `toAskOn`, or `billsAsked` for a list.
 */
export const fitsOn = ({ balanceDuePaise }: Pick<Bill, 'balanceDuePaise'>): number =>
  balanceDuePaise
