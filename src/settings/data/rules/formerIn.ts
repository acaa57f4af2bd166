import { englishHeading } from './englishHeading'

const FORMER = /\b(opening|beginning|inwards?|outwards?|transactions?)\b/i
const PRESENT =
  /^(?!.*\b(value|limit)\b).*\b(closing|current|present)\b.*\b(stock|stk|qty|quantity|balance|debit|credit|dr|cr)\b|^(balance|stock)$/i

/**
 * Registers tell what there was at first, what came and went, and what is left: a shop goes on with the last. Says which
 * headings are of the others.
 */
export function formerIn(headings: readonly string[]): (heading: string) => boolean {
  const isTold = headings.some((heading) => PRESENT.test(englishHeading(heading).trim()))
  return (heading) => isTold && FORMER.test(heading)
}
