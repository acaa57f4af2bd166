/** A postal address as a party keeps it. */
export interface Address {
  line1?: string | null
  line2?: string | null
  city?: string | null
  state?: string | null
  pincode?: string | null
}

/** Addresses come from stored JSON, where a field may hold anything. */
const textOf = (value: unknown): string => (typeof value === 'string' ? value.trim() : '')

/** The address on one line, or null when it says nothing. */
export function formatAddress(address: Address | null | undefined): string | null {
  if (!address) return null
  const { line1, line2, city, state, pincode } = address
  const place = [line1, line2, city, state].map(textOf).filter(Boolean).join(', ')
  return [place, textOf(pincode)].filter(Boolean).join(' ') || null
}

export function deliveryAddressIfDifferent(
  billing: Address | null | undefined,
  shipping: Address | null | undefined,
): string | null {
  const delivery = formatAddress(shipping)
  return delivery === formatAddress(billing) ? null : delivery
}
