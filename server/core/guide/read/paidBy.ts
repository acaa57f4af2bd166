import type { PaidBy } from '#/assistant/rules/preparedAction'
import type { Said } from '../words/said'

const WAYS = [
  ['CASH', 'cash'],
  ['UPI', 'upi'],
  ['BANK', 'bank'],
] as const satisfies readonly (readonly [PaidBy, string])[]

/** How money was paid, where that was said: a cheque that is booked as cash is missing in the drawer. */
export function paidByIn({ has, text }: Said): PaidBy | undefined {
  // "Google pay", "phone pe"
  if (/google pay|phone ?pe|फ़?ोन ?पे|ફોન ?પે|गूगल पे|ગૂગલ પે/iu.test(text)) return 'UPI'
  const [way, ...others] = WAYS.flatMap(([paidBy, meaning]) => (has(meaning) ? paidBy : []))
  return others.length === 0 ? way : undefined
}
