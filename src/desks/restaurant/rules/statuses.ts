export const ORDER_TYPES = ['DINE_IN', 'TAKEAWAY', 'DELIVERY'] as const
export type OrderType = (typeof ORDER_TYPES)[number]

export const ORDER_STATUSES = ['OPEN', 'BILL_PRINTED', 'BILLED', 'CANCELLED'] as const
export type OrderStatus = (typeof ORDER_STATUSES)[number]

export const ITEM_STATUSES = ['PENDING', 'NEW', 'SENT', 'READY', 'VOID'] as const
export type ItemStatus = (typeof ITEM_STATUSES)[number]

/** An order that still takes dishes and can be settled. */
export const OPEN_STATUSES = ['OPEN', 'BILL_PRINTED'] as const satisfies OrderStatus[]

export const isOpen = (status: string): boolean => OPEN_STATUSES.some((open) => open === status)

/** What a guest has ordered from the table's code is billed once the staff has accepted it. */
export const isBillable = (status: string): boolean => ['NEW', 'SENT', 'READY'].includes(status)

const RANKS: Readonly<Record<string, number>> = { PENDING: 0, NEW: 1, SENT: 2, READY: 3, VOID: 9 }

/** Of two copies of a dish the one that has come further is right: nothing is cooked twice. */
export function mergeItemStatus<Status extends string>(local: Status, incoming: Status): Status {
  const [before, after] = [RANKS[local], RANKS[incoming]]
  return before !== undefined && after !== undefined && after > before ? incoming : local
}

/** A table that was billed or given up never opens again. */
export const mergeOrderStatus = <Status extends string>(local: Status, incoming: Status): Status =>
  local === 'BILLED' || local === 'CANCELLED' ? local : incoming
