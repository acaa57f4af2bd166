/*
 * Answers the accounting requests: day book, ledgers, trial balance, hand-written journal entries,
 * statements and exports. Each route names the right it needs and a handler, which reads the
 * input, settles the days by the shop's own clock and leaves the figures to the core modules.
 * Writing a journal entry is the one route here that changes the books, and its checks run before
 * anything is written.
 */
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { JOURNAL_ACCOUNTS } from '#/books/accounting/rules/bookWords'
import { accountLedger, accountOfCode, chartOfAccounts } from '../../core/books/accountLedger'
import { keepInBooks } from '../../core/books/books'
import { checkYearOpen } from '../../core/books/closedYears'
import { dayBook } from '../../core/books/dayBook'
import { journalSource, sideOf, writeJournal } from '../../core/books/journals'
import { tallyMasters, tallyVouchers } from '../../core/books/tally'
import { trialBalance } from '../../core/books/trialBalance'
import type { Days } from '../../core/books/voucher'
import { monthsUpTo, yearUpTo } from '../../core/books/years'
import { forOthers } from '../../core/figures/forOthers'
import { kitchenStock } from '../../core/figures/kitchenStock'
import {
  balanceSheet,
  cashFlow,
  comparedProfitLoss,
  notTakenInOf,
  profitLoss,
} from '../../core/figures/statements'
import { daysAsked } from '../../core/figures/periods'
import { STATEMENTS, statementTable } from '../../core/reports/statementFiles'
import { ofShop, tableFile } from '../../core/reports/tableFile'
import { area } from '../../frame/area'
import { day, paise, readInput, text, wholeNumber } from '../../frame/input'
import { refuse } from '../../frame/refusal'
import { may } from '../../frame/rights'
import type { Shop } from '../../frame/shop'

// Runs as the module loads, so importing it is what hands the journal entries to the books.
keepInBooks(journalSource)

/**
 * Caps the day book's page size: a limit of 5,000 becomes 200, and 0 becomes 1.
 */
const MOST_PER_PAGE = 200

const today = (shop: Shop): string => indiaDay(shop.db.now())

/** The days that are asked for, else the financial year so far; with a last day alone, the year up to that. */
function daysOr(shop: Shop, { from, to }: { from?: string; to?: string }): Days {
  const now = shop.db.now()
  // The last day is settled first, since both branches below build on it. `||` makes an empty `to`
  // count as left out, so it becomes today.
  const asked = daysAsked({ to: to || today(shop) }, now)
  return from ? daysAsked({ ...asked, from }, now) : yearUpTo(asked.to)
}

/**
 * Compares the days as text, which works because year-month-day strings sort in calendar order.
 * Today itself passes.
 */
function checkDayCame(shop: Shop, asked: string): void {
  if (asked > today(shop)) {
    refuse(422, 'DAY_TO_COME', 'That day is still to come. Choose today or an earlier one.')
  }
}

/**
 * Exactly one side may be zero: 500 and 0 passes, while 0 and 0 or 500 and 300 is refused. The
 * defaults let a caller leave out the unused side.
 */
const journalLine = z
  .object({
    accountCode: z.enum(JOURNAL_ACCOUNTS, 'That account cannot be chosen in a journal entry.'),
    debitPaise: paise.default(0),
    creditPaise: paise.default(0),
  })
  .refine(
    ({ debitPaise, creditPaise }) => (debitPaise === 0) !== (creditPaise === 0),
    'Each line is either a debit or a credit.',
  )

const entry = z.object({
  entryDate: day,
  narration: text(),
  lines: z.array(journalLine).min(2).max(20),
})

const exported = z.object({
  report: z.enum(STATEMENTS),
  format: z.enum(['pdf', 'xlsx', 'csv']),
})

export const answers = area({
  module: 'accounting',
  answers: {
    'GET /accounting/daybook': may('accounting.read', ({ shop, query }) =>
      dayBook(
        shop,
        monthsUpTo(today(shop)),
        Math.max(wholeNumber(query.page, 1, 1_000_000), 1),
        Math.min(Math.max(wholeNumber(query.limit, 50, 1_000_000), 1), MOST_PER_PAGE),
      ),
    ),
    'GET /accounting/ledgers': may('accounting.read', ({ shop }) => ({
      accounts: chartOfAccounts(shop, monthsUpTo(today(shop))),
    })),
    'GET /accounting/ledgers/{id}': may('accounting.read', ({ shop, params, query }) =>
      accountLedger(
        shop,
        accountOfCode(params.id) ?? refuse(404, 'NO_ACCOUNT', 'There is no such account.'),
        monthsUpTo(today(shop)),
        Math.max(wholeNumber(query.limit, 1000, 1_000_000), 1),
      ),
    ),
    'GET /accounting/trial-balance': may('accounting.read', ({ shop, query }) =>
      trialBalance(shop, query.asOf ? readInput(day, query.asOf) : today(shop)),
    ),

    'POST /accounting/journal': may('accounting.write', ({ shop, body, log }) => {
      const { entryDate, narration, lines } = body(entry)
      // Both checks come before the write, so an entry for a closed year or a coming day leaves no
      // trace in the books.
      checkYearOpen(shop, entryDate)
      checkDayCame(shop, entryDate)
      // From here a debit is positive and a credit negative. The `!` holds as long as
      // accountOfCode knows each code in JOURNAL_ACCOUNTS, which the schema has already enforced.
      const amounts = lines.map(({ accountCode, debitPaise, creditPaise }) => ({
        account: accountOfCode(accountCode)!,
        paise: debitPaise - creditPaise,
      }))
      // Signed amounts that balance add up to zero: 1,000 − 600 − 400 passes, 1,000 − 600 leaves
      // 400 and is refused.
      if (amounts.reduce((sum, line) => sum + line.paise, 0) !== 0) {
        refuse(
          422,
          'SIDES_DIFFER',
          'Debits and credits must come to the same amount. Check the amounts.',
        )
      }
      const { id, number } = writeJournal(shop, { day: entryDate, narration, lines: amounts })
      // The signed sum is zero by now, so the log and the answer need the total of one side.
      const totalDebitPaise = sideOf(amounts)
      log({ subject: number, amountPaise: totalDebitPaise })
      return { id, voucherNumber: number, totalDebitPaise }
    }),

    'GET /accounting/reports/profit-loss': may('accounting.reports', ({ shop, query }) => {
      const days = daysOr(shop, query)
      const statement = query.compare === 'true' ? comparedProfitLoss : profitLoss
      // Later spreads win over earlier ones, so a field name shared by two of these parts would
      // silently replace the first. Stock is taken at the last day, the other parts over the whole
      // span.
      return {
        ...statement(shop, days),
        ...forOthers(shop, days),
        ...kitchenStock(shop, days.to),
        notTakenInCount: notTakenInOf(shop, days),
      }
    }),
    'GET /accounting/reports/balance-sheet': may('accounting.reports', ({ shop, query }) => {
      const asOf = query.asOf ? readInput(day, query.asOf) : today(shop)
      checkDayCame(shop, asOf)
      return balanceSheet(shop, asOf)
    }),
    'GET /accounting/reports/cash-flow': may('accounting.reports', ({ shop, query }) =>
      cashFlow(shop, daysOr(shop, query)),
    ),
    'GET /accounting/tally-export': may(
      'accounting.reports',
      async ({ shop, query }) =>
        query.part === 'masters' ? tallyMasters(shop) : tallyVouchers(shop, daysOr(shop, query)),
      ({ log }, xml) => {
        // All customers and all bills leave the shop with it.
        log({
          type: 'DATA_EXPORTED',
          summary: 'took a copy of the shop’s data',
          subject: 'Tally',
        })
        return new Response(xml, { headers: { 'Content-Type': 'application/xml; charset=utf-8' } })
      },
    ),
    'GET /accounting/reports/export': may(
      'accounting.reports',
      ({ shop, query }) => {
        // Checks just the report and the format; the days are read from the same query by daysOr.
        const { report, format } = readInput(exported, query)
        return tableFile(ofShop(shop, statementTable(shop, report, daysOr(shop, query), format)))
      },
      (_, file) => file,
    ),
  },

  deeds: {
    'wrote a journal entry': ['POST /accounting/journal'],
  },
})
