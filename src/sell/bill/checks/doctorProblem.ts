import type { BillCheck } from './BillCheck'

/** Refuses nothing yet. The place for consultations and prescriptions without a doctor who may write them. */
export const doctorProblem: BillCheck = () => null
