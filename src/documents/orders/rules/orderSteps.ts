import { tr } from '#/i18n/tr'

/** The work on an open order, which only moves forward. */
export const ORDER_STEPS = ['NEW', 'CONFIRMED', 'IN_PROGRESS', 'READY', 'DELIVERED'] as const

export type OrderStep = (typeof ORDER_STEPS)[number]

const placeOf = (step: string): number => ORDER_STEPS.findIndex((one) => one === step)

export const orderStepOf = (value: string | null | undefined): OrderStep =>
  ORDER_STEPS[placeOf(value ?? '')] ?? 'NEW'

export const nextOrderSteps = (step: string, status: string): readonly OrderStep[] =>
  status === 'draft' ? ORDER_STEPS.slice(placeOf(step) + 1) : []

/** Why an order may not take a step, or null. The server asks the same. */
export function orderStepProblem(from: string, to: string, status: string): string | null {
  if (status === 'cancelled') return tr('A cancelled order cannot be moved')
  if (status !== 'draft') return tr('This order has become a bill')
  if (to === from) return tr('The order is already at this step')
  return placeOf(to) > placeOf(from) ? null : tr('An order only moves forward')
}

export const orderToDeliver = (status: string, step: string): boolean =>
  status === 'draft' && step !== 'DELIVERED'
