/*
 * Loads the entries of one side, expenses or other income, and brings both to the same SidePage
 * shape, so that a screen can show either. Expenses take their categories from a request of their
 * own, income from the rows just loaded.
 */
import { type Expense, listExpenseCategories, listExpenses, listOtherIncome } from './client'
import type { EntryListRow, EntrySummary } from './rules/entryRow'
import type { Side } from './rules/sideTexts'

/** What a side's screen shows. */
export interface SidePage {
  rows: readonly EntryListRow[]
  summary: EntrySummary
  /** Of all entries, also those that are not among the rows. */
  count: number
  /** Categories that the shop has used. */
  used: readonly string[]
}

const isText = (text: string | null): text is string => Boolean(text)

/**
 * The expense's own fields stay on the row beside the common names. A missing rate or TDS becomes
 * 0.
 */
const rowOfExpense = (expense: Expense): EntryListRow => ({
  ...expense,
  date: expense.expenseDate,
  party: expense.vendorName,
  source: expense.paymentSource,
  gstPaise: expense.inputGstPaise,
  gstRateBps: expense.gstRateBps ?? 0,
  tdsPaise: expense.tdsPaise ?? 0,
})

async function expensesPage(limit: number | undefined): Promise<SidePage> {
  // Both requests run together. Only the categories may fail quietly; a failure of the entries
  // rejects the whole load.
  const [page, categories] = await Promise.all([
    listExpenses(limit),
    // Without them the usual categories are offered.
    listExpenseCategories().catch(() => []),
  ])
  const { items, summary, pagination } = page
  // A claimable sum of 0 is shown as 0; only a missing one falls back to the input GST.
  return {
    rows: items.map(rowOfExpense),
    summary: {
      ...summary,
      gstPaise: summary.itcClaimablePaise ?? summary.inputGstPaise,
      needsFinishing: summary.needsAmountCount + summary.needsCategoryCount,
    },
    count: pagination?.total ?? items.length,
    used: categories.map(({ category }) => category).filter(isText),
  }
}

async function incomePage(limit: number | undefined): Promise<SidePage> {
  const { items, summary, pagination } = await listOtherIncome(limit)
  // Fields that income doesn't have are filled with null or 0. The used categories leave out
  // cancelled entries and repeats, and know only the rows within the limit.
  return {
    rows: items.map((income) => ({
      ...income,
      date: income.incomeDate,
      party: income.payerName,
      source: income.receiptSource,
      gstPaise: income.outputGstPaise,
      gstRateBps: income.gstRateBps ?? 0,
      bankAccountId: null,
      itcDecision: null,
      itcBlockedClause: null,
      vendorGstin: null,
      contractProjectId: null,
      vehicleNo: null,
      tdsPaise: 0,
      tdsSection: null,
    })),
    summary: { ...summary, gstPaise: summary.outputGstPaise, needsFinishing: 0 },
    count: pagination?.total ?? items.length,
    used: [
      ...new Set(
        items.flatMap(({ category, cancelReason }) =>
          category && cancelReason === undefined ? category : [],
        ),
      ),
    ],
  }
}

/**
 * Without a limit, the default of the list functions applies.
 */
export const loadSide = (side: Side, limit?: number): Promise<SidePage> =>
  side === 'out' ? expensesPage(limit) : incomePage(limit)
