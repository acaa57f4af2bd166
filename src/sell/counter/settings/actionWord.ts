/*
 * Gives the words for an action that a counter role may be allowed. The table holds untranslated
 * keys and the lookup translates at each call, not once at loading.
 */
import { tr, trk } from '#/i18n/tr'
import type { PosAction } from '#/sell/till/rules/roleCan'

/**
 * The satisfies check ties the table to PosAction: an action without words, or words for an
 * unknown action, fails to compile.
 */
const WORDS = {
  sell: trk('Sell'),
  takePayment: trk('Take payment'),
  holdBill: trk('Hold a bill'),
  discountOverCap: trk('Discount above the limit'),
  priceChange: trk('Change a price'),
  void: trk('Cancel a sale'),
  refund: trk('Refund'),
  openDrawer: trk('Open the cash drawer'),
  deleteLine: trk('Delete a line'),
  closeShift: trk('Close the shift'),
  priceCheck: trk('Price check'),
  addCustomer: trk('Add a customer'),
  labelList: trk('Label list'),
  stockCount: trk('Stock count'),
  addItem: trk('Add an item'),
  sendToCounter: trk('Send to counter'),
  editItemPrice: trk('Change an item’s price'),
  approveCount: trk('Approve a stock count'),
  seeCost: trk('See cost prices'),
  seeReports: trk('See reports'),
  billHistory: trk('Bill history'),
} as const satisfies Record<PosAction, string>

export const actionWord = (action: PosAction): string => tr(WORDS[action])
