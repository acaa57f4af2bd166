import type { BillCheck } from './BillCheck'

/** Refuses nothing yet. The place for one HUID on two pieces, or more off the making charge than staff may give. */
export const jewelProblem: BillCheck = () => null
