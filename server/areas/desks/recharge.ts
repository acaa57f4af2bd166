/*
 * Answers the requests of the recharge desk: the day's sheet, jobs, the wallet, the till count,
 * bills and slips. Each body is first read through a zod schema, and the work is then handed to
 * the core recharge functions, which get the shop as their first argument. Reading asks for the
 * billing.read right and changing anything for billing.write. Loading the module also registers
 * the recharge entries with the books, before any request is answered.
 */
import { z } from 'zod'
import { languageOf } from '#/i18n/languageOf'
import { indiaDay } from '#/billing/indiaDay'
import {
  COMMISSION_SACS,
  jobProblem,
  MOST_JOBS,
  MOST_PAISE,
  RECHARGE_KINDS,
} from '#/desks/recharge/rules/job'
import { unmatchEntry } from '../../core/banking/reconcile'
import { keepInBooks } from '../../core/books/books'
import {
  billCommission,
  billFees,
  cancelJob,
  RECHARGE_INDEX,
  takeJob,
  unbilled,
} from '../../core/recharge/jobs'
import { rechargeSlip } from '../../core/recharge/slip'
import { PAID, rechargeSource } from '../../core/recharge/books'
import { closeDay, moveWallet, rechargeDay } from '../../core/recharge/wallet'
import { seedRecharge } from '../../demo/seedRecharge'
import { area } from '../../frame/area'
import { day, readInput, text } from '../../frame/input'
import { refuse } from '../../frame/refusal'
import { evenLater, may } from '../../frame/rights'

keepInBooks(rechargeSource)

/**
 * Whole paise from 0 to MOST_PAISE, so a fee or commission may be nothing but never negative.
 */
const paise = z.int().min(0).max(MOST_PAISE)

/**
 * The accepted kinds are the first item of each RECHARGE_KINDS pair, so a kind added to that table
 * is taken here too.
 */
const newJob = z.object({
  kind: z.enum(RECHARGE_KINDS.map(([kind]) => kind)),
  provider: text(60),
  target: text(40).optional(),
  refNo: text(40).optional(),
  contactId: text(100).optional(),
  customerName: text(200).optional(),
  facePaise: paise,
  feePaise: paise,
  commissionPaise: paise,
  useWallet: z.boolean(),
  payMode: z.enum(['CASH', 'ONLINE']),
})

/**
 * The direction lies in kind alone, which is why the amount starts at 1 and has no sign.
 */
const move = z.object({
  kind: z.enum(['TOPUP', 'WITHDRAW']),
  amountPaise: paise.min(1),
  cash: z.boolean(),
})

const bill = z.object({
  what: z.enum(['fees', 'commission']),
  contactId: text(100),
  ids: z.array(z.string()).min(1).max(MOST_JOBS),
  sac: z.enum(COMMISSION_SACS.map(([sac]) => sac)).default('998599'),
})

const tillCount = z.object({
  day,
  openingCashPaise: paise.optional(),
  countedCashPaise: paise,
})

export const answers = area({
  answers: {
    'GET /recharge/day': may('billing.read', ({ shop, query }) =>
      rechargeDay(shop, query.day ? readInput(day, query.day) : indiaDay(shop.db.now())),
    ),

    'GET /recharge/unbilled': may('billing.read', ({ shop }) => unbilled(shop)),

    'POST /recharge/jobs': evenLater('billing.write', ({ shop, body }) => {
      const sent = body(newJob)
      // The schema checks one field at a time; this looks at the whole job, and refuse ends the
      // request with a 422 before takeJob is reached.
      const problem = jobProblem(sent)
      if (problem) refuse(422, 'JOB_AMOUNT', problem)
      return takeJob(shop, sent)
    }),

    'POST /recharge/jobs/{id}/cancel': may('billing.write', ({ shop, params }) => {
      // A job can stand in the bank matching under two ids, its own and its own with PAID
      // appended. Both matches are undone before the job is cancelled.
      for (const transfer of [params.id, params.id + PAID]) unmatchEntry(shop, transfer)
      return cancelJob(shop, params.id)
    }),

    'POST /recharge/wallet': evenLater('billing.write', ({ shop, body }) =>
      moveWallet(shop, body(move)),
    ),

    'PUT /recharge/close': evenLater('billing.write', ({ shop, body }) =>
      closeDay(shop, body(tillCount)),
    ),

    'POST /recharge/bill': may('billing.write', ({ shop, body }) => {
      // What remains in asked is contactId and sac. Only a commission bill gets the sac; for fees
      // it is dropped, even when the sender gave one.
      const { what, ids, ...asked } = body(bill)
      return {
        invoiceId:
          what === 'fees' ? billFees(shop, ids, asked.contactId) : billCommission(shop, ids, asked),
      }
    }),

    'GET /recharge/jobs/{id}/slip': may(
      'billing.read',
      ({ query }) => languageOf(query.lang),
      ({ shop, params }, language) => rechargeSlip(shop, params.id, language),
    ),
  },

  deeds: {
    'took a recharge job': ['POST /recharge/jobs'],
    'cancelled a recharge job': ['POST /recharge/jobs/{id}/cancel'],
    'moved money of the recharge wallet': ['POST /recharge/wallet'],
    'counted the recharge till': ['PUT /recharge/close'],
    'made a bill for recharge jobs': ['POST /recharge/bill'],
  },

  tables: RECHARGE_INDEX,
  seed: seedRecharge,
})
