import { trk } from '#/i18n/tr'

/** How the shop pays somebody, or is paid, where no card or cheque is used. */
export const PAID_BY = [
  ['CASH', trk('Cash')],
  ['UPI', 'UPI'],
  ['BANK', trk('Bank')],
] as const
export type PaidBy = (typeof PAID_BY)[number][0]

export const paidByWord = (way: string): string => PAID_BY.find(([one]) => one === way)?.[1] ?? way
