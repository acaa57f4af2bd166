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

/** Who takes his food along pays first: it is cooked all the same. */
const isToCook = ({ orderStatus, orderType }: TicketFacts): boolean =>
  orderStatus === null ||
  isOpen(orderStatus) ||
  (orderStatus === 'BILLED' && orderType !== null && orderType !== 'DINE_IN')

const isWaiting = (ticket: TicketFacts): boolean => ticket.kotStatus === 'OPEN' && isToCook(ticket)

export const ticketIsOld = (ticket: TicketFacts, now: number): boolean =>
  isWaiting(ticket) && now - ticket.createdAtMs > KITCHEN_MAX_AGE_MIN * 60_000

export const ticketOnScreen = (ticket: TicketFacts, now: number, showOld = false): boolean =>
  isWaiting(ticket) && (showOld || !ticketIsOld(ticket, now))

/** All of it was cancelled. */
export const ticketStopped = (dishes: readonly { status: string }[]): boolean =>
  dishes.length > 0 && dishes.every(({ status }) => status === 'VOID')

/** Nothing is new at the first look: the board speaks for what arrives, not when it is opened. */
export const newTicketIds = (
  seen: ReadonlySet<string> | null | undefined,
  shown: readonly string[],
): string[] => (seen ? shown.filter((id) => !seen.has(id)) : [])
