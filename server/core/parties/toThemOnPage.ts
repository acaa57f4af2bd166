import { formatPaise } from '#/billing/units'
import type { Reader } from './reader'

/** Who sells to the shop, too, is asked for what is on the bills, and told the rest. */
export function toThemOnPage(toThemPaise: number, { trf }: Reader): string {
  if (toThemPaise > 0) return trf('We owe you: {0}.', formatPaise(toThemPaise))
  return toThemPaise < 0 ? trf('We have paid you {0} ahead.', formatPaise(-toThemPaise)) : ''
}
