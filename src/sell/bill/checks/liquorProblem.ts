import type { BillCheck } from './BillCheck'

/** Refuses nothing yet. The place for liquor outside of what the shop's licence allows. */
export const liquorProblem: BillCheck = () => null
