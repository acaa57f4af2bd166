/*
 * Serves the manpower desk: keeps contracts for posts at a site, takes down the man-days of a
 * month, and makes the attendance sheet and the month's bill. Schemas here check shape and limits,
 * while the contract functions in core work out months and bills. A month is read with monthOf,
 * filled with saveMonth and turned into an invoice with billMonth.
 */
import { z } from 'zod'
import { languageOf } from '#/i18n/languageOf'
import { MANPOWER_KINDS, MONTH_RATES, MOST_DAYS, MOST_HEADS } from '#/desks/manpower/rules/contract'
import {
  billMonth,
  changeContract,
  listed,
  makeContract,
  monthOf,
  saveMonth,
  sentContract,
  setActive,
} from '../../core/manpower/contracts'
import { attendanceSheet } from '../../core/manpower/sheet'
import { seedManpower } from '../../demo/seedManpower'
import { area } from '../../frame/area'
import { bps, paise, readInput, text } from '../../frame/input'
import { evenLater, may } from '../../frame/rights'

/**
 * Year and month as 2026-04; 2026-13 and 2026-4 are refused. The same schema checks queries and
 * bodies.
 */
const month = z.string().regex(/^\d{4}-(0[1-9]|1[0-2])$/)
/**
 * Says which rates a month should use when they changed before it was billed. It may be left out.
 */
const rates = z.enum(MONTH_RATES).optional()

/**
 * A post that is kept must be sent with its id, as its man-days hang on it; a new one has none.
 * Reverse charge is accepted for the kind SECURITY alone.
 */
const contract = z
  .object({
    contactId: text(100),
    siteName: text(120),
    kind: z.enum(MANPOWER_KINDS.map(([kind]) => kind)),
    posts: z
      .array(
        z.object({
          id: text(40).optional(),
          post: text(60),
          shift: text(30),
          heads: z.int().min(1).max(MOST_HEADS),
          rateMonthPaise: paise,
        }),
      )
      .min(1)
      .max(100),
    workingDays: z.int().min(1).max(MOST_DAYS),
    pfBps: bps,
    esiBps: bps,
    bonusBps: bps,
    serviceChargeBps: bps,
    reverseCharge: z.boolean(),
  })
  .refine(
    ({ kind, reverseCharge }) => kind === 'SECURITY' || !reverseCharge,
    'Only security guards can be under reverse charge.',
  )

/**
 * The lists go together by place. They may be longer than a contract's 100 posts, because a month
 * can still hold days of posts that have since left the contract.
 */
const monthDays = z.object({
  month,
  mandays: z.array(z.int().min(0).max(MOST_HEADS)).max(200),
  posts: z.array(z.string()).max(200),
})

/**
 * Starting and stopping are one call with true or false. A change of contract passes the sender's
 * version on to changeContract, which gets it together with the new terms.
 */
export const answers = area({
  answers: {
    'GET /manpower/contracts': may('billing.read', ({ shop }) => ({ items: listed(shop) })),
    'POST /manpower/contracts': may('billing.write', ({ shop, body }) =>
      sentContract(shop, makeContract(shop, body(contract))),
    ),
    'PUT /manpower/contracts/{id}': may('billing.write', ({ shop, params, body, header }) =>
      sentContract(shop, changeContract(shop, params.id, body(contract), header('X-Base-Version'))),
    ),
    'POST /manpower/contracts/{id}/start': may('billing.write', ({ shop, params }) =>
      sentContract(shop, setActive(shop, params.id, true)),
    ),
    'POST /manpower/contracts/{id}/stop': may('billing.write', ({ shop, params }) =>
      sentContract(shop, setActive(shop, params.id, false)),
    ),
    'GET /manpower/contracts/{id}/month': may('billing.read', ({ shop, params, query }) =>
      monthOf(shop, params.id, readInput(month, query.month), readInput(rates, query.rates)),
    ),
    'PUT /manpower/contracts/{id}/month': evenLater('billing.write', ({ shop, params, body }) =>
      saveMonth(shop, params.id, body(monthDays)),
    ),
    'GET /manpower/contracts/{id}/sheet': may(
      'billing.read',
      ({ query }) => languageOf(query.lang),
      ({ shop, params, query }, language) =>
        attendanceSheet(shop, params.id, readInput(month, query.month), language),
    ),
    'POST /manpower/bill': may('billing.write', ({ shop, body }) => {
      const sent = body(z.object({ contractId: text(100), month, rates }))
      // The choice of rates goes along as sent, undefined if there was none, and the answer is
      // just the id of the bill.
      return { invoiceId: billMonth(shop, sent.contractId, sent.month, sent.rates) }
    }),
  },

  deeds: {
    'made a manpower contract': ['POST /manpower/contracts'],
    'changed a manpower contract': ['PUT /manpower/contracts/{id}'],
    'started a manpower contract again': ['POST /manpower/contracts/{id}/start'],
    'stopped a manpower contract': ['POST /manpower/contracts/{id}/stop'],
    'wrote down man-days': ['PUT /manpower/contracts/{id}/month'],
    'made a month’s bill for manpower': ['POST /manpower/bill'],
  },

  seed: seedManpower,
})
