/*
 * Answers a shop's requests about its GST: the tax of given days, the rows and file of a return,
 * questions about rates and credit, and the filings. A reading turns the query into days or a
 * period and hands them to the core functions, which work out the figures. An answer to a question
 * first finds the questioned bill line, then writes the correcting paper where one is needed, and
 * last stores the answer. The same area also does a set of jobs every minute, and each answer
 * stands behind a right or a list of roles.
 */
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { isArn } from '#/billing/typedFields'
import { addDays } from '#/billing/lawDays'
import type {
  ClosePeriodPreview,
  GstFlag,
  ReturnRange,
  RuleSetAside,
  SameGstin,
  TaxSummary,
} from '#/tax/returns/client'
import { keepInBooks } from '../../core/books/books'
import { type Days, FIRST_DAY } from '../../core/books/voucher'
import { monthsUpTo, yearUpTo } from '../../core/books/years'
import { bills } from '../../core/bills/bills'
import { businessOf } from '../../core/business/business'
import { reissue } from '../../core/bills/reissue'
import { noteVersion } from '../../core/changes/history'
import { correctRate } from '../../core/notes/correctRate'
import { daysAsked } from '../../core/figures/periods'
import { noteLapse } from '../../core/figures/turnover'
import { creditLostSource, loseOlderCredit } from '../../core/returns/creditLost'
import { creditUsedSource, setOffFiled } from '../../core/returns/creditUsed'
import {
  creditQuestion,
  giveUpCredit,
  lostCredit,
  NO_SUPPLIER_GSTIN,
} from '../../core/returns/creditQuestions'
import { addTaxes, noTaxes, taxOf } from '../../core/returns/documents'
import { soldThroughApps } from '../../core/returns/gstr1'
import { untoldWarning, gstr3bOf } from '../../core/returns/gstr3b'
import { toldEntries } from '../../core/returns/moved'
import { daysOfPeriod } from '../../core/returns/periods'
import {
  correctedDrafts,
  questionedLine,
  rateAnswers,
  rateQuestions,
} from '../../core/returns/rateQuestions'
import { salesReturn } from '../../core/returns/salesReturn'
import { sharedReturns } from '../../core/returns/sameGstin'
import {
  gstFilings,
  keepToldOfOlder,
  payableOfFiling,
  prepareFiling,
  recordFiled,
} from '../../core/returns/toFile'
import { withPaid } from '../../core/returns/taxPaidFor'
import { rulesSetAside } from '../../core/settings/rulesSetAside'
import { claimedUnaccepted } from '../../core/returns/supplierBills'
import { warningsOf } from '../../core/returns/warnings'
import { area, type Member } from '../../frame/area'
import { bps, text } from '../../frame/input'
import { pageOf } from '../../frame/pages'
import { may, only } from '../../frame/rights'
import type { Shop } from '../../frame/shop'

// Runs once, when this module is loaded, so the books know both credit sources from then on.
keepInBooks(creditUsedSource, creditLostSource)

/**
 * A period is six digits, or Q1 to Q4 followed by four digits: Q32026 passes and Q52026 is
 * refused.
 */
const ofReturn = z.object({
  returnType: z.enum(['GSTR1', 'GSTR3B']),
  period: z.string().regex(/^(\d{6}|Q[1-4]\d{4})$/),
})

/**
 * isArn sees the number as it was typed; trimming and capitals come after the check, so the stored
 * form is the same however the letters were sent.
 */
const filed = z.object({
  arn: z
    .string()
    .refine(isArn, 'The ARN is 8 to 32 letters and digits.')
    .transform((arn) => arn.trim().toUpperCase()),
  note: z.string().trim().max(500).optional(),
})

/**
 * Without an HSN code only the rate is corrected. A note of nothing but spaces is trimmed to an
 * empty one, and correction() then writes its own reason.
 */
const corrected = z.object({
  correctedRateBps: bps,
  correctedHsnCode: z
    .string()
    .regex(/^\d{4,8}$/, 'HSN is 4 to 8 digits.')
    .optional(),
  note: z.string().trim().max(2000).optional(),
})

const isAccountant = ({ role }: Pick<Member, 'role'>) => role === 'accountant' || role === 'ca'

/**
 * Gives a rule that was set aside the shape of a flag, so it can stand in one list with the
 * questions on bills. It belongs to no bill line, hence the nulls.
 */
const asFlag = (rule: RuleSetAside): GstFlag => ({
  id: rule.id,
  reason: rule.reason,
  engineRateBps: null,
  line: null,
  rule,
})

/**
 * Turns the checked body into a rate, a code and one reason that is never empty. 500 with code
 * 9003 and no note gives "GST rate corrected to 5%, HSN 9003"; a typed note replaces the first
 * part, and the code is still added.
 */
function correction({ correctedRateBps, correctedHsnCode, note }: z.output<typeof corrected>) {
  const code = correctedHsnCode ? `, HSN ${correctedHsnCode}` : ''
  const reason = `${note || `GST rate corrected to ${correctedRateBps / 100}%`}${code}`
  return { rateBps: correctedRateBps, hsnCode: correctedHsnCode, reason }
}

/** The application sends moments by the clock of Greenwich; what it means are their days. */
const daysOf = (shop: Shop, { from, to }: Partial<ReturnRange>): Days =>
  daysAsked({ from: from?.slice(0, 10) ?? '', to: to?.slice(0, 10) ?? '' }, shop.db.now())

/** The tax on sales as the returns of these days tell it: what came after one was made stands in the next. */
function taxSummary(shop: Shop, days: Days): TaxSummary {
  // Each tally needs an object of its own, because addTaxes adds into the one it is given.
  const [bills, notes, billless, all] = [noTaxes(), noTaxes(), noTaxes(), noTaxes()]
  for (const { table, type, taxes } of toldEntries(shop, days).entries) {
    // Entries of other tables count neither in a kind nor in the total.
    if (table !== 'taxed' && table !== 'zeroRated') continue
    const isBillless = type === 'advance-tax' || type === 'other-income'
    // An entry goes to exactly one of the three kinds; whatever is neither a credit note nor
    // billless counts as a bill.
    addTaxes(type === 'credit-note' ? notes : isBillless ? billless : bills, taxes)
    // Adding the same entry here keeps the net tax equal to the sum of the three kinds.
    addTaxes(all, taxes)
  }
  // Credit notes lower the total, so their tally is below zero and its sign is turned for showing.
  // With bills at 18000 and notes at -1800, creditTaxPaise is 1800 and netTaxPaise 16200. Taking
  // it from 0 leaves an empty tally at 0, not -0.
  return {
    invoiceTaxPaise: taxOf(bills),
    creditTaxPaise: 0 - taxOf(notes),
    billlessTaxPaise: taxOf(billless),
    cgstPaise: all.CGST,
    sgstPaise: all.SGST,
    utgstPaise: all.UTGST,
    igstPaise: all.IGST,
    netTaxPaise: taxOf(all),
  }
}

/**
 * Reads the same salesReturn that the GSTR-1 answers read, so the counts here are those of its
 * rows. A blocker alone stops exportReady; warnings are shown beside it and hold nothing up.
 */
function preCheck(shop: Shop, days: Days): ClosePeriodPreview {
  const { rows, netTaxPaise, blockers } = salesReturn(shop, days)
  return {
    exportReady: blockers.length === 0,
    rowCounts: { b2b: rows.b2b.length, creditNotes: rows.cdnr.length + rows.cdnur.length },
    tax: { netTaxPaise },
    blockers,
    warnings: warningsOf(shop, days, blockers.length > 0, rows.b2b),
  }
}

export const answers = area({
  module: 'gst-compliance',
  // These jobs come round again and again, so each must bear being repeated when nothing has
  // changed. They run one after another: if one throws, those below it are not reached in that
  // round.
  everyMinute: (shop) => {
    keepToldOfOlder(shop)
    setOffFiled(shop)
    loseOlderCredit(shop)
    noteLapse(shop)
  },
  answers: {
    'GET /billing-reports/tax-summary': may('gst.read', ({ shop, query }) =>
      taxSummary(shop, daysOf(shop, query)),
    ),
    'GET /billing-reports/close-period-preview': may('gst.read', ({ shop, query }) =>
      preCheck(shop, daysOf(shop, query)),
    ),
    'GET /billing-reports/gstr-1': may(
      'gst.read',
      ({ shop, query }) => salesReturn(shop, daysOf(shop, query)).rows,
    ),
    'GET /billing-reports/gstr-1-draft': may(
      'gst.read',
      ({ shop, query }) => salesReturn(shop, daysOf(shop, query)).draft,
    ),
    'GET /billing-reports/gstr-3b': may('gst.read', ({ shop, query }) => {
      // Worked out once, so that all four parts speak of the same days.
      const days = daysOf(shop, query)
      return {
        ...gstr3bOf(shop, days),
        appSupplies: { taxableAmountPaise: soldThroughApps(shop, days) },
        notAccepted: claimedUnaccepted(shop, days),
        untoldCredit: untoldWarning(shop, days),
      }
    }),
    'GET /billing-reports/gstr-1-export': may(
      'gst.read',
      ({ shop, query }) => salesReturn(shop, daysOfPeriod(query.period ?? '')).file,
    ),

    'GET /gst-review/flags': may(
      'gst.read',
      ({ shop }) => rateQuestions(shop, indiaDay(shop.db.now())),
      ({ shop, user, query }, ofBills) => {
        // The second function gets what the first one returned as ofBills and adds the questions
        // that do not come from a rate on a bill.
        const lastYear = monthsUpTo(indiaDay(shop.db.now()))
        // Rules set aside come first and are shown to the accountant and the CA only. The lists
        // are joined before pageOf cuts them, so the pages run across all three.
        const questions = [
          ...(isAccountant(user) ? rulesSetAside(shop).map(asFlag) : []),
          ...ofBills,
          ...lostCredit(shop, lastYear).map(creditQuestion),
        ]
        // The drafts stand outside the paging and come with every page.
        return { ...pageOf(query, questions, 25), drafts: correctedDrafts(shop) }
      },
    ),
    'POST /gst-review/flags/acknowledge-reason': only(
      ['owner', 'accountant', 'ca'],
      ({ shop, body }) => {
        // Called for its check alone: no other reason code gets past this line.
        body(z.object({ reasonCode: z.literal(NO_SUPPLIER_GSTIN) }))
        // Of this year the supplier may still be asked.
        const thisYear = yearUpTo(indiaDay(shop.db.now()))
        // Ends on the day before this year begins: for a year from 2026-04-01 the last day given
        // up is 2026-03-31.
        return giveUpCredit(shop, { from: FIRST_DAY, to: addDays(thisYear.from, -1)! })
      },
    ),
    'POST /gst-review/flags/{id}/acknowledge': only(['owner'], ({ shop, params, body, log }) => {
      const { note } = body(z.object({ note: text(2000).min(3) }))
      // The path names the question; this finds its bill and line before anything is logged or
      // stored.
      const { bill, line } = questionedLine(shop, params.id)
      log({ subject: `${bill.invoiceNumber} · ${line.sourceName}`, reason: note })
      return rateAnswers(shop).add({ note }, line.id)
    }),
    'POST /gst-review/flags/{id}/correct': only(['owner'], ({ shop, params, body }) => {
      // The body is checked before the line is looked up and before any note is written.
      const sent = correction(body(corrected))
      const { bill, line } = questionedLine(shop, params.id)
      const note = correctRate(shop, { billId: bill.id, lineId: line.id, ...sent })
      // A correction gives either a debit note or a credit note, and only the one that was made
      // carries its own number field.
      const number = 'debitNoteNumber' in note ? note.debitNoteNumber : note.creditNoteNumber
      // Comes after correctRate because the answer quotes the number of the note.
      rateAnswers(shop).add({ note: `Corrected by ${number}. ${sent.reason}` }, params.id)
      return { correction: { number } }
    }),
    'POST /gst-review/flags/{id}/cancel-reissue': only(['owner'], (call) => {
      const { shop, params, body } = call
      const { rateBps, hsnCode, reason } = correction(body(corrected))
      const { bill, line } = questionedLine(shop, params.id)
      // Without a code the key is left out altogether, rather than sent as undefined, so the
      // change speaks of the rate alone.
      const change = { gstRateBps: rateBps, ...(hsnCode && { hsnCode }) }
      const draft = reissue(shop, bill.id, line.id, change, reason)
      // Stored under the bill, together with the draft that takes its place.
      rateAnswers(shop).add({ note: reason, draftId: draft.id }, bill.id)
      // The bill is read again here for its state after the reissue, while before holds what was
      // read ahead of it. Moving the first reading below reissue would lose that difference.
      noteVersion(call, 'invoice', 'cancel', bills(shop).get(bill.id), { before: bill, reason })
      return { draftId: draft.id }
    }),

    'GET /gst-returns': may('gst.read', ({ shop }) => ({
      filings: gstFilings(shop).map((filing) => withPaid(shop, filing)),
    })),
    'GET /gst-returns/same-gstin': may('gst.read', ({ shop, user, query }) => ({
      shops: sharedReturns(shop, user.id).flatMap((other): SameGstin | [] => {
        const days = daysOfPeriod(query.period ?? '')
        // An empty list makes flatMap drop the shop, so shops with nothing to tell for the period
        // are not listed.
        if (toldEntries(other, days).entries.length === 0) return []
        const { tradeName, legalName } = businessOf(other)
        // Of another shop only its name and net tax are given out. An empty trade name falls back
        // to the legal one.
        return { name: tradeName || legalName, taxPaise: taxSummary(other, days).netTaxPaise }
      }),
    })),
    'POST /gst-returns/prepare': may('gst.file', ({ shop, body }) => {
      const { returnType, period } = body(ofReturn)
      return prepareFiling(shop, returnType, period)
    }),
    'POST /gst-returns/{id}/mark-filed': may('gst.file', ({ shop, params, body }) =>
      recordFiled(shop, params.id, body(filed).arn),
    ),
    'GET /gst-returns/{id}/net-payable': may('gst.read', ({ shop, params }) =>
      payableOfFiling(shop, params.id),
    ),
  },

  deeds: {
    'answered a GST question': [
      'POST /gst-review/flags/{id}/acknowledge',
      'POST /gst-review/flags/acknowledge-reason',
      'POST /gst-review/flags/{id}/correct',
      'POST /gst-review/flags/{id}/cancel-reissue',
    ],
    'worked on a GST return': ['POST /gst-returns/prepare'],
    'filed a GST return': ['POST /gst-returns/{id}/mark-filed'],
  },
})
