/*
 * Answers the requests about jobs given to karigars: starting one, giving metal, taking work back,
 * striking out lines, closing, cancelling and paying, besides the ledger. The handlers turn what
 * was typed into stored units and leave the rules to the core functions, which take a job and
 * return the changed one. That returned job is passed on, through bookBar where metal came back or
 * a line was struck, and then to sentJob for the reply. Giving metal off a stock item needs a
 * right beyond the one for the job itself.
 */
import { randomUUID } from 'node:crypto'
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { mgToGrams } from '#/billing/jewelleryPrice'
import { checkPurity } from '#server/core/jewellery/fineMetal'
import {
  cancelJob,
  karigarJobs,
  sentJob,
  strikeOut,
  takeBack,
} from '#server/core/jewellery/karigarJobs'
import { karigarLedger, karigarStatement } from '#server/core/jewellery/karigarLedger'
import { payLabour } from '#server/core/jewellery/karigarPay'
import { bookBar, closeJob, giveMetal, sourcesOf } from '#server/core/jewellery/karigarStock'
import { registerNumber } from '#server/core/jewellery/registerNumber'
import { contacts } from '#server/core/parties/parties'
import { area } from '#server/frame/area'
import { paise, text } from '#server/frame/input'
import { may } from '#server/frame/rights'
import type { Shop } from '#server/frame/shop'
import { grams, percent, rupees, typedDay, words } from '#server/frame/typedInput'

/**
 * Purity is put in capitals, so 22k and 22K are stored alike. What makes a valid purity is checked
 * in the handler, not here.
 */
const newJob = z.object({
  contactId: z.string(),
  title: text(120),
  metal: z.enum(['GOLD', 'SILVER', 'PLATINUM']),
  purity: text(10).transform((typed) => typed.toUpperCase()),
  labourMode: z.enum(['PER_GRAM', 'PER_PIECE']),
  gstKind: z.enum(['METAL', 'DIAMOND', 'NONE']),
  labourRateRs: rupees.optional(),
  wastageAllowedPct: percent.optional(),
  dueOn: typedDay.optional(),
})

const metal = z.object({ weightG: grams, barId: z.string().nullish() })

/**
 * Each field may be left out, since finished work and scrap can come back together or apart.
 */
const back = z.object({
  description: words(120).optional(),
  pieces: z.int().min(0).max(100_000).optional(),
  netG: grams.optional(),
  scrapG: grams.optional(),
})

const closing = z.object({ notBackFineGrams: grams.optional() })

const reason = z.object({ reason: text(240) })

/**
 * Takes the moment once and derives the day from it, so the two always belong together. The moment
 * is in UTC and the day is India's: 20:00 UTC on 22 December is already the 23rd.
 */
const now = (shop: Shop) => {
  const at = new Date(shop.madeAt()).toISOString()
  return { at, day: indiaDay(at) }
}

export const answers = area({
  answers: {
    'GET /jewellery/karigar-jobs': may('catalog.read', ({ shop, query }) => {
      // What is given off a bar and does not come back is written off the stock.
      const sources = shop.can('inventory.write') ? sourcesOf(shop) : () => []
      // The status is tested on the job as it is sent, after sentJob. Without a status in the
      // query, jobs of every status are returned.
      return {
        items: karigarJobs(shop)
          .list({ newestFirst: true })
          .map((job) => ({ ...sentJob(shop, job), sources: sources(job) }))
          .filter(({ status }) => !query.status || status === query.status),
      }
    }),

    'POST /jewellery/karigar-jobs': may('catalog.read', ({ shop, body, log }) => {
      // A rate or allowance that was left out becomes 0 and a missing due day null, so the stored
      // job has a value for each.
      const { labourRateRs = 0, wastageAllowedPct = 0, dueOn = null, ...sent } = body(newJob)
      checkPurity(sent.purity)
      const { displayName } = contacts(shop).get(sent.contactId)
      // Taken after the purity and the contact are checked, so a refused job uses up no number.
      const number = registerNumber(shop, 'KJ', now(shop).day)
      log({ summary: 'started a karigar job', subject: `${number} · ${displayName}` })
      return sentJob(
        shop,
        karigarJobs(shop).add({
          ...sent,
          number,
          dueOn,
          allowedBps: wastageAllowedPct,
          labourRatePaise: labourRateRs,
          issues: [],
          receipts: [],
          closedOn: null,
          closedAt: null,
          cancelReason: null,
        }),
      )
    }),

    'POST /jewellery/karigar-jobs/{id}/issue': may('catalog.read', (call) => {
      const { shop, params, body, log } = call
      const { weightG: weightMg, barId = null } = body(metal)
      // Naming a bar takes metal out of the stock, so it needs the right to change stock as well.
      // Metal from outside the stock does not.
      if (barId) call.may('inventory.write')
      const job = karigarJobs(shop).get(params.id)
      const given = giveMetal(shop, job, { ...now(shop), weightMg, barId })
      // Logged after giveMetal, so an issue that it refuses is not logged as given.
      log({
        summary: 'gave metal to a karigar',
        subject: `${job.number} · ${mgToGrams(weightMg)} g`,
      })
      return sentJob(shop, given)
    }),

    'POST /jewellery/karigar-jobs/{id}/receive': may('catalog.read', ({ shop, params, body }) => {
      // Weights and pieces that were left out count as zero, so takeBack gets a full set of
      // numbers.
      const { description = null, pieces = 0, netG: netMg = 0, scrapG: scrapMg = 0 } = body(back)
      const { at, day: receivedOn } = now(shop)
      const came = { at, receivedOn, description, pieces, netMg, scrapMg }
      const job = takeBack(shop, karigarJobs(shop).get(params.id), came, randomUUID())
      // The receipt has to be on the job before bookBar sees it, because the shelf is brought in
      // line with the job's lines. Passing the job as it was before would miss what just came.
      return sentJob(shop, bookBar(shop, job))
    }),

    'POST /jewellery/karigar-jobs/{id}/{kind}/{line}/void': may(
      'catalog.read',
      ({ shop, params, body }) => {
        const kind = params.kind === 'issues' ? 'issues' : 'receipts'
        const struck = { kind, lineId: params.line, reason: body(reason).reason } as const
        // Same order as for a receipt: the line is struck out first, then the bar is set right
        // from the job that remains.
        return sentJob(
          shop,
          bookBar(shop, strikeOut(shop, karigarJobs(shop).get(params.id), struck)),
        )
      },
    ),

    'POST /jewellery/karigar-jobs/{id}/close': may('catalog.read', ({ shop, params, body }) => {
      // The pure weight that the user accepts as lost. If it no longer matches, closeJob refuses:
      // with 1.374 g missing, a sent 40.304 does not close the job.
      const { notBackFineGrams: notBackMg = null } = body(closing)
      const job = karigarJobs(shop).get(params.id)
      return sentJob(shop, closeJob(shop, job, { ...now(shop), notBackMg }))
    }),

    'POST /jewellery/karigar-jobs/{id}/cancel': may('catalog.read', ({ shop, params, body }) =>
      sentJob(shop, cancelJob(shop, karigarJobs(shop).get(params.id), body(reason).reason)),
    ),

    'POST /jewellery/karigar-jobs/{id}/pay': may('finance.write', ({ shop, params, body, log }) => {
      // The amount is already in paise here, unlike the rate typed in rupees, and a payment of
      // zero is refused.
      const paid = body(
        z.object({ amountPaise: paise.min(1), mode: z.enum(['CASH', 'UPI', 'BANK']) }),
      )
      const job = karigarJobs(shop).get(params.id)
      const { amountPaise } = paid
      log({
        summary: 'paid a karigar',
        subject: `${job.number} · ${contacts(shop.whole).get(job.contactId).displayName}`,
        amountPaise,
      })
      // The payment becomes an expense, and the totals in the reply already count it as paid.
      return sentJob(shop, payLabour(shop, job, paid))
    }),

    'GET /jewellery/karigar-ledger': may('catalog.read', ({ shop }) => karigarLedger(shop)),

    'GET /jewellery/karigar-ledger/{contactId}': may('catalog.read', ({ shop, params, query }) =>
      karigarStatement(shop, params.contactId, query.metal ?? ''),
    ),
  },

  deeds: {
    'gave a karigar work': ['POST /jewellery/karigar-jobs'],
    'gave a karigar metal': ['POST /jewellery/karigar-jobs/{id}/issue'],
    'paid a karigar': ['POST /jewellery/karigar-jobs/{id}/pay'],
    'took work back from a karigar': ['POST /jewellery/karigar-jobs/{id}/receive'],
    'struck out a line of a karigar job': ['POST /jewellery/karigar-jobs/{id}/{kind}/{line}/void'],
    'closed a karigar job': ['POST /jewellery/karigar-jobs/{id}/close'],
    'cancelled a karigar job': ['POST /jewellery/karigar-jobs/{id}/cancel'],
  },
})
