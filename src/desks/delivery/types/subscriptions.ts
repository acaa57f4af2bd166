import type { DeliveryStatus, MarkStatus, StoredStatus } from '../rules/days'

/** A new delivery customer, as it is sent. The weekdays go from 1 for Monday to 7 for Sunday. */
export interface DeliverySubscription {
  contactId: string
  productId: string
  /** What is usual: "1.5". */
  quantity: string
  /** Left out where it is delivered on one date a month. */
  days?: number[]
  monthDay: number | null
  route: string | null
  routeOrder: number
  note: string | null
  tracksCans: boolean
  openingCans?: number
  /** Left out for today. */
  startOn?: string
}

export interface SubscriptionRow {
  id: string
  customerName: string | null
  productName: string | null
  usualQuantity: string
  unit: string | null
  days: number[]
  monthDay: number | null
  route: string | null
  routeOrder: number
  /** As it is today: a holiday ends by itself. */
  status: DeliveryStatus
}

export interface SubscriptionRecord extends SubscriptionRow {
  updatedAt: string
  startOn: string
  tracksCans: boolean
  storedStatus: StoredStatus
  pausedFrom: string | null
  pausedUntil: string | null
  stoppedOn: string | null
  /** Whether the household gets other things, too. Older servers do not say. */
  hasOthers?: boolean
  /** The cans that a household still has which has stopped. */
  cansLeft: number | null
}

export interface SubscriptionList {
  items: SubscriptionRow[]
  counts: Record<DeliveryStatus, number>
  pagination: { total: number; totalPages: number }
}

export interface CalendarDay {
  day: string
  weekday: number
  planned: boolean
  mark: { status: MarkStatus; quantity: string } | null
}

export interface DeliveryMonthSummary {
  deliveredQuantity: string
  deliveredDays: number
  skippedDays: number
  monthBilled: boolean
  calendar: CalendarDay[]
}
