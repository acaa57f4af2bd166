/*
 * Answers the requests about measurement sheets, variation orders, price escalation, profit and
 * materials of contract projects. Each route names the right it needs, `may` for reads and
 * `evenLater` for writes, and hands the shop, the id from the path and the checked body to core
 * functions, which do the work. Changing or signing a sheet, and changing or deciding on an order,
 * first compare the caller's X-Base-Version with the stored record. Escalation is the one write
 * put together here, from a check of the formula to the saved project.
 */
import { z } from 'zod'
import { type EscalationFormula, formulaProblem } from '#/desks/projects/rules/escalation'
import { checkSeen } from '#server/core/changes/edits'
import { projectMaterials, projectProfit, projectsProfit } from '#server/core/projects/profit'
import { openProject, projects } from '#server/core/projects/projects'
import {
  cancelSheet,
  changeSheet,
  createSheet,
  sentSheet,
  sheetInput,
  sheetList,
  sheetOf,
  sheets,
  signature,
  signSheet,
} from '#server/core/projects/sheets'
import { measurementFile } from '#server/core/projects/sitePapers'
import {
  changeOrder,
  createOrder,
  decide,
  decisionInput,
  orderInput,
  orderList,
  orders,
} from '#server/core/projects/variations'
import { area } from '#server/frame/area'
import { bps, paise, text } from '#server/frame/input'
import { refuse } from '#server/frame/refusal'
import { evenLater, may } from '#server/frame/rights'

/**
 * Cancelling a sheet takes this body; the handler unwraps it, so `cancelSheet` gets the plain
 * string.
 */
const reason = z.object({ reason: text(300) })

/**
 * Checks only the shape: up to 20 parts and names of at most 60 characters once trimmed. Whether
 * the fields suit the kind is left to `formulaProblem`. The formula may be null, which takes the
 * escalation off, but the key itself must be sent: `{}` is turned down.
 */
const formulaInput = z.object({
  formula: z
    .object({
      kind: z.enum(['INDEX', 'MATERIAL']),
      fixedBps: bps.optional(),
      parts: z
        .array(
          z.object({
            name: z.string().trim().max(60),
            weightBps: bps.optional(),
            baseIndex: z.string().max(20).optional(),
            baseRatePaise: paise.optional(),
          }),
        )
        .max(20),
    })
    .nullable(),
})

/**
 * The `{id}` before /measurements or /variations is the project's; after them it is the sheet's or
 * the order's. `deeds` repeats the key of each write, so a route renamed above must be renamed
 * there too.
 */
export const answers = area({
  answers: {
    'GET /contract-projects/{id}/measurements': may('billing.read', ({ shop, params }) =>
      sheetList(shop, params.id),
    ),
    'GET /contract-projects/measurements/{id}': may('billing.read', ({ shop, params }) =>
      sentSheet(sheetOf(shop, params.id)),
    ),
    'POST /contract-projects/{id}/measurements': evenLater(
      'billing.write',
      ({ shop, params, body }) => sentSheet(createSheet(shop, params.id, body(sheetInput))),
    ),
    'PUT /contract-projects/measurements/{id}': evenLater(
      'billing.write',
      ({ shop, params, body, header }) => {
        // Has to come before the change: afterwards it would compare with the record just written.
        checkSeen(shop, sheets(shop), params.id, header('X-Base-Version'))
        // The body is read only now, so a stale version is answered before a malformed sheet.
        return sentSheet(changeSheet(shop, params.id, body(sheetInput)))
      },
    ),
    'POST /contract-projects/measurements/{id}/sign': evenLater(
      'billing.write',
      ({ shop, params, body, header }) => {
        // The engineer signs the rows that he has read.
        checkSeen(shop, sheets(shop), params.id, header('X-Base-Version'))
        return sentSheet(signSheet(shop, params.id, body(signature)))
      },
    ),
    'POST /contract-projects/measurements/{id}/cancel': evenLater(
      'billing.write',
      ({ shop, params, body }) => sentSheet(cancelSheet(shop, params.id, body(reason).reason)),
    ),
    'GET /contract-projects/measurements/{id}/pdf': may('billing.read', ({ shop, params }) =>
      measurementFile(shop, params.id),
    ),

    'GET /contract-projects/{id}/variations': may('billing.read', ({ shop, params }) =>
      orderList(shop, params.id),
    ),
    'POST /contract-projects/{id}/variations': evenLater(
      'billing.write',
      ({ shop, params, body }) => ({
        id: createOrder(shop, params.id, body(orderInput)).id,
      }),
    ),
    'PUT /contract-projects/variations/{id}': evenLater(
      'billing.write',
      ({ shop, params, body, header }) => {
        checkSeen(shop, orders(shop), params.id, header('X-Base-Version'))
        // Orders answer with their id alone, where sheets are sent back whole.
        return { id: changeOrder(shop, params.id, body(orderInput)).id }
      },
    ),
    'POST /contract-projects/variations/{id}/decide': evenLater(
      'billing.write',
      ({ shop, params, body, header }) => {
        // A decision holds for the order as the caller saw it, so it is checked like a change.
        checkSeen(shop, orders(shop), params.id, header('X-Base-Version'))
        return { id: decide(shop, params.id, body(decisionInput)).id }
      },
    ),

    'PUT /contract-projects/{id}/escalation': evenLater(
      'billing.write',
      ({ shop, params, body }) => {
        // The result is dropped: the call is here for the refusal it can make, ahead of any
        // complaint about the body.
        openProject(shop, params.id)
        // The cast checks nothing; the rule on the next line does.
        const { formula } = body(formulaInput) as { formula: EscalationFormula | null }
        const problem = formulaProblem(formula)
        // There is no `else`, so the save below relies on `refuse` throwing.
        if (problem) refuse(422, 'FORMULA', problem)
        return { id: projects(shop).change(params.id, { escalationFormula: formula }).id }
      },
    ),

    'GET /contract-projects/{id}/profit': may('reports.read', ({ shop, params }) =>
      projectProfit(shop, params.id),
    ),
    'GET /contract-projects/{id}/materials': may('billing.read', ({ shop, params }) =>
      projectMaterials(shop, params.id),
    ),
    'GET /contract-projects/reports/projects-profit': may('reports.read', ({ shop, query }) =>
      projectsProfit(shop, query.status === 'all'),
    ),
  },

  deeds: {
    'measured work': ['POST /contract-projects/{id}/measurements'],
    'changed a measurement sheet': ['PUT /contract-projects/measurements/{id}'],
    'had a measurement sheet signed': ['POST /contract-projects/measurements/{id}/sign'],
    'cancelled a measurement sheet': ['POST /contract-projects/measurements/{id}/cancel'],
    'wrote a variation order': ['POST /contract-projects/{id}/variations'],
    'changed a variation order': ['PUT /contract-projects/variations/{id}'],
    'recorded the client’s decision': ['POST /contract-projects/variations/{id}/decide'],
    'changed the price escalation': ['PUT /contract-projects/{id}/escalation'],
  },

  costs: ['boughtPaise', 'issuedPaise', 'totalPaise'],
})
