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

/** A table that two tills have billed, each without hearing of the other. */
export interface BilledTwice {
  orderId: string
  orderType: string
  tableId: string | null
  tokenNumber: number | null
  deviceTag?: string | null
  /** The numbers of its bills, and of the stay that it was charged to. */
  papers: string[]
  billIds: string[]
  /** When the second of them was made. */
  at: string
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
  /** Left out by a floor that was kept before there was one. */
  billedTwice?: BilledTwice[]
  serverNow: string
}
