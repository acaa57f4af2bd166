import { kotName, type Ticket } from './numberNames'

interface BilledOrder {
  id: string
  orderType: string
  guests: number | null
  discountBps: number
  discountPaise: number
  discountReason?: string | null | undefined
  deliveryPerson?: string | null | undefined
}

const LONGEST_TABLE = 20

/** What a bill tells of the order that it was made from, as trade fields. */
export const billHeader = (
  { id, orderType, guests, ...order }: BilledOrder,
  tableName: string | null | undefined,
  tickets: readonly Ticket[],
): Record<string, unknown> => ({
  tableOrderId: id,
  orderType,
  ...(tableName && { tableName: tableName.slice(0, LONGEST_TABLE) }),
  ...(guests && { covers: guests }),
  ...(order.discountReason &&
    order.discountBps + order.discountPaise > 0 && { discountReason: order.discountReason }),
  ...(order.deliveryPerson && { deliveryPerson: order.deliveryPerson }),
  ...(tickets.length > 0 && {
    kotNumbers: [...new Set([...tickets].sort((a, b) => a.kotNumber - b.kotNumber).map(kotName))],
  }),
})

/** Where the meal is brought, as bills keep such an address; null for one that is eaten or fetched here. */
export const broughtTo = ({
  deliveryAddress,
}: {
  deliveryAddress: string | null
}): { line1: string } | null => (deliveryAddress?.trim() ? { line1: deliveryAddress.trim() } : null)
