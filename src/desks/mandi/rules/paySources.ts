import { trk } from '#/i18n/tr'

/** What the desk pays with, in the order of its chips. */
export const PAY_SOURCES = [
  ['CASH', trk('Cash')],
  ['BANK', trk('Bank transfer')],
  ['UPI', 'UPI'],
  ['CHEQUE', trk('Cheque')],
  ['CARD', trk('Card')],
  ['OTHER', trk('Other')],
] as const

export type PaySource = (typeof PAY_SOURCES)[number][0]

/** The English word, for `tr`; what an older record holds is "Other". */
export const paySourceWord = (source: string): string =>
  PAY_SOURCES.find(([known]) => known === source)?.[1] ?? 'Other'
