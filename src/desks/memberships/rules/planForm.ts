import type { Start, Values } from '#/desks/kit/rules/form'
import type { PLAN } from './boxes'
import type { EnrolmentSection, FeePlan, FeePlanBody } from './enrolment'
import { planProblem } from './planProblem'

export const planStart = (
  plan: FeePlan | undefined,
  [section = 'gym']: readonly EnrolmentSection[],
): Start<typeof PLAN> =>
  plan
    ? {
        ...plan,
        seats: String(plan.seats) as Values<typeof PLAN>['seats'],
        // No discount is an empty box.
        siblingDiscountBps: plan.siblingDiscountBps || null,
      }
    : { section }

/** What was typed, as it is sent: of a plan that is changed only what was changed. */
export function planBody<Typed extends Partial<Values<typeof PLAN>>>({
  seats,
  siblingDiscountBps,
  ...typed
}: Typed): Partial<FeePlanBody> {
  return {
    ...(typed as Partial<FeePlanBody>),
    ...(seats !== undefined && { seats: Number(seats) }),
    ...(siblingDiscountBps !== undefined && { siblingDiscountBps: siblingDiscountBps ?? 0 }),
  }
}

/** What keeps the plan from being saved, once each box can be read. */
export const planFormProblem = ({ seats, ...typed }: Values<typeof PLAN>): string | null =>
  planProblem({
    ...typed,
    serviceItemId: typed.serviceItemId ?? '',
    siblingDiscountBps: typed.siblingDiscountBps ?? 0,
    seats: Number(seats),
  })
