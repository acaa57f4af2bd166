import type { PriceRule } from '../rules/priceRules'

export interface FloorBooking {
  id: string
  guestName: string
  phone: string | null
  partySize: number
  reservedFor: string
  tableId: string | null
  status: string
  note: string | null
}

export interface WaitingParty {
  id: string
  guestName: string
  phone: string | null
  partySize: number
  /** What the guests were told. */
  quotedMinutes: number | null
  joinedAt: string
}

/** What the server says of the restaurant's floor. */
export interface RestaurantFloor {
  settings: {
    priceRules?: PriceRule[]
    waitAlertMinutes: number
    /** Finished for the day of `serverNow`, by the server's ids. */
    soldOutProductIds?: string[]
  }
  reservations: FloorBooking[]
  waiting: WaitingParty[]
  /** Tables whose guests have asked for the bill. */
  billRequests: { orderId: string }[]
  serverNow: string
}
