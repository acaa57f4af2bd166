/*
 * Answers the requests of the treatment desk: procedure lists, plans, visits, bills and what is
 * due, for dental, physio and vet. A body is read through the zod shapes at the top before a core
 * function gets it, so the bounds on text, dates and counts are kept here. Routes that start,
 * extend or close a plan, or record a visit, pass the result through sentPlan and so answer in the
 * shape of a read; billing answers with the invoice's id. Nothing is kept here between requests:
 * state is reached through the shop.
 */
import { z } from 'zod'
import { LONGEST_STEP, MOST_TIMES, SPECIES } from '#/desks/care/rules/plan'
import { CARE_SECTIONS, type CareSection } from '#/desks/care/rules/sections'
import { COME_AGAIN_INDEX } from '../../core/care/comeAgain'
import {
  billVisits,
  CARE_VISIT_INDEX,
  closePlan,
  dueVisits,
  planMore,
  plans,
  proceduresOf,
  recordVisit,
  saveProcedures,
  sentPlan,
  sentProcedures,
  startPlan,
  unbilledPlans,
} from '../../core/care/plans'
import * as reports from '../../core/care/reports'
import { tradeReports } from '../../core/reports/trade/tradeReports'
import { phonesFor } from '../../core/parties/phones'
import { seedCare } from '../../demo/seedCare'
import { type Answer, area } from '../../frame/area'
import { day, paise, readInput, text, wholeNumber } from '../../frame/input'
import { found, pageOf } from '../../frame/pages'
import { evenLater, evenLaterTold, may } from '../../frame/rights'
import type { Shop } from '../../frame/shop'

const section = z.enum(CARE_SECTIONS)

/**
 * The fields that a visit has however it is planned. newPlan adds one date for each visit, while
 * repeated adds a start, a step and a count.
 */
const visit = z.object({
  procedure: text(120),
  ratePaise: paise.optional(),
  toothNo: text(20).optional(),
})

/**
 * Checks a plan before startPlan sees it. Visits may be left out, and one request brings at most
 * MOST_TIMES of them. The refinement runs over the whole object because the need for animalName
 * and species depends on section: a vet plan without either is refused, while a dental plan may
 * lack both.
 */
const newPlan = z
  .object({
    section,
    patientName: text(200),
    contactId: text(100).optional(),
    phone: text(20).optional(),
    ageText: text(12).optional(),
    animalName: text(80).optional(),
    species: z.enum(SPECIES.map(([one]) => one)).optional(),
    breed: text(60).optional(),
    diagnosis: text(300).optional(),
    visits: z
      .array(visit.extend({ plannedOn: day }))
      .max(MOST_TIMES)
      .optional(),
  })
  .refine(
    (plan) => plan.section !== 'vet' || (plan.animalName && plan.species),
    'Type the animal’s name, and say what it is.',
  )

const repeated = visit.extend({
  startOn: day,
  everyDays: z.int().min(1).max(LONGEST_STEP),
  times: z.int().min(1).max(MOST_TIMES),
})

/**
 * The status decides which fields are read. DONE needs the day on which it was done, SKIPPED needs
 * no day, and PLANNED needs a day to be planned on, so a visit cannot be put back to planned
 * without a date.
 */
const recorded = z.discriminatedUnion('status', [
  z.object({
    status: z.literal('DONE'),
    doneOn: day,
    note: text(1000).optional(),
    toothNo: text(20).optional(),
  }),
  z.object({ status: z.literal('SKIPPED'), note: text(1000).optional() }),
  z.object({ status: z.literal('PLANNED'), plannedOn: day }),
])

/**
 * The sac is either null or exactly six digits, and its key has to be there: nullable does not
 * allow it to be left out.
 */
const procedures = z
  .array(
    z.object({
      section,
      name: text(120),
      ratePaise: paise,
      sac: z
        .string()
        .regex(/^\d{6}$/)
        .nullable(),
    }),
  )
  .max(1000)

const listOf = (shop: Shop, of: CareSection) => sentProcedures(shop, proceduresOf(shop, of))

/**
 * Builds the PUT answer for one section. Rows of another section are dropped without an error, so
 * the dental route cannot write a vet row even if the whole list is sent. X-Base-Version goes
 * along to saveProcedures with the rows.
 */
const saveList = (of: CareSection): Answer =>
  evenLaterTold('catalog.write', ({ shop, body, header }) =>
    sentProcedures(
      shop,
      saveProcedures(
        shop,
        of,
        body(z.object({ procedures })).procedures.filter((one) => one.section === of),
        header('X-Base-Version'),
      ),
    ),
  )

/**
 * Returns the test for one request's status filter. An empty filter lets every plan through, and
 * "open" is raised to "OPEN" before it is compared. A word that is no status matches nothing.
 */
function isListed(shop: Shop, filter = ''): (plan: { id: string; status: string }) => boolean {
  if (filter !== 'unbilled') return ({ status }) => !filter || filter.toUpperCase() === status
  // Read once, outside the returned test, so that a long list of plans does not ask for the
  // unbilled ones again at each row.
  const open = unbilledPlans(shop)
  return ({ id }) => open.has(id)
}

export const answers = area({
  answers: {
    ...tradeReports(reports),

    'GET /care/settings': may('billing.read', ({ shop, query }) =>
      query.section
        ? listOf(shop, readInput(section, query.section))
        : { procedures: CARE_SECTIONS.flatMap((one) => listOf(shop, one).procedures) },
    ),
    'PUT /care/settings/dental': saveList('dental'),
    'PUT /care/settings/physio': saveList('physio'),
    'PUT /care/settings/vet': saveList('vet'),

    'GET /care/plans': may('billing.read', ({ shop, query }) => {
      // The section is required here, unlike in the settings, where none means all the lists one
      // after another.
      const asked = readInput(section, query.section)
      // Made once for the whole list; a plan's own phone goes before the one found through its
      // contact.
      const phone = phonesFor(shop, query.search)
      const page = pageOf(
        query,
        plans(shop)
          .list({ where: { section: asked }, newestFirst: true })
          .filter(isListed(shop, query.status))
          .filter((one) =>
            found(
              query.search,
              one.number,
              one.patientName,
              one.animalName,
              one.phone ?? phone(one.contactId),
              one.diagnosis,
            ),
          ),
      )
      // Only the plans of the page are built for sending, after filter and search have cut down
      // the list.
      return { ...page, items: page.items.map((one) => sentPlan(shop, one)) }
    }),
    'GET /care/plans/{id}': may('billing.read', ({ shop, params }) =>
      sentPlan(shop, plans(shop).get(params.id)),
    ),
    'POST /care/plans': evenLater('billing.write', ({ shop, body }) =>
      sentPlan(shop, startPlan(shop, body(newPlan))),
    ),
    'POST /care/plans/{id}/repeat': evenLater('billing.write', ({ shop, params, body }) =>
      sentPlan(shop, planMore(shop, params.id, body(repeated))),
    ),
    'POST /care/plans/{id}/close': evenLater('billing.write', ({ shop, params }) =>
      sentPlan(shop, closePlan(shop, params.id)),
    ),
    'POST /care/visits/{id}/complete': evenLater('billing.write', ({ shop, params, body }) =>
      sentPlan(shop, recordVisit(shop, params.id, body(recorded))),
    ),
    'POST /care/plans/{id}/bill': may('billing.write', ({ shop, params, body }) => {
      const { visitIds, contactId } = body(
        z.object({
          visitIds: z.array(z.string()).min(1).max(200),
          contactId: text(100).optional(),
        }),
      )
      return { invoiceId: billVisits(shop, params.id, visitIds, contactId) }
    }),

    'GET /care/due': may('billing.read', ({ shop, query }) => ({
      items: dueVisits(shop, wholeNumber(query.days, 0, 365), readInput(section, query.section)),
    })),
  },

  nameables: {
    // Offers open plans alone, the newest first, with the plan's number as the label.
    bill: (shop) =>
      plans(shop)
        .list({ where: { status: 'OPEN' }, newestFirst: true })
        .map(({ id, number, contactId }) => ({ id, label: number, contactId })),
  },

  deeds: {
    'changed a procedure list': [
      'PUT /care/settings/dental',
      'PUT /care/settings/physio',
      'PUT /care/settings/vet',
    ],
    'started a treatment plan': ['POST /care/plans'],
    'planned more visits': ['POST /care/plans/{id}/repeat'],
    'closed a treatment plan': ['POST /care/plans/{id}/close'],
    'recorded a visit': ['POST /care/visits/{id}/complete'],
    'made a bill for treatment': ['POST /care/plans/{id}/bill'],
  },

  tables: CARE_VISIT_INDEX + COME_AGAIN_INDEX,
  seed: seedCare,
})
