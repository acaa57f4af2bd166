interface Guests {
  orderType: string
  guests: number | null
  customerName: string | null
  customerPhone: string | null
  deliveryAddress: string | null
}

/** Of two orders that become one: how many eat, whom the bill is for, and where the parcel goes. */
export function guestsOfBoth(from: Guests, to: Guests) {
  // A bill finds its customer by the phone: a name alone makes none.
  const isKnown = Boolean(to.customerPhone) || (to.customerName !== null && !from.customerPhone)
  const { customerName, customerPhone } = isKnown ? to : from
  const isEatenHere = to.orderType === 'DINE_IN'
  return {
    guests: (from.guests ?? 0) + (to.guests ?? 0) || null,
    customer_name: customerName,
    customer_phone: customerPhone,
    delivery_address: to.deliveryAddress ?? (isEatenHere ? null : from.deliveryAddress),
  }
}
