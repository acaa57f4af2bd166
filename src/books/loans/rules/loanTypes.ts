/**
 * Names each loan type for display; LoanType is derived from the keys, so labels and types can't
 * drift.
 */
export const LOAN_TYPE_LABEL = {
  TERM: 'Term loan',
  VEHICLE: 'Vehicle loan',
  GOLD: 'Gold loan',
  BUSINESS: 'Business loan',
  OVERDRAFT: 'Overdraft',
  OTHER: 'Loan',
} as const

export type LoanType = keyof typeof LOAN_TYPE_LABEL

/** Few pay these by the month. */
export const WITHOUT_INSTALMENTS: readonly LoanType[] = ['GOLD', 'OVERDRAFT']
