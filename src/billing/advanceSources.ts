import { trk } from '#/i18n/tr'

/** How an advance may be paid, and given back. */
export const ADVANCE_SOURCES = [
  ['CASH', trk('Cash')],
  ['UPI', 'UPI'],
  ['CARD', trk('Card')],
  ['BANK', trk('Bank')],
  ['CHEQUE', trk('Cheque')],
] as const
export type AdvanceSource = (typeof ADVANCE_SOURCES)[number][0]
