export type AutoTab = 'fitment' | 'partNumbers' | 'commission' | 'claims' | 'exchange'

/** The desk's tab behind each of its rows in the menu. */
export const AUTO_ROW_TAB = {
  autoFitment: 'fitment',
  autoPartNumbers: 'partNumbers',
  autoCommission: 'commission',
  autoClaims: 'claims',
  autoExchange: 'exchange',
} as const satisfies Readonly<Record<string, AutoTab>>
