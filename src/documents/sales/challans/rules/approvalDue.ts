import { indiaDay } from '#/billing/indiaDay'
import { addMonths } from '#/sell/bill/rules/instalments'
import type { DeliveryChallan } from '#/documents/sales/client'

export const sixMonthsAfter = (day: string): string => addMonths(day, 6)

interface Due {
  by: string
  /** "soon" from a month before. */
  state: 'due' | 'soon' | 'open'
}

type Challan = Pick<
  DeliveryChallan,
  'reason' | 'status' | 'dispatchedAt' | 'receivedBackAt' | 'invoice'
>

/** Goods that went out on approval are billed within six months, or they count as sold. */
export function approvalDue(challan: Challan, today: string): Due | null {
  const { reason, status, dispatchedAt, receivedBackAt, invoice } = challan
  const isOut = status === 'DISPATCHED' && !receivedBackAt && !invoice
  if (reason !== 'SUPPLY_ON_APPROVAL' || !isOut || !dispatchedAt) return null
  const by = sixMonthsAfter(indiaDay(dispatchedAt))
  if (today > by) return { by, state: 'due' }
  return { by, state: today >= addMonths(by, -1) ? 'soon' : 'open' }
}
