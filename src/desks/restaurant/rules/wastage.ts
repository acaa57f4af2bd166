export const WASTAGE_KINDS = ['COOKED_DISH', 'SPOILED', 'SPILLED', 'EXPIRED', 'OTHER'] as const
export type WastageKind = (typeof WASTAGE_KINDS)[number]

/** Who takes credit on purchases has to give back the credit on what was thrown away. */
export const wastageNeedsItcReview = (takesCredit: boolean): boolean => takesCredit
