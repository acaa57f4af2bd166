/*
 * Serves the payment plans of a cloth trader and the dues that follow from them. Reading needs a
 * billing right and changing a contacts right. A new plan and a changed one go through the same
 * schema and the same `savePlan`, where a null id means a new plan.
 */
import { z } from 'zod'
import { removePlan, savePlan, termPlans } from '#server/core/garments/termPlans'
import { termsDues } from '#server/core/garments/termsDues'
import { area } from '#server/frame/area'
import { bps, text } from '#server/frame/input'
import { may } from '#server/frame/rights'

/**
 * The days for paying early may be null but must be sent. Null is allowed only without a discount:
 * 0 with null passes, 200 with null is refused. The schema lets a customer appear twice in
 * `contactIds`; such a list is not refused.
 */
const planInput = z
  .object({
    name: text(60),
    netDays: z.int().min(1).max(365),
    earlyDays: z.int().min(1).max(365).nullable(),
    earlyBps: bps,
    isDefault: z.boolean(),
    contactIds: z.array(z.string()).max(5000),
  })
  .refine(({ earlyDays, earlyBps }) => earlyBps === 0 || earlyDays !== null, {
    error: 'Say within how many days the discount is given.',
  })

/** When bills of a cloth trader are due, and what paying early takes off. */
export const answers = area({
  answers: {
    'GET /garments/textile/terms': may('billing.read', ({ shop }) => ({ items: termPlans(shop) })),
    'POST /garments/textile/terms': may('contacts.edit', ({ shop, body }) =>
      savePlan(shop, null, body(planInput)),
    ),
    'PUT /garments/textile/terms/{id}': may('contacts.edit', ({ shop, params, body }) =>
      savePlan(shop, params.id, body(planInput)),
    ),
    'DELETE /garments/textile/terms/{id}': may('contacts.edit', ({ shop, params }) =>
      removePlan(shop, params.id),
    ),
    'GET /garments/textile/dues': may('billing.read', ({ shop }) => termsDues(shop)),
  },

  deeds: {
    'changed the payment terms': [
      'POST /garments/textile/terms',
      'PUT /garments/textile/terms/{id}',
      'DELETE /garments/textile/terms/{id}',
    ],
  },
})
