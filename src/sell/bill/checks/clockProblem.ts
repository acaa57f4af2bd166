import type { BillCheck } from './BillCheck'

/** A bill takes its day, and with it the year of its number, from the phone. */
export const clockProblem: BillCheck = ({ shop }) => shop.clockStop
