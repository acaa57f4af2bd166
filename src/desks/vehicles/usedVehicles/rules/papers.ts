/**
 * Lists the NOC stages and kinds of seller ID, and derives their types from those lists.
 */
export const NOC_STAGES = ['NOT_NEEDED', 'PENDING', 'DONE'] as const
export type NocStage = (typeof NOC_STAGES)[number]

/** What a seller is known by. */
export const SELLER_IDS = ['AADHAAR', 'PAN', 'DL', 'VOTER', 'PASSPORT'] as const
export type SellerId = (typeof SELLER_IDS)[number]

export type OpenPaper = 'RC' | 'TRANSFER' | 'NOC'
