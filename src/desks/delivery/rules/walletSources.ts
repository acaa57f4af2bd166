/** How money comes into a household's wallet. */
export const WALLET_SOURCES = ['CASH', 'UPI', 'CARD', 'BANK', 'CHEQUE'] as const
