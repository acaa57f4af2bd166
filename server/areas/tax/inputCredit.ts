/*
 * Answers requests about credit for the tax on purchases: the portal's GSTR-2B list, the shop's
 * answers to suppliers' bills, the reversal for losses and the credit that lies in stock. A
 * handler checks its input, hands the shop and plain values to a core function and returns the
 * result. The routes that read ask for the right gst.read; the five that write ask for gst.file
 * and are named again under deeds by the same strings. Answers to bills are recorded by one
 * request and pushed by another.
 */
import { z } from 'zod'
import { import2b, itcMatch, summary2b } from '../../core/returns/gstr2b'
import { confirmReversal, lossReversal, withdrawReversal } from '../../core/returns/lossReversal'
import { stockCredit } from '../../core/returns/stockCredit'
import { answerBills, pushAnswers, supplierBills } from '../../core/returns/supplierBills'
import { needsRegistration } from '../../core/business/registrations'
import { csvOf } from '../../core/sheets/writeSheet'
import { area } from '../../frame/area'
import { day, paise, readInput, text } from '../../frame/input'
import { may } from '../../frame/rights'

/**
 * Two digits of the month, then four of the year: 072026 passes, while 132026 and 2026-07 do not.
 */
const month = z.string().regex(/^(0[1-9]|1[0-2])\d{4}$/)

/** The portal writes rupees, with their paise behind a point. */
const rupees = z
  .number()
  .min(-1e11)
  .max(1e11)
  .nullish()
  .transform((value) => Math.round((value ?? 0) * 100) + 0)

/**
 * Amounts come in as rupees and leave as whole paise. Each head is rounded before the four are
 * added, so taxPaise is a sum of integers. A missing amount counts as 0, a missing name becomes
 * null, and the "+ 0" in rupees turns the minus zero that Math.round gives for -0.001 into a plain
 * 0.
 */
const portalBill = z
  .object({
    supplierGstin: z.string().trim().max(15),
    supplierName: z.string().trim().max(200).nullish(),
    invoiceNumber: z.string().trim().max(60),
    invoiceDate: z.string().max(20),
    taxableValue: rupees,
    igst: rupees,
    cgst: rupees,
    sgst: rupees,
    cess: rupees,
    itcAvailable: z.boolean(),
  })
  .transform(({ taxableValue, igst, cgst, sgst, cess, supplierName = null, ...bill }) => ({
    ...bill,
    supplierName,
    taxablePaise: taxableValue,
    taxPaise: igst + cgst + sgst + cess,
  }))

const named = z.object({ supplierGstin: z.string(), invoiceNumber: z.string() })
const days = z.object({ from: day, to: day })

const ACTIONS = { ACCEPTED: 'Accepted', REJECTED: 'Rejected', PENDING: 'Pending' } as const

export const answers = area({
  module: 'gst-compliance',
  answers: {
    'POST /gst-returns/2b/import': may('gst.file', ({ shop, body }) => {
      const { invoices: bills, ...file } = body(
        z.object({
          period: month,
          sourceLabel: z.string().max(191),
          gstin: z.string().max(15),
          invoices: z.array(portalBill).min(1).max(50_000),
        }),
      )
      return import2b(shop, { ...file, bills })
    }),
    'GET /gst-returns/2b': may('gst.read', ({ shop, query }) =>
      summary2b(shop, query.period ?? ''),
    ),
    'GET /gst-returns/itc-match': may('gst.read', ({ shop, query }) =>
      itcMatch(shop, query.period ?? ''),
    ),

    'GET /gst-compliance/ims': may('gst.read', ({ shop, query }) =>
      supplierBills(shop, readInput(month, query.period)),
    ),
    'POST /gst-compliance/ims/actions': may('gst.file', ({ shop, body }) => {
      const { period, action, items } = body(
        z.object({
          period: month,
          action: z.enum(['ACCEPTED', 'REJECTED', 'PENDING']),
          items: z.array(named).min(1).max(50_000),
        }),
      )
      return answerBills(shop, period, action, items)
    }),
    'GET /gst-compliance/ims/export': may('gst.read', ({ shop, query }) => {
      const period = readInput(month, query.period)
      // The cells stand in the order of the headings below, so a new column has to be added in
      // both places. A bill without an answer is listed as "No action".
      const rows = supplierBills(shop, period).rows.map((row) => [
        row.supplierGstin,
        row.supplierName,
        row.invoiceNumber,
        row.action ? ACTIONS[row.action] : 'No action',
        { paise: row.itcPaise },
      ])
      return {
        fileName: `IMS-${period}.csv`,
        csv: csvOf([['GSTIN', 'Supplier', 'Bill number', 'Action', 'Credit'], ...rows]),
      }
    }),
    'POST /gst-compliance/ims/push': may('gst.file', ({ shop, body }) => {
      const { period } = body(z.object({ period: month }))
      // Asked before the push, under the same name that the seed in portal.ts sets.
      needsRegistration(shop, 'gstfiling')
      return { pushed: pushAnswers(shop, period) }
    }),

    'GET /billing-reports/gstr-3b/loss-reversal': may('gst.read', ({ shop, query }) =>
      lossReversal(shop, readInput(days, query)),
    ),
    'POST /billing-reports/gstr-3b/loss-reversal': may('gst.file', ({ shop, body }) => {
      // Within this handler month is the pair of from and to that is left of the body, and hides
      // the schema of the same name above.
      const { reason, amountPaise, ...month } = body(
        days.extend({ amountPaise: paise.optional(), reason: text(300).optional() }),
      )
      confirmReversal(shop, month, { reason, amountPaise })
    }),
    'DELETE /billing-reports/gstr-3b/loss-reversal': may('gst.file', ({ shop, query }) =>
      withdrawReversal(shop, readInput(days, query)),
    ),
    'GET /billing-reports/itc-stock': may('gst.read', ({ shop, query }) => {
      const { kind, asOn } = readInput(
        z.object({ kind: z.enum(['ITC-01', 'ITC-03']), asOn: day }),
        query,
      )
      return stockCredit(shop, kind, asOn)
    }),
  },

  deeds: {
    'worked on a GST return': [
      'POST /gst-returns/2b/import',
      'POST /gst-compliance/ims/actions',
      'POST /gst-compliance/ims/push',
      'POST /billing-reports/gstr-3b/loss-reversal',
      'DELETE /billing-reports/gstr-3b/loss-reversal',
    ],
  },
})
