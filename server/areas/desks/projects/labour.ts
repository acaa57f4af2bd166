/*
 * Answers requests about site workers, the daily muster and the wage sheets of contract projects.
 * A handler checks the body against a schema, passes it on with the id from the path, and replies
 * with what the core functions return. Paying and cancelling write first and then read the sheet
 * again for the reply. The {id} in a path is a worker under labour/workers, a wage sheet under
 * wage-sheets/{id}, and a project elsewhere.
 */
import { z } from 'zod'
import {
  changeWorker,
  markDay,
  MUSTER_INDEX,
  musterInput,
  musterOf,
  sentWorker,
  workerChange,
  workerInput,
  workers,
} from '#server/core/projects/muster'
import { wageSheetFile } from '#server/core/projects/sitePapers'
import {
  cancelWageSheet,
  createWageSheet,
  payWageSheet,
  sentWageSheet,
  wageInput,
  wagePayment,
  wageSheetList,
} from '#server/core/projects/wageSheets'
import { area } from '#server/frame/area'
import { text } from '#server/frame/input'
import { evenLater, evenLaterTold, may } from '#server/frame/rights'

const reason = z.object({ reason: text(300) })

/**
 * Paying wages asks for finance.write, while the other changes here ask for billing.write. An
 * empty from or to in the muster's query is left out, so musterOf gets no such key instead of an
 * empty string. The routes under deeds repeat keys of answers, so a path has to be renamed in
 * both.
 */
export const answers = area({
  answers: {
    'GET /contract-projects/labour/workers': may('billing.read', ({ shop }) => ({
      items: workers(shop).list().map(sentWorker),
    })),
    'POST /contract-projects/labour/workers': evenLater('billing.write', ({ shop, body }) =>
      sentWorker(workers(shop).add({ ...body(workerInput), isActive: true })),
    ),
    'PATCH /contract-projects/labour/workers/{id}': evenLaterTold(
      'billing.write',
      ({ shop, params, body }) => {
        // A field that is undefined is dropped, so changeWorker sees no key for it and cannot take
        // it for a new value. A null passes this filter and reaches changeWorker.
        const sent = Object.entries(body(workerChange)).filter(([, value]) => value !== undefined)
        return sentWorker(changeWorker(shop, params.id, Object.fromEntries(sent)))
      },
    ),

    'GET /contract-projects/{id}/muster': may('billing.read', ({ shop, params, query }) =>
      musterOf(shop, params.id, {
        ...(query.from && { from: query.from }),
        ...(query.to && { to: query.to }),
      }),
    ),
    'PUT /contract-projects/{id}/muster': evenLater('billing.write', ({ shop, params, body }) => {
      markDay(shop, params.id, body(musterInput))
      // The reply is no more than the project's id; the marked days are read through the GET
      // route.
      return { id: params.id }
    }),

    'GET /contract-projects/{id}/wage-sheets': may('billing.read', ({ shop, params }) =>
      wageSheetList(shop, params.id),
    ),
    'GET /contract-projects/wage-sheets/{id}': may('billing.read', ({ shop, params }) =>
      sentWageSheet(shop, params.id),
    ),
    'POST /contract-projects/{id}/wage-sheets': evenLater(
      'billing.write',
      ({ shop, params, body }) =>
        sentWageSheet(shop, createWageSheet(shop, params.id, body(wageInput)).id),
    ),
    'POST /contract-projects/wage-sheets/{id}/pay': evenLater(
      'finance.write',
      ({ shop, params, body }) => {
        // The sheet is read again after the payment, so the reply shows it as paid and not as it
        // was before.
        payWageSheet(shop, params.id, body(wagePayment))
        return sentWageSheet(shop, params.id)
      },
    ),
    'POST /contract-projects/wage-sheets/{id}/cancel': evenLater(
      'billing.write',
      ({ shop, params, body }) => {
        cancelWageSheet(shop, params.id, body(reason).reason)
        return sentWageSheet(shop, params.id)
      },
    ),
    'GET /contract-projects/wage-sheets/{id}/pdf': may('reports.read', ({ shop, params }) =>
      wageSheetFile(shop, params.id),
    ),
  },

  deeds: {
    'added a site worker': ['POST /contract-projects/labour/workers'],
    'changed a site worker': ['PATCH /contract-projects/labour/workers/{id}'],
    'marked the muster': ['PUT /contract-projects/{id}/muster'],
    'made a wage sheet': ['POST /contract-projects/{id}/wage-sheets'],
    'paid site wages': ['POST /contract-projects/wage-sheets/{id}/pay'],
    'cancelled a wage sheet': ['POST /contract-projects/wage-sheets/{id}/cancel'],
  },

  costs: ['dailyWagePaise', 'otHourPaise', 'earnedPaise', 'deductionPaise', 'netPaise'],

  tables: MUSTER_INDEX,
})
