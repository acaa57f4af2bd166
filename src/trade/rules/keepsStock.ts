const NO_STOCK_TRADES: readonly string[] = ['transport', 'mandi']

/** These trades carry or sell what belongs to others. */
export const keepsStock = (trade: string | null | undefined): boolean =>
  !NO_STOCK_TRADES.includes(trade ?? '')
