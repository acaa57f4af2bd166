import { startOfDay } from '#/billing/indiaDay'
import { sumOf } from '#/billing/sumOf'
import { formatPaise } from '#/billing/units'
import type { Shop } from '../../frame/shop'
import { feesToIssue } from '../memberships/feesToIssue'
import { instalmentsDue } from '../memberships/instalments'
import type { Alert } from './alerts'

interface PlanRun {
  runId: string
  scheduledFor: string
  customer: string
  plan: string
  failureReason: string | null
  billId: string | null
  billedAt: string | null
  totalPaise: number | null
}

/** The runs of recurring plans whose bill waits as a draft, or could not be made. Years of others are passed over. */
const WAITING_RUNS = `
  SELECT run.value ->> 'id' AS runId, run.value ->> 'scheduledFor' AS scheduledFor,
    run.value ->> 'failureReason' AS failureReason, plan.data ->> 'name' AS plan,
    party.data ->> 'displayName' AS customer, bill.id AS billId, bill.created_at AS billedAt,
    bill.data ->> 'totalPaise' AS totalPaise
  FROM records AS plan, json_each(plan.data, '$.runs') AS run
  JOIN records AS party ON party.business_id = :business AND party.kind = 'contact'
    AND party.id = plan.data ->> 'contactId'
  LEFT JOIN records AS bill ON bill.business_id = :business AND bill.kind = 'invoice'
    AND bill.id = run.value ->> 'invoiceId'
  WHERE plan.business_id = :business AND plan.kind = 'recurringPlan'
    AND (bill.data ->> 'status' = 'DRAFT'
      OR (run.value ->> 'status' = 'FAILED' AND plan.data ->> 'isActive' = 1))
`

/** The clock makes these bills, when nobody looks: until one is issued or deleted, the shop is told of it. */
export const plannedBills = (shop: Shop): Alert[] =>
  shop.rows<PlanRun>(WAITING_RUNS).map((run): Alert => {
    const { runId, customer, plan, billId, billedAt, scheduledFor, failureReason } = run
    const told = { category: 'PAYMENT', userId: null, scheduledFor: null } as const
    return billId
      ? {
          ...told,
          id: `planned-${billId}`,
          title: `The bill for ${customer} is ready to be issued`,
          body: `${plan} · ${formatPaise(run.totalPaise ?? 0)}`,
          createdAt: billedAt ?? scheduledFor,
          resourceType: 'draft_invoice',
          resourceId: billId,
        }
      : {
          ...told,
          id: `unplanned-${runId}`,
          title: `The bill for ${customer} could not be made`,
          body: failureReason ?? plan,
          createdAt: scheduledFor,
          resourceType: 'recurring_run',
          resourceId: runId,
        }
  })

/** One for all of them, which is a new one with each month: a class has a hundred on the same day. */
export function feeBills(shop: Shop): Alert[] {
  const waiting = feesToIssue(shop)
  const [newest] = waiting
  if (!newest) return []
  return [
    {
      id: `fees-${newest.id}`,
      category: 'PAYMENT',
      userId: null,
      title:
        waiting.length === 1
          ? 'A fee bill waits to be issued'
          : `${waiting.length} fee bills wait to be issued`,
      body: formatPaise(sumOf(waiting, ({ totalPaise }) => totalPaise)),
      createdAt: newest.createdAt,
      scheduledFor: null,
      resourceType: 'fee_drafts',
      resourceId: newest.id,
    },
  ]
}

/** No clock makes these bills: where nobody opens their list, the parents are asked for the first part alone. */
export function feeInstalments(shop: Shop): Alert[] {
  const { items, dueTotalPaise } = instalmentsDue(shop, 0)
  const newest = items.at(-1)
  if (!newest) return []
  const { enrolmentId, dueOn } = newest
  return [
    {
      // By its day: many are due on the same, and are billed in any order.
      id: `instalments-${dueOn}`,
      category: 'PAYMENT',
      userId: null,
      title:
        items.length === 1
          ? 'An instalment of a fee is to be billed'
          : `${items.length} instalments of fees are to be billed`,
      body: formatPaise(dueTotalPaise),
      createdAt: new Date(startOfDay(dueOn)).toISOString(),
      scheduledFor: null,
      resourceType: 'fee_instalments',
      resourceId: enrolmentId,
    },
  ]
}
