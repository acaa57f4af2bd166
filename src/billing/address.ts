import { isRecord } from '../net/isRecord'

const textOf = (value: unknown): string => (typeof value === 'string' ? value.trim() : '')

/**
 * An address on one line, or null when it says nothing. Addresses come from stored JSON: a record with
 * `line1`, `line2`, `city`, `state` and `pincode`, as far as it goes.
 */
export function formatAddress(address: unknown): string | null {
  if (!isRecord(address)) return null
  const { line1, line2, city, state, pincode } = address
  const place = [line1, line2, city, state].map(textOf).filter(Boolean).join(', ')
  return [place, textOf(pincode)].filter(Boolean).join(' ') || null
}

export function deliveryAddressIfDifferent(billing: unknown, shipping: unknown): string | null {
  const delivery = formatAddress(shipping)
  return delivery === formatAddress(billing) ? null : delivery
}
