import { sumOf } from '#/billing/sumOf'
import type {
  CategoryTotal,
  Expense as SentExpense,
  ExpenseSummary,
  OtherIncome as SentIncome,
} from '#/documents/purchases/expenses/client'
import { categoryKey } from '#/documents/purchases/expenses/rules/categories'
import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Days, isWithin } from '../books/voucher'
import { creditOf, creditsOf } from './credit'
import { counting, everRecorded, type Entry, type Expense, expenses, otherIncome } from './entries'

const stageOf = ({ taxablePaise, category }: Entry): string =>
  taxablePaise === 0 ? 'NEEDS_AMOUNT' : category ? 'DONE' : 'NEEDS_CATEGORY'

/** Why an entry does not count any more. */
const cancelledIn = ({ voidedAt, voidReason }: Entry) =>
  voidedAt ? { cancelReason: voidReason ?? '' } : {}

export function sentExpense(shop: Shop, expense: Saved<Expense>): SentExpense {
  const { id, category, taxablePaise, gstRateBps, totalPaise, tdsPaise, tdsSection } = expense
  const { vendorGstin, bankAccountId, itcDecision, contractProjectId, vehicleNo } = expense
  return {
    id,
    expenseDate: expense.day,
    category,
    vendorName: expense.partyName,
    paymentSource: expense.mode,
    taxablePaise,
    gstRateBps,
    totalPaise,
    inputGstPaise: expense.gstPaise,
    stage: stageOf(expense),
    tdsPaise,
    tdsSection,
    vendorGstin,
    bankAccountId,
    itcDecision,
    contractProjectId,
    vehicleNo,
    itcBlockedClause: creditOf(shop, expense).clause,
    ...cancelledIn(expense),
  }
}

export const sentIncome = (income: Saved<Entry>): SentIncome => {
  const { id, day: incomeDate, category, taxablePaise, gstRateBps, totalPaise } = income
  return {
    id,
    incomeDate,
    category,
    payerName: income.partyName,
    receiptSource: income.mode,
    taxablePaise,
    gstRateBps,
    totalPaise,
    outputGstPaise: income.gstPaise,
    stage: stageOf(income),
    ...cancelledIn(income),
  }
}

const BANK_LIKE: readonly string[] = ['UPI', 'BANK', 'CARD', 'CHEQUE']

/** Over all that was ever recorded, not over a page of it. */
function moneySums(entries: readonly Entry[]) {
  const by = (is: (mode: string) => boolean): number =>
    sumOf(entries, ({ mode, totalPaise }) => (is(mode) ? totalPaise : 0))
  return {
    totalPaise: by(() => true),
    cashPaise: by((mode) => mode === 'CASH'),
    bankLikePaise: by((mode) => BANK_LIKE.includes(mode)),
    otherPaise: by((mode) => mode === 'OTHER'),
  }
}

interface Listed {
  limit: number
  /** Those that were cancelled stand there, and count nowhere. */
  withCancelled: boolean
}

const listed = <Kind extends Entry>(records: Records<Kind>, { withCancelled }: Listed) =>
  withCancelled ? everRecorded(records) : counting(records)

export function expenseList(shop: Shop, asked: Listed) {
  const all = counting(expenses(shop))
  const shown = listed(expenses(shop), asked)
  const credit = creditsOf(shop)
  const inStage = (stage: string): number => all.filter((one) => stageOf(one) === stage).length
  const summary: ExpenseSummary = {
    ...moneySums(all),
    inputGstPaise: sumOf(all, ({ gstPaise }) => gstPaise),
    itcClaimablePaise: sumOf(all, (one) => (credit(one).unclaimed === null ? one.gstPaise : 0)),
    needsAmountCount: inStage('NEEDS_AMOUNT'),
    needsCategoryCount: inStage('NEEDS_CATEGORY'),
  }
  return {
    items: shown.slice(0, asked.limit).map((one) => sentExpense(shop, one)),
    summary,
    pagination: { total: shown.length },
  }
}

export function incomeList(shop: Shop, asked: Listed) {
  const all = counting(otherIncome(shop))
  const shown = listed(otherIncome(shop), asked)
  return {
    items: shown.slice(0, asked.limit).map(sentIncome),
    summary: { ...moneySums(all), outputGstPaise: sumOf(all, ({ gstPaise }) => gstPaise) },
    pagination: { total: shown.length },
  }
}

/** What was spent on what, the most first. One category may be written in several ways. */
export function expenseCategories(shop: Shop, days: Days): CategoryTotal[] {
  const inPeriod = counting(expenses(shop)).filter(({ day }) => isWithin(day, days))
  return [...Map.groupBy(inPeriod, ({ category }) => categoryKey(category ?? ''))]
    .map(([, same]) => ({
      category: same[0]?.category ?? '',
      entryCount: same.length,
      totalPaise: sumOf(same, ({ totalPaise }) => totalPaise),
    }))
    .toSorted((a, b) => b.totalPaise - a.totalPaise)
}
