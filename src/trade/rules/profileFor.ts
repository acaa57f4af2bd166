/** What a shop of one trade sells by, makes and sets. */
export interface TradeProfile {
  /** Units offered on every item, the most used first. */
  units: readonly string[]
  /** The kinds of documents. */
  docs: readonly string[]
}

const DOCS = ['invoice', 'quotation', 'estimate', 'proforma']

const OTHER: TradeProfile = {
  units: ['PCS', 'NOS', 'KGS', 'LTR', 'BOX', 'SET', 'MTR', 'PKT'],
  docs: DOCS,
}

const PROFILES: Readonly<Record<string, TradeProfile>> = {
  restaurant: { units: ['PLT', 'PCS', 'NOS', 'LTR', 'MLT', 'GMS'], docs: DOCS },
  garments: { units: ['PCS', 'MTR', 'PAIR', 'SET', 'DOZ', 'BOX'], docs: DOCS },
}

/** A trade without a profile of its own is served like a general shop. */
export const profileFor = (trade: string | null): TradeProfile => PROFILES[trade ?? ''] ?? OTHER
