/*
 * Turns an order's step and status into the label and tone of its tag. Bakers and opticians get
 * their own words for some steps, while the tones are the same for every trade.
 */
import { tr, trc } from '#/i18n/tr'
import type { DocTag } from '#/ui/doc/Tag'
import type { SalesOrder } from '#/documents/orders/client'
import { type OrderStep, orderStepOf } from '#/documents/orders/rules/orderSteps'

/** Whose words the steps have: a trade, or "optical" for an optician. */
export type WordTrade = string | null

const ORDER_STEP_TONES = {
  NEW: 'wait',
  CONFIRMED: 'wait',
  IN_PROGRESS: 'wait',
  READY: 'done',
  DELIVERED: 'off',
} as const satisfies Record<OrderStep, DocTag['tone']>

export function orderStepLabel(step: OrderStep, trade: WordTrade): string {
  // Built on each call so that the labels follow the current language.
  const ORDER_STEP_LABELS: Record<OrderStep, string> = {
    NEW: tr('New'),
    CONFIRMED: tr('Confirmed'),
    IN_PROGRESS: trade === 'kirana' ? tr('Baking') : tr('In progress'),
    READY: tr('Ready'),
    DELIVERED: tr('Delivered'),
  }
  const OPTICAL_STEP_LABELS: Partial<Record<OrderStep, string>> = {
    CONFIRMED: tr('Sent to lab'),
    IN_PROGRESS: tr('Received from lab'),
  }
  // An optician reads "Sent to lab" for CONFIRMED, but NEW has no word of its own there and falls
  // back to "New".
  return (trade === 'optical' && OPTICAL_STEP_LABELS[step]) || ORDER_STEP_LABELS[step]
}

/** An open order is known by its step, any other by what has become of it. */
export function statusOf(
  order: Pick<SalesOrder, 'status' | 'isDraft' | 'workStep'>,
  trade: WordTrade,
): DocTag {
  // Tested first: an order with a draft bill has the status "converted" and would otherwise read
  // as billed.
  if (order.isDraft) return { label: tr('Draft'), tone: 'wait' }
  const ORDER_STATUS_TAGS: Partial<Record<string, DocTag>> = {
    converting: { label: tr('Billing…'), tone: 'wait' },
    converted: { label: trc('sale', 'Billed'), tone: 'done' },
    cancelled: { label: tr('Cancelled'), tone: 'off' },
  }
  if (order.status === 'draft') {
    const step = orderStepOf(order.workStep)
    return { label: orderStepLabel(step, trade), tone: ORDER_STEP_TONES[step] }
  }
  // A status without a tag is shown as it came.
  return ORDER_STATUS_TAGS[order.status] ?? { label: order.status, tone: 'off' }
}
