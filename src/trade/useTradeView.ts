/** What a shop's trade keeps and makes. */
export interface TradeView {
  profile: {
    /** The kinds of documents. */
    docs: readonly string[]
  }
}

const EVERY_TRADE: TradeView = {
  profile: { docs: ['invoice', 'quotation', 'estimate', 'proforma'] },
}

/** The same for every trade, until the trades have profiles. */
export const useTradeView = (): TradeView => EVERY_TRADE
