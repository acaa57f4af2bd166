/*
 * Builds a BillShop with a fixed clock and quiet defaults, so that a test names only the fields it
 * is about. The changes are spread last and replace whole fields: a seller given there drops the
 * one made from SELLER, while trade view and template still follow the first argument.
 */
import { NO_SELLER } from '#/billing/sellerProfile'
import { BILLING_DEFAULTS } from '#/settings/business/rules/billingPrefs'
import { templateFor } from '#/trade/rules/templateFor'
import { tradeView } from '#/trade/rules/tradeView'
import type { BillShop } from './BillShop'

/**
 * NO_SELLER comes first, so the fields below win over its own. testBillShop overwrites
 * industryType with its trade.
 */
export const SELLER = {
  ...NO_SELLER,
  tradeName: 'Mehta Kirana Store',
  stateCode: '24',
  registrationType: 'regular',
  industryType: 'kirana',
  fssaiNumber: '10719004000123',
}

/** A shop for tests, in which everything has been read. */
export const testBillShop = (trade = 'kirana', changes: Partial<BillShop> = {}): BillShop => ({
  now: Date.parse('2026-12-22T06:00:00Z'),
  mayBill: true,
  mayDateBack: true,
  clockStop: null,
  online: true,
  seller: { ...SELLER, industryType: trade },
  roundOff: true,
  prefs: BILLING_DEFAULTS,
  trade: tradeView(trade, null, {}),
  template: templateFor(trade),
  seesCost: true,
  isOwner: true,
  mostOffBps: null,
  mayReprice: true,
  services: [],
  questions: [],
  units: [],
  offers: null,
  rateBoard: null,
  heldRates: [],
  isHeldUnchecked: false,
  batches: new Map(),
  stock: null,
  debts: null,
  coupon: null,
  listPrices: null,
  points: null,
  godown: { godowns: [], choice: undefined, setChoice: () => {}, godownId: undefined },
  ...changes,
})
