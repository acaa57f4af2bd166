import { EXCHANGE } from '../detail/rules/oldItem'

/** No money, and known by name: what a jeweller's customer has saved, what was handed in or came back. */
const IN_KIND: Readonly<Record<string, string>> = {
  SCHEME: 'Savings scheme',
  OLD_GOLD: 'Old gold',
  OLD_ITEM: 'Old item',
  CREDIT: 'Store credit',
}

interface PaidWith {
  source: string
  reference?: string | null | undefined
  storeCreditOf?: string | null | undefined
}

/** What was handed in, as the payment that it becomes. */
export const HANDED_IN = { source: 'OTHER', reference: EXCHANGE } as const satisfies PaidWith

/** How a part of a bill was paid. */
export function paidSource(
  { source, reference, storeCreditOf }: PaidWith,
  isGold: boolean,
): string {
  if (source !== 'OTHER') return source
  if (reference?.startsWith(EXCHANGE)) return isGold ? 'OLD_GOLD' : 'OLD_ITEM'
  if (reference?.startsWith('GS/')) return 'SCHEME'
  // By the number of its note where a phone read the payment before it kept what became a credit.
  return storeCreditOf || reference?.startsWith('CN/') ? 'CREDIT' : source
}

/** Spent on its bill today, and received some other day, if at all: what a customer has saved, or had back. */
export const isCreditSpent = (payment: PaidWith): boolean =>
  ['SCHEME', 'CREDIT'].includes(paidSource(payment, false))

/** "Paid by UPI", "Old gold". */
export const paidLabel = (source: string, word = source): string =>
  IN_KIND[source] ?? `Paid by ${word}`
