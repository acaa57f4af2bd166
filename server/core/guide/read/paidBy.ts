import type { PaidBy } from '#/assistant/rules/preparedAction'
import type { Said } from '../words/said'

const WAYS = ['cash', 'upi', 'bank'] as const

/** How money was paid, where that was said: a cheque that is booked as cash is missing in the drawer. */
export function paidByIn({ has, text }: Said): PaidBy | undefined {
  if (/phone pe|फ़?ोन पे|ફોન પે/iu.test(text)) return 'UPI'
  const [way, ...others] = WAYS.filter((one) => has(one))
  return way && others.length === 0 ? (way.toUpperCase() as Uppercase<typeof way>) : undefined
}
