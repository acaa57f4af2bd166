import { z } from 'zod'
import {
  ENROLMENT_SECTIONS,
  FEE_CYCLES,
  type FeePlan,
  type FeePlanBody,
} from '#/desks/memberships/rules/enrolment'
import { billingModeOf } from '#/desks/memberships/rules/enrolmentDates'
import { isTermPlan, planProblem } from '#/desks/memberships/rules/planProblem'
import { bps, day, paise, text } from '../../frame/input'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { asThen, keepTerms } from '../changes/formerTerms'
import { services } from '../items/items'
import { preferencesOf } from '../settings/preferences'

export const planInput = z.object({
  name: text(120),
  section: z.enum(ENROLMENT_SECTIONS),
  serviceItemId: text(100),
  pricePaise: paise,
  cycle: z.enum(FEE_CYCLES),
  durationDays: z.int().nullable().default(null),
  joiningServiceItemId: text(100).nullable().default(null),
  joiningFeePaise: paise.nullable().default(null),
  seats: z.int().min(1).max(6).default(1),
  sessions: z.int().nullable().default(null),
  siblingDiscountBps: bps.default(0),
  isActive: z.boolean().default(true),
  termFrom: day.nullable().default(null),
  termTill: day.nullable().default(null),
  reconnectFeePaise: paise.nullable().default(null),
})

/** Each field alone; what is not sent stays. */
export const planChange = z
  .object({
    ...planInput.shape,
    durationDays: z.int().nullable(),
    joiningServiceItemId: text(100).nullable(),
    joiningFeePaise: paise.nullable(),
    seats: z.int().min(1).max(6),
    sessions: z.int().nullable(),
    siblingDiscountBps: bps,
    isActive: z.boolean(),
    termFrom: day.nullable(),
    termTill: day.nullable(),
    reconnectFeePaise: paise.nullable(),
  })
  .partial()

export interface PlanRecord extends FeePlanBody {
  /** As its prices were meant when it was made, whatever the shop's usual way becomes. */
  priceIncludesTax: boolean
}

export type Plan = Saved<PlanRecord>

/** Who came for a day was no member: there is nothing to renew. */
export const isDayPass = (plan: Pick<Plan, 'durationDays'> | null | undefined): boolean =>
  plan?.durationDays === 1

export const plans = (shop: Shop) => shop.records<PlanRecord>('feePlan', 'Plan')

/** A term has its own days, and what another kind of members has is no part of this one. */
function asItsKind(plan: FeePlanBody): FeePlanBody {
  const { section } = plan
  const isTerm = isTermPlan(plan)
  return {
    ...plan,
    durationDays: isTerm ? null : plan.durationDays,
    seats: section === 'gym' ? plan.seats : 1,
    sessions: section === 'gym' ? plan.sessions : null,
    siblingDiscountBps: section === 'coaching' ? plan.siblingDiscountBps : 0,
    termFrom: isTerm ? plan.termFrom : null,
    termTill: isTerm ? plan.termTill : null,
    reconnectFeePaise: section === 'subscription' ? plan.reconnectFeePaise : null,
  }
}

function checkPlan(shop: Shop, plan: FeePlanBody): void {
  const problem = planProblem(plan)
  if (problem) refuse(422, 'BAD_PLAN', problem)
  services(shop).get(plan.serviceItemId)
  if (plan.joiningServiceItemId) services(shop).get(plan.joiningServiceItemId)
}

export function makePlan(shop: Shop, sent: z.output<typeof planInput>): Plan {
  checkPlan(shop, sent)
  const priceIncludesTax = preferencesOf(shop).priceIncludesTaxDefault === true
  return plans(shop).add({ ...asItsKind(sent), priceIncludesTax })
}

const PRICES = ['pricePaise', 'joiningFeePaise', 'reconnectFeePaise'] as const

/** With the fee that a member was told, if a phone without a signal took them in before it changed. */
export const planAsTold = (shop: Shop, id: string): Plan => asThen(shop, plans(shop).get(id))

export function changeFeePlan(shop: Shop, id: string, sent: z.output<typeof planChange>): Plan {
  const before = plans(shop).get(id)
  const after = { ...before, ...sent }
  checkPlan(shop, after)
  const isOther = after.section !== before.section || billingModeOf(after) !== billingModeOf(before)
  if (isOther && enrolledOn(shop).has(id)) {
    refuse(
      409,
      'PLAN_IN_USE',
      'People are enrolled on this plan, so it stays the kind of plan that it is. Make a new one.',
    )
  }
  keepTerms(shop, before, after, PRICES)
  return plans(shop).change(id, asItsKind(after))
}

/** How many are on each plan on a day; without one, also those whose time has ended. */
export function enrolledOn(shop: Shop, day = ''): Map<string, number> {
  const rows = shop.whole.rows<{ id: string; n: number }>(
    `SELECT json_extract(data, '$.feePlanId') AS id, count(*) AS n FROM records
     WHERE business_id = :business AND kind = 'enrolment'
       AND json_extract(data, '$.status') <> 'CANCELLED'
       AND (json_extract(data, '$.status') = 'PAUSED'
         OR coalesce(json_extract(data, '$.validTill'), :day) >= :day)
     GROUP BY 1`,
    { day },
  )
  return new Map(rows.map(({ id, n }) => [id, n]))
}

export const sentPlan = (plan: Plan, enrolled?: number): FeePlan => ({
  ...plan,
  billingMode: billingModeOf(plan),
  ...(enrolled !== undefined && { enrolled }),
})
