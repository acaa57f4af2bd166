/*
 * Works out which optional parts of a bill are shown, from what the bill holds, the switches of
 * the trade and the settings of the business. What is held wins over a switch that is off.
 */
import type { BillingPrefs } from '#/settings/business/rules/billingPrefs'
import type { TradeView } from '#/trade/rules/tradeView'

/** What a bill carries already: no switch of the shop may hide it. */
export interface BillHolds {
  transport: boolean
  shipTo: boolean
  exportInfo: boolean
  reverseCharge: boolean
  tcs: boolean
  priceList: boolean
  hsnMissing: boolean
}

export const NOTHING_HELD: BillHolds = {
  transport: false,
  shipTo: false,
  exportInfo: false,
  reverseCharge: false,
  tcs: false,
  priceList: false,
  hsnMissing: false,
}

/** The optional parts of a bill that its screen shows. */
export interface BillSections extends Omit<BillHolds, 'hsnMissing'> {
  freeQty: boolean
  hsnColumn: boolean
  lineDiscount: boolean
}

/**
 * Missing prefs hide nothing, since only an explicit false counts. With bill.shipTo on and
 * partyShippingAddressEnabled false, shipTo is hidden, unless the bill already holds such an
 * address.
 */
export const billLeaks = (
  { prefOn }: Pick<TradeView, 'prefOn'>,
  holds: BillHolds = NOTHING_HELD,
  prefs?: Pick<BillingPrefs, 'itemDiscountEnabled' | 'partyShippingAddressEnabled'>,
): BillSections => ({
  transport: holds.transport || prefOn('bill.transport'),
  shipTo: holds.shipTo || (prefOn('bill.shipTo') && prefs?.partyShippingAddressEnabled !== false),
  exportInfo: holds.exportInfo || prefOn('bill.export'),
  reverseCharge: holds.reverseCharge || prefOn('bill.rcm'),
  tcs: holds.tcs || prefOn('bill.tcs'),
  priceList: holds.priceList || prefOn('bill.priceList'),
  freeQty: prefOn('bill.freeQty'),
  hsnColumn: holds.hsnMissing || prefOn('bill.lineHsn'),
  lineDiscount: prefs?.itemDiscountEnabled !== false,
})
