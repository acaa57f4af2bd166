/** 20 per cent. */
export const COMMISSION_MAX_BPS = 2000
/** 10 per cent. */
export const MARKET_FEE_MAX_BPS = 1000
/** ₹1,000 a bag, or a quintal. */
export const PER_BAG_MAX_PAISE = 100_000

export const MARKET_FEE_PAYERS = ['BUYER', 'FARMER'] as const
