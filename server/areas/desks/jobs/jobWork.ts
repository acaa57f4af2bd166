/*
 * Takes the requests on material handed to outside workers: giving it out, taking work back,
 * paying labour, closing, and the register as a list or file. Bodies are checked and turned into
 * the stored field names here, while the functions of core's jobWork carry out the changes. Their
 * result goes through sentWork on the way out, so the writing routes answer with the job in the
 * same form.
 */
import { randomUUID } from 'node:crypto'
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { languageOf } from '#/i18n/languageOf'
import { jobWorkFile } from '#server/core/jobs/workers/jobWorkFile'
import {
  cancelBack,
  closeWork,
  findDue,
  payWork,
  sentWork,
  takeBack,
  type Work,
  workerLedger,
  works,
} from '#server/core/jobs/workers/jobWork'
import { giveNumber } from '#server/core/documents/numbers'
import { contacts } from '#server/core/parties/parties'
import { fileFormat } from '#server/core/reports/askedFile'
import { signedMillis } from '#server/core/stock/stock'
import { seedJobWork } from '#server/demo/seedJobWork'
import { area } from '#server/frame/area'
import { paise, quantity, readInput, text } from '#server/frame/input'
import { may } from '#server/frame/rights'
import type { Shop } from '#server/frame/shop'

/**
 * Turns the quantity into a number, so that later checks can compare it with 0; one that
 * signedMillis gives no value for counts as 0.
 */
const millis = quantity.transform((sent) => signedMillis(sent) ?? 0)
/**
 * Upper case on both giving and taking back makes 'mtr' and 'MTR' the same unit.
 */
const unit = text(10).toUpperCase()

/**
 * Issues may be left out, so a job can begin with no material given, but an issue that is listed
 * needs more than 0.
 */
const newWork = z.object({
  contactId: z.string(),
  kind: z.enum(['JOB_WORK', 'SUB_CONTRACT']),
  title: text(200),
  issues: z
    .array(
      z.object({
        itemName: text(200),
        unit,
        qty: millis.refine((given) => given > 0, 'Give more than nothing.'),
      }),
    )
    .max(20)
    .default([]),
})

/**
 * Amounts left out count as 0, so a receipt can carry only labour, or only returned material.
 */
const receipt = z.object({
  unit,
  finishedName: text(200).nullish(),
  finishedPieces: z.int().min(0).max(999_999).default(0),
  used: millis.default(0),
  wastage: millis.default(0),
  returned: millis.default(0),
  labourPaise: paise.default(0),
})

const payment = z.object({
  amountPaise: paise.min(1),
  paymentSource: z.enum(['CASH', 'UPI', 'BANK']).default('CASH'),
})

/**
 * What is due is worked out once for the shop, before the filter, and shared by all the jobs
 * listed: a surplus on one job can lower the due of another, even one the status leaves out.
 * Without a status, all jobs are kept.
 */
function sentWorks(shop: Shop, status?: string) {
  const dueOn = findDue(shop)
  return works(shop)
    .list({ newestFirst: true })
    .filter((work) => !status || work.status === status)
    .map((work) => sentWork(shop, work, dueOn))
}

export const answers = area({
  seed: seedJobWork,
  answers: {
    'GET /job-work': may('purchases.read', ({ shop, query }) => ({
      items: sentWorks(shop, query.status),
    })),
    'GET /job-work/ledger': may('purchases.read', ({ shop }) => ({ items: workerLedger(shop) })),
    'GET /job-work/export': may(
      'purchases.read',
      async ({ shop, query }) => {
        // The format is read before the register is built, so a bad one costs no work. No status
        // is passed, so closed jobs are in the file too.
        const format = readInput(fileFormat, query.format)
        const register = sentWorks(shop)
        return jobWorkFile(shop, register, format, await languageOf(query.lang))
      },
      (_, file) => file,
    ),

    'POST /job-work': may('purchases.write', ({ shop, body }) => {
      const { issues, ...sent } = body(newWork)
      const day = indiaDay(shop.madeAt())
      // Made before the record, because the number is given out against the same id that the work
      // is then stored under.
      const id = randomUUID()
      // Each issue's qty is stored as millis and stamped with today, the day its time with the
      // worker counts from.
      const work: Work = {
        ...sent,
        contactId: contacts(shop).get(sent.contactId).id,
        number: giveNumber(shop, { documentType: 'job-work', id, date: day }),
        status: 'OPEN',
        given: issues.map(({ qty, ...given }) => ({ ...given, millis: qty, day })),
        cameBack: [],
        expenseIds: [],
        closeNote: null,
      }
      return sentWork(shop, works(shop).add(work, id))
    }),
    'POST /job-work/{id}/receive': may('purchases.write', ({ shop, params, body }) => {
      // The names sent differ from those stored, so they are taken apart here; unit and
      // labourPaise pass through as they are.
      const { finishedPieces, finishedName, used, wastage, returned, ...sent } = body(receipt)
      const back = takeBack(shop, params.id, {
        ...sent,
        finishedName: finishedName ?? null,
        pieces: finishedPieces,
        usedMillis: used,
        wastedMillis: wastage,
        returnedMillis: returned,
      })
      return sentWork(shop, back)
    }),
    'POST /job-work/{id}/receipts/{at}/void': may('purchases.write', ({ shop, params }) =>
      sentWork(shop, cancelBack(shop, params.id, Number(params.at))),
    ),
    'POST /job-work/{id}/pay': may('purchases.write', ({ shop, params, body, log }) => {
      // Logged only after payWork has run, so a payment that it throws on leaves no entry.
      const paid = body(payment)
      const work = sentWork(shop, payWork(shop, params.id, paid))
      log({ amountPaise: paid.amountPaise, subject: work.workerName })
      return work
    }),
    'POST /job-work/{id}/close': may('purchases.write', ({ shop, params, body }) => {
      const { note } = body(z.object({ note: text(200).nullish() }))
      return sentWork(shop, closeWork(shop, params.id, note ?? null))
    }),
  },

  deeds: {
    'gave material to a worker': ['POST /job-work'],
    'took back work from a worker': ['POST /job-work/{id}/receive'],
    'took back an entry of job work': ['POST /job-work/{id}/receipts/{at}/void'],
    'paid a worker': ['POST /job-work/{id}/pay'],
    'closed job work': ['POST /job-work/{id}/close'],
  },
})
