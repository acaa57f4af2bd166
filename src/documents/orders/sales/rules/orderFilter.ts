/*
 * Decides which orders a list shows, in what order, and how many are due. The counts and the due
 * filter share one test of what is still to deliver, so chips and rows agree.
 */
import { type DueBucket, dueBucket, dueCounts } from '#/sell/issued/rules/dueBucket'
import type { SalesOrder } from '#/documents/orders/client'
import { type OrderStep, orderStepOf, orderToDeliver } from '#/documents/orders/rules/orderSteps'

export interface OrderFilter {
  due: Extract<DueBucket, 'overdue' | 'today' | 'week'> | 'all'
  step: OrderStep | 'all'
  sort: 'newest' | 'deliverBy'
}

/** Until its bill is issued the customer owes nothing for it: off these lists, nobody would think of it again. */
export const isOpenOrder = ({ status, isDraft = false }: SalesOrder): boolean =>
  status === 'draft' || isDraft

/**
 * An order whose bill is still a draft has the status "converted", so "draft" is passed in its
 * place once `isOpenOrder` has accepted it.
 */
const isToDeliver = (order: SalesOrder): boolean =>
  isOpenOrder(order) && orderToDeliver('draft', orderStepOf(order.workStep))

export const dueCountsOf = (orders: readonly SalesOrder[], today: string) =>
  dueCounts(
    orders.filter(isToDeliver).map(({ deliveryDueDate }) => deliveryDueDate),
    today,
  )

const byDelivery = (a: SalesOrder, b: SalesOrder): number => {
  // Dates compare as text, year first; "9999" puts orders without a day last.
  const [first, second] = [a.deliveryDueDate ?? '9999', b.deliveryDueDate ?? '9999']
  return first < second ? -1 : first > second ? 1 : 0
}

/** The orders of a list as they are asked for. */
export function filterOrders(
  orders: readonly SalesOrder[],
  { due, step, sort }: OrderFilter,
  today: string,
): readonly SalesOrder[] {
  const shown = orders.filter(
    (order) =>
      (due === 'all' || (isToDeliver(order) && dueBucket(order.deliveryDueDate, today) === due)) &&
      (step === 'all' || (isOpenOrder(order) && orderStepOf(order.workStep) === step)),
  )
  // Only the untouched filter keeps the incoming order; any due or step choice sorts by delivery
  // day.
  const isAsListed = due === 'all' && step === 'all' && sort === 'newest'
  return isAsListed ? shown : [...shown].sort(byDelivery)
}
