/*
 * Takes the requests on job orders, from listing and printing to advances and bills. Each route
 * names the right it needs, bodies pass through a zod schema, and the work itself is left to
 * functions of core/jobs. Routes that write to a job answer with sentJob's form of it, except
 * billing, which gives only the invoice's id. The area also offers names of jobs in open steps and
 * ties its writing routes to deeds.
 */
import { z } from 'zod'
import { languageOf } from '#/i18n/languageOf'
import { WORK_STEPS } from '#/desks/jobs/rules/jobRights'
import { JOB_OPEN, JOB_STEPS } from '#/desks/jobs/rules/jobSteps'
import { checkSeen } from '#server/core/changes/edits'
import { noteVersion } from '#server/core/changes/history'
import { INSURED_INDEX } from '#server/core/jobs/insurerShare'
import { jobBills } from '#server/core/jobs/jobBills'
import { applyJobAdvance, takeJobAdvance } from '#server/core/jobs/jobMoney'
import { jobPaper } from '#server/core/jobs/jobPaper'
import { jobChange, jobInput, jobs } from '#server/core/jobs/jobs'
import { jobPage, OFFERS_INDEX } from '#server/core/jobs/listJobs'
import { lockCodeOf } from '#server/core/jobs/repair'
import { sentJob } from '#server/core/jobs/sentJob'
import { changeJob, moveJob, writeJob } from '#server/core/jobs/writeJob'
import { readyList } from '#server/core/reports/trade/readyList'
import { tradeReports } from '#server/core/reports/trade/tradeReports'
import { seedJobs } from '#server/demo/seedJobs'
import { area } from '#server/frame/area'
import { may, mayWorkOnJobs } from '#server/frame/rights'

/**
 * Takes any step whatever the job's present one, so the order of steps is not checked here. The
 * reason is trimmed before its length is measured.
 */
const moveInput = z.object({
  status: z.enum([...JOB_STEPS, 'CANCELLED']),
  reason: z.string().trim().max(300).optional(),
})

/**
 * Paise are whole numbers: ₹500 is sent as 50000, and zero or less is refused before any money
 * function runs.
 */
const advanceInput = z.object({
  amountPaise: z.int().min(1),
  source: z.enum(['CASH', 'UPI', 'CARD', 'BANK', 'CHEQUE']),
})

export const answers = area({
  tables: INSURED_INDEX + OFFERS_INDEX,
  seed: seedJobs,
  answers: {
    ...tradeReports({ readyList }),

    'GET /job-orders': may('billing.read', ({ shop, query }) => jobPage(shop, query)),
    'POST /job-orders': may('billing.write', ({ shop, body }) =>
      sentJob(shop, writeJob(shop, body(jobInput))),
    ),
    'GET /job-orders/{id}': may('billing.read', ({ shop, params }) => {
      // Read once for both halves of the answer. The lock code is put in here; the writing routes
      // below send sentJob's form alone.
      const job = jobs(shop).get(params.id)
      return { ...sentJob(shop, job), lockCode: lockCodeOf(job) }
    }),
    'GET /job-orders/{id}/pdf': may(
      'billing.read',
      ({ query }) => languageOf(query.lang),
      ({ shop, params }, language) => jobPaper(shop, jobs(shop).get(params.id), 'card', language),
    ),
    'GET /job-orders/{id}/challan': may(
      'billing.read',
      ({ query }) => languageOf(query.lang),
      ({ shop, params }, language) =>
        jobPaper(shop, jobs(shop).get(params.id), 'challan', language),
    ),
    'PATCH /job-orders/{id}': may('billing.write', ({ shop, params, body, header }) => {
      // Has to run before changeJob: afterwards the version the caller started from would be held
      // against a job this very request had changed.
      checkSeen(shop, jobs(shop), params.id, header('X-Base-Version'))
      return sentJob(shop, changeJob(shop, params.id, body(jobChange)))
    }),
    'POST /job-orders/{id}/status': mayWorkOnJobs(({ shop, params, body, may: must }) => {
      // The body is read first because the right needed depends on the step asked for. Steps
      // outside WORK_STEPS need billing.write too, and that is asked before moveJob touches the
      // job.
      const move = body(moveInput)
      if (!WORK_STEPS.includes(move.status)) must('billing.write')
      return sentJob(shop, moveJob(shop, params.id, move))
    }),
    'POST /job-orders/{id}/advance': may('payments.write', (call) => {
      const { shop, params, body } = call
      // The payment that comes back is noted as its own original version. The job is read only
      // after that, so the answer is built from what is stored once the advance is in.
      const payment = takeJobAdvance(shop, params.id, body(advanceInput))
      noteVersion(call, 'payment', 'original', payment)
      return sentJob(shop, jobs(shop).get(params.id))
    }),
    'POST /job-orders/{id}/apply-advance': may('payments.write', ({ shop, params, body }) => {
      const { invoiceId } = body(z.object({ invoiceId: z.string().optional() }))
      return sentJob(shop, applyJobAdvance(shop, params.id, invoiceId))
    }),
    'POST /job-orders/{id}/convert-to-invoice': may('billing.write', ({ shop, params, body }) => {
      // Bills are made from a list of jobs, so this one goes in as a list of one.
      const asked = body(
        z.object({
          estimateServiceItemId: z.string().optional(),
          withSetup: z.boolean().optional(),
        }),
      )
      return { invoiceId: jobBills.make(shop, [params.id], asked).id }
    }),
  },

  nameables: {
    // Those that can still be moved on. The others are years of work, too many to be read for each bill.
    job_status: (shop) =>
      JOB_OPEN.flatMap((status) => jobs(shop).list({ where: { status }, newestFirst: true })).map(
        ({ id, number, itemName, serialNo, contactId }) => ({
          id,
          label: [number, itemName].join(' · '),
          words: [number, itemName, ...(serialNo ? [serialNo] : [])],
          contactId,
        }),
      ),
  },

  deeds: {
    'took a job': ['POST /job-orders'],
    'changed a job': ['PATCH /job-orders/{id}', 'POST /job-orders/{id}/status'],
    'took an advance': ['POST /job-orders/{id}/advance'],
    'used an advance on a bill': ['POST /job-orders/{id}/apply-advance'],
    'made a bill from a job': ['POST /job-orders/{id}/convert-to-invoice'],
  },
})
