/*
 * Answers the requests about fee plans and about the classes that members are sorted into. Plans
 * are written with the right catalog.write, classes with billing.write, and both are read with
 * billing.read. The preview of instalments goes through planInstalments with a stored plan and a
 * trial count, gap and start.
 */
import { z } from 'zod'
import { addClass, classes, classList } from '#server/core/memberships/classes'
import { planInstalments, MOST_INSTALMENTS } from '#server/core/memberships/instalments'
import {
  changeFeePlan,
  enrolledOn,
  makePlan,
  planChange,
  planInput,
  plans,
  sentPlan,
} from '#server/core/memberships/plans'
import { todayIn } from '#server/core/memberships/enrolments'
import { checkSeen } from '#server/core/changes/edits'
import { area } from '#server/frame/area'
import { day, text, wholeNumber, readInput } from '#server/frame/input'
import { pageOf } from '#server/frame/pages'
import { may } from '#server/frame/rights'

/**
 * Shared by the schema for a new class only; the list takes an unknown section as coaching instead
 * of refusing it.
 */
const section = z.enum(['coaching', 'subscription'])

/**
 * The preview lifts small numbers instead of refusing them: a count read as 1 becomes 2, and a gap
 * read as 0 months becomes 1.
 */
export const answers = area({
  answers: {
    'GET /fee-plans': may('billing.read', ({ shop, query }) => {
      // Counted once for all plans and looked up by plan id below; a plan that is not in the map
      // is sent with 0.
      const enrolled = enrolledOn(shop, todayIn(shop))
      // Gives true or undefined, never false, because false would ask for the inactive plans
      // alone.
      const isActive = query.activeOnly === 'true' || undefined
      const all = plans(shop).list({ where: { isActive } })
      return pageOf(
        query,
        all.map((plan) => sentPlan(plan, enrolled.get(plan.id) ?? 0)),
        100,
      )
    }),

    'POST /fee-plans': may('catalog.write', ({ shop, body }) =>
      sentPlan(makePlan(shop, body(planInput))),
    ),

    'PATCH /fee-plans/{id}': may('catalog.write', ({ shop, params, body, header }) => {
      checkSeen(shop, plans(shop), params.id, header('X-Base-Version'))
      return sentPlan(changeFeePlan(shop, params.id, body(planChange)))
    }),

    'GET /fee-plans/{id}/instalments/preview': may('billing.read', ({ shop, params, query }) =>
      planInstalments(shop, plans(shop).get(params.id), {
        count: Math.max(2, wholeNumber(query.count, 3, MOST_INSTALMENTS)),
        gapMonths: Math.max(1, wholeNumber(query.gapMonths, 1, 12)),
        startOn: readInput(day, query.startOn ?? todayIn(shop)),
      }),
    ),

    'GET /enrolment-classes': may('billing.read', ({ shop, query }) => ({
      items: classList(
        shop,
        query.section === 'subscription' ? 'subscription' : 'coaching',
        query.activeOnly === 'true',
      ),
    })),

    'POST /enrolment-classes': may('billing.write', ({ shop, body }) =>
      addClass(shop, body(z.object({ name: text(60), section: section.default('coaching') }))),
    ),

    'PATCH /enrolment-classes/{id}': may('billing.write', ({ shop, params, body }) =>
      classes(shop).change(params.id, body(z.object({ isActive: z.boolean() }))),
    ),
  },

  deeds: {
    'made a fee plan': ['POST /fee-plans'],
    'changed a fee plan': ['PATCH /fee-plans/{id}'],
    'added a class or area': ['POST /enrolment-classes'],
    'changed a class or area': ['PATCH /enrolment-classes/{id}'],
  },
})
