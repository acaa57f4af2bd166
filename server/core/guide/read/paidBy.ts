import type { PaidBy } from '#/assistant/rules/preparedAction'
import type { Said } from '../words/said'

const WAYS = [
  ['CASH', 'cash'],
  ['UPI', 'upi'],
  ['BANK', 'bank'],
] as const satisfies readonly (readonly [PaidBy, string])[]

/** How money was paid, where that was said: a cheque that is booked as cash is missing in the drawer. */
export function paidByIn({ has, text }: Said): PaidBy | undefined {
  if (/phone pe|फ़?ोन पे|ફોન પે/iu.test(text)) return 'UPI'
  const [way, ...others] = WAYS.flatMap(([paidBy, meaning]) => (has(meaning) ? paidBy : []))
  return others.length === 0 ? way : undefined
}
