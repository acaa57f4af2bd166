import type { BillCheck } from './BillCheck'

/** Refuses nothing yet. The place for a plan of instalments that does not come to the bill. */
export const instalmentProblem: BillCheck = () => null
