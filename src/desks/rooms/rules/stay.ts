export type StayStatus = 'BOOKED' | 'CHECKED_IN' | 'CHECKED_OUT' | 'NO_SHOW' | 'CANCELLED'

/** A stay as lists show it. */
export interface RoomStayRow {
  id: string
  number: string
  status: StayStatus
  roomNumber: string | null
  customerName: string
}

/** A meal that a guest put on the room: `restaurantOrders` of the stay, and lines of its bill. */
export interface StayOrder {
  id: string
  openedAt: string
  /** Before GST. */
  menuValuePaise: number
  items: readonly { productId: string; name: string; quantity: string; unitPricePaise: number }[]
}
