/*
 * Answers the lab desk's HTTP routes: settings, samples, results, bills and slips. Every route
 * names the right it needs, bodies are read through zod schemas, and the work itself goes to
 * functions of the core lab modules. Samples go out through sentOrder, so a caller gets the same
 * base shape after a change as after a read. The listing does the most here: it filters, cuts a
 * page and then prepares just that page.
 */
import { z } from 'zod'
import { languageOf } from '#/i18n/languageOf'
import { FLAGS, type Gender, isListed } from '#/desks/lab/rules/sample'
import {
  labBills,
  moveSample,
  orders,
  saveResults,
  saveSettings,
  sentOrder,
  settingsOf,
  toPayFor,
  takeSample,
} from '../../core/lab/orders'
import { labSlip } from '../../core/lab/slips'
import { onDraft } from '../../core/deskBills/onDraft'
import { phonesFor } from '../../core/parties/phones'
import { seedLab } from '../../demo/seedLab'
import { area } from '../../frame/area'
import { paise, readInput, text } from '../../frame/input'
import { found, pageOf } from '../../frame/pages'
import { evenLater, evenLaterTold, may } from '../../frame/rights'

const tests = z
  .array(
    z.object({
      name: text(80),
      sample: text(20),
      ratePaise: paise,
      hours: z.int().min(0).max(999).nullable(),
      unit: text(20).nullable(),
      range: text(60).nullable(),
    }),
  )
  .max(2000)

/**
 * The priced shape has to stand first in the union. Zod takes the first shape that fits and drops
 * keys it doesn't know, so with the name-only shape in front a typed rate would be lost.
 */
const newSample = z.object({
  patientName: text(200),
  contactId: text(100).optional(),
  patientAge: text(12).optional(),
  gender: z.enum(['MALE', 'FEMALE', 'OTHER'] satisfies Gender[]).optional(),
  phone: text(20).optional(),
  referredBy: text(120).optional(),
  tests: z
    .array(z.union([z.object({ name: text(80), ratePaise: paise }), z.object({ name: text(80) })]))
    .min(1)
    .max(200),
})

/**
 * A result has a longest length but no shortest, so an empty one passes. The flags come from the
 * first entry of each pair in FLAGS, so a new flag there is accepted here too.
 */
const results = z
  .array(
    z.object({
      name: text(80),
      result: z.string().max(1000),
      flag: z.enum(FLAGS.map(([flag]) => flag)),
    }),
  )
  .max(200)

const step = z.object({
  status: z.enum(['REPORTED', 'DELIVERED', 'CANCELLED']),
  reason: text(200).optional(),
})

/**
 * The route strings under deeds repeat the keys under answers, so a renamed route has to be
 * changed in both places.
 */
export const answers = area({
  answers: {
    'GET /lab/settings': may('billing.read', ({ shop }) => settingsOf(shop)),
    'PUT /lab/settings': evenLaterTold('catalog.write', ({ shop, body, header }) =>
      saveSettings(shop, body(z.object({ tests })), header('X-Base-Version')),
    ),

    'GET /lab/orders': may('billing.read', ({ shop, query }) => {
      // Made once for the search and asked per order, for those without a phone of their own.
      const phone = phonesFor(shop, query.search)
      // Null for any other status, and then the filter below hands each order to isListed as it
      // is.
      const drafts = query.status === 'unbilled' ? onDraft(shop, 'labOrder') : null
      // An order on a draft is shown to isListed as a copy without its invoiceId, so it still
      // counts as unbilled while the stored order stays untouched. Filtering comes before pageOf,
      // so pages are cut from the matches.
      const page = pageOf(
        query,
        orders(shop)
          .list({ newestFirst: true })
          .filter(
            (order) =>
              isListed(
                drafts?.has(order.id) ? { ...order, invoiceId: null } : order,
                query.status,
              ) &&
              found(
                query.search,
                order.sampleNo,
                order.patientName,
                order.phone ?? phone(order.contactId),
                order.referredBy,
              ),
          ),
      )
      return { ...page, items: page.items.map((order) => sentOrder(shop, order)) }
    }),
    'GET /lab/orders/{id}': may('billing.read', ({ shop, params }) => {
      const order = orders(shop).get(params.id)
      return { ...sentOrder(shop, order), toPayPaise: toPayFor(shop, order) }
    }),
    'POST /lab/orders': evenLater('billing.write', ({ shop, body }) =>
      sentOrder(shop, takeSample(shop, body(newSample))),
    ),
    'POST /lab/orders/{id}/results': evenLater('billing.write', ({ shop, params, body }) => {
      const typed = body(z.object({ results, isCorrection: z.boolean().optional() }))
      return sentOrder(shop, saveResults(shop, params.id, typed.results, typed.isCorrection))
    }),
    'POST /lab/orders/{id}/status': evenLater('billing.write', ({ shop, params, body }) => {
      // A reason left out becomes null here, so moveSample isn't handed undefined.
      const { status, reason = null } = body(step)
      return sentOrder(shop, moveSample(shop, params.id, status, reason))
    }),
    'POST /lab/orders/{id}/bill': may('billing.write', ({ shop, params, body }) => ({
      invoiceId: labBills.make(
        shop,
        [params.id],
        body(z.object({ contactId: text(100).optional() })),
      ).id,
    })),
    'GET /lab/orders/{id}/slip': may(
      'billing.read',
      ({ query }) => languageOf(query.lang),
      ({ shop, user, params, query }, language) =>
        labSlip(
          shop,
          params.id,
          readInput(z.enum(['sample', 'report']), query.kind ?? 'sample'),
          language,
          user.id,
        ),
    ),
  },

  nameables: { bill: (shop) => labBills.waiting(shop) },

  deeds: {
    'changed the lab’s test list': ['PUT /lab/settings'],
    'took a lab sample': ['POST /lab/orders'],
    'wrote down lab results': ['POST /lab/orders/{id}/results'],
    'moved a lab sample': ['POST /lab/orders/{id}/status'],
    'made the bill of a lab sample': ['POST /lab/orders/{id}/bill'],
  },

  seed: seedLab,
})
