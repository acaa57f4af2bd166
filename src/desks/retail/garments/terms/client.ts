import { api } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'

export interface Plan {
  name: string
  /** Days after the bill until it is due. */
  netDays: number
  /** Whoever pays within so many days may take the discount off; null without one. */
  earlyDays: number | null
  earlyBps: number
  /** For customers who are on no other. */
  isDefault: boolean
}

export interface TermPlan extends Plan {
  id: string
  updatedAt: string
  contacts: readonly { id: string; name: string }[]
}

export type PlanBody = Plan & { contactIds: readonly string[] }

/** A bill that is not paid yet, as its plan sees it today. */
export interface BillUnderTerms {
  invoiceId: string
  invoiceNumber: string | null
  customerName: string
  planName: string
  dueOn: string
  state: 'EARLY' | 'OPEN' | 'OVERDUE'
  /** The last day on which the discount is given. */
  earlyUntil: string | null
  daysOverdue: number
  discountPaise: number
  payByEarlyPaise: number
  balanceDuePaise: number
}

export interface TermsDues {
  hasPlans: boolean
  items: readonly BillUnderTerms[]
  totalDuePaise: number
  totalEarlyDiscountPaise: number
}

export const listTermPlans = (): Promise<{ items: readonly TermPlan[] }> =>
  api.get('/garments/textile/terms')

export const addTermPlan = (plan: PlanBody, keyed: Keyed): Promise<TermPlan> =>
  api.post('/garments/textile/terms', plan, keyed)

export const changeTermPlan = (id: string, plan: PlanBody, keyed: Keyed): Promise<TermPlan> =>
  api.put(`/garments/textile/terms/${id}`, plan, keyed)

export const removeTermPlan = (id: string, keyed: Keyed): Promise<unknown> =>
  api.del(`/garments/textile/terms/${id}`, keyed)

export const getTermsDues = (): Promise<TermsDues> => api.get('/garments/textile/dues')
