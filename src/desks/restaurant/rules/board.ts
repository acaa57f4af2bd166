import { isOpen } from './statuses'

/** What the kitchen board asks of a ticket. */
export interface TicketFacts {
  kotStatus: string
  /** Of the order that it belongs to now; null when that is not on this phone. */
  orderStatus: string | null
  orderType: string | null
  createdAtMs: number
}

export const KITCHEN_MAX_AGE_MIN = 720

type FoodFilter = 'all' | 'veg' | 'nonveg'

export function passesVegFilter(mark: string | null | undefined, filter: FoodFilter): boolean {
  if (filter === 'all') return true
  return (filter === 'veg' ? ['veg', 'jain'] : ['nonveg', 'egg']).includes(mark ?? '')
}

/** Many kitchens never press "All ready": what a table has eaten and paid must not fill their board. */
const BILLED_MAX_AGE_MIN = 60

const ageMinutes = ({ createdAtMs }: TicketFacts, now: number): number =>
  (now - createdAtMs) / 60_000

/** The table has paid, perhaps before its food came. */
export const isBilledTable = (order: { status: string; orderType: string } | null): boolean =>
  order?.status === 'BILLED' && order.orderType === 'DINE_IN'

/** Who pays first gets his food all the same. */
function isWaiting(ticket: TicketFacts, now: number): boolean {
  const { kotStatus, orderStatus, orderType } = ticket
  if (kotStatus !== 'OPEN') return false
  if (orderStatus === null || isOpen(orderStatus)) return true
  if (orderStatus !== 'BILLED' || orderType === null) return false
  return orderType !== 'DINE_IN' || ageMinutes(ticket, now) <= BILLED_MAX_AGE_MIN
}

export const ticketIsOld = (ticket: TicketFacts, now: number): boolean =>
  isWaiting(ticket, now) && ageMinutes(ticket, now) > KITCHEN_MAX_AGE_MIN

export const ticketOnScreen = (ticket: TicketFacts, now: number, showOld = false): boolean =>
  isWaiting(ticket, now) && (showOld || !ticketIsOld(ticket, now))

/** All of it was cancelled. */
export const ticketStopped = (dishes: readonly { status: string }[]): boolean =>
  dishes.length > 0 && dishes.every(({ status }) => status === 'VOID')

/** Nothing on it is still to be cooked. */
export const isCookedUp = (dishes: readonly { status: string }[]): boolean =>
  dishes.every(({ status }) => status !== 'SENT')

/** Nothing is new at the first look: the board speaks for what arrives, not when it is opened. */
export const newTicketIds = (
  seen: ReadonlySet<string> | null | undefined,
  shown: readonly string[],
): string[] => (seen ? shown.filter((id) => !seen.has(id)) : [])
