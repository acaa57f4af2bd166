import type { MarkStatus } from '../rules/days'

/** One household of a day's round. */
export interface SheetRow {
  subscriptionId: string
  customerName: string | null
  customerPhone: string | null
  productName: string | null
  usualQuantity: string
  unit: string | null
  route: string | null
  note: string | null
  tracksCans: boolean
  /** The cans that are with the customer now. */
  cansOut: number | null
  /** Only false means that nothing was planned. */
  planned?: boolean
  /** Its bill is issued: the day cannot be marked any more. */
  monthBilled: boolean
  mark: { status: MarkStatus; quantity: string } | null
}

export interface DeliverySheet {
  items: readonly SheetRow[]
  routes: string[]
  tomorrow: { day: string; items: readonly SheetRow[] }
}

/** A mark as it is sent. */
export interface SentMark {
  subscriptionId: string
  day: string
  status: MarkStatus
  quantity?: string
  cansReturned?: number
  backdateReason?: string
  /** Made with the whole round: what was marked at the door itself stands. */
  fillsIn?: boolean
  /** By the server's clock: of two marks of a day the later one stands, whichever arrives first. */
  madeAt: string
}

interface Marked {
  subscriptionId: string
  day: string
}

export interface MarksAnswer {
  applied: Marked[]
  rejected: (Marked & { reason: string })[]
}

export interface RoundMember {
  userId: string
  name: string | null
  phone: string | null
  role: string
}

export interface RoundAssignments {
  items: { route: string; userId: string | null }[]
  members: RoundMember[]
}

export interface DeliveryCans {
  totalCansOut: number
  items: {
    subscriptionId: string
    customerName: string | null
    route: string | null
    cansOut: number
  }[]
}
