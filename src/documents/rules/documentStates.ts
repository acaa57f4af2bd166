/**
 * Turns the status of an estimate into the actions open on it, and the flag and events of a
 * recurring plan into one of three states.
 */
export type EstimateAction =
  | 'edit'
  | 'send'
  | 'accept'
  | 'decline'
  | 'cancel'
  | 'convert'
  | 'openInvoice'

const ACTIONS: Readonly<Partial<Record<string, readonly EstimateAction[]>>> = {
  DRAFT: ['edit', 'send', 'cancel'],
  SENT: ['edit', 'accept', 'decline', 'cancel'],
  ACCEPTED: ['edit', 'convert'],
  DECLINED: ['edit'],
  EXPIRED: ['edit'],
}

/** What can be done with an estimate, in the order of its buttons. */
export function estimateActions(
  status: string,
  convertedInvoiceId: string | null | undefined,
): readonly EstimateAction[] {
  if (status === 'CONVERTED') return convertedInvoiceId ? ['openInvoice'] : []
  // A status outside the table gives an empty list, so no button is offered for it.
  return ACTIONS[status] ?? []
}

interface RecurringPlan {
  isActive: boolean
  events?: readonly { type: string }[] | null
}

export function planState({ isActive, events }: RecurringPlan): 'active' | 'paused' | 'cancelled' {
  if (isActive) return 'active'
  // Being active outranks a past cancellation; with null or no events the plan counts as paused.
  return events?.some(({ type }) => type === 'CANCELLED') ? 'cancelled' : 'paused'
}
