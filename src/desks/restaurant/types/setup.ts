/** "09:30", as it was typed. */
type Time = string

export interface AreaBody {
  name: string
  sortOrder: number
}

export interface TableBody {
  name: string
  seats: number
  /** Null for no area. */
  areaId: string | null
}

export interface StationBody {
  name: string
  categoryIds: string[]
  isDefault: boolean
}

export interface PriceRuleBody {
  /** Left out for a new one. */
  id?: string
  name: string
  areaId: string | null
  from: Time | null
  to: Time | null
  adjustBps: number
}

/** Only the settings that are being changed. */
export type FloorSettingsBody = { waitAlertMinutes: number } | { priceRules: PriceRuleBody[] }

export interface ReservationBody {
  guestName: string
  phone: string | null
  partySize: number
  /** By the shop's clock: "2026-12-24T20:00:00+05:30". */
  reservedFor: string
  tableId: string | null
  note: string | null
}

export interface WaitingBody {
  guestName: string
  phone: string | null
  partySize: number
  quotedMinutes: number | null
}

/** Where a party sits, and the order that was opened for it. */
export interface SeatBody {
  tableId: string
  orderId: string
}
