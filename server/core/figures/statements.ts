import type { BalanceSheet, CashFlow, FinancialLine, ProfitLoss } from '#/books/accounting/client'
import { CASH_FLOW_SECTIONS, type CashFlowLine } from '#/books/accounting/rules/cashFlowSections'
import { timesOver } from '#/billing/rounding'
import { sumOf } from '#/billing/sumOf'
import type { Shop } from '../../frame/shop'
import { countedOn, moneyAccounts } from '../banking/accounts'
import { heldAt } from '../banking/places'
import { ACCOUNTS, type Account } from '../books/accounts'
import { before } from '../books/balances'
import { creditOn, paiseOn, sumsOf, vouchersOfTypes } from '../books/books'
import { valuesOf, WITH_PAYMENTS } from '../books/heads'
import { partiesWithOpening } from '../books/openings'
import { isYearClosed } from '../books/closedYears'
import { aheadOn } from '../books/payments'
import {
  FIRST_DAY,
  isWithin,
  type Days,
  type Sum,
  type Voucher,
  type VoucherType,
} from '../books/voucher'
import { businessOf } from '../business/business'
import { setOffExpenses } from '../expenses/setOff'
import { payments } from '../payments/payments'
import { billsNotTakenIn } from '../purchases/notTakenIn'
import { isKitchen, knowsCooked } from '../stock/kitchenGoods'
import { lossReport } from '../stock/stockReports'
import { costsOf, stockOn } from './costs'
import { FROM_BEFORE } from './figures'
import { kitchenStock } from './kitchenStock'
import { openingStockOf, stockLess } from './openingStock'
import { advancesFreeFrom, isStranger } from './owedInAll'
import { periodBefore } from './periods'
import { profitOf } from './profit'

type Statement = Omit<ProfitLoss, 'compare' | 'compareRows'> & {
  costOfGoodsSold: Required<ProfitLoss['costOfGoodsSold']>
}

const INCOME: Account[] = ['sales', 'salesReturns', 'otherIncome', 'roundOff']
const EXPENSES: Account[] = ['expenses', 'interest']

const section = (accounts: readonly Account[], paise: (account: Account) => number) => {
  const lines = accounts.map((account): FinancialLine => {
    const { code, name } = ACCOUNTS[account]
    return { code, name, amountPaise: paise(account) }
  })
  return { lines, totalPaise: lines.reduce((sum, line) => sum + line.amountPaise, 0) }
}

const incomeAndExpenses = (sums: readonly Sum[]) => ({
  income: section(INCOME, (account) => creditOn(sums, { account })),
  expenses: section(EXPENSES, (account) => paiseOn(sums, { account })),
})

/**
 * What these trades buy is built in, cooked, made into something else or burnt: no line that they sell has its cost. Nor has
 * the ticket that a travel agent sells.
 */
const BUY_FOR_WORK: readonly string[] = [
  'contractor',
  'realty',
  'restaurant',
  'manufacturing',
  'transport',
]

/**
 * The bills of some days whose goods count as used up until they are taken into stock. Where they are bought to be used
 * up, taking them in would only put their cost off.
 */
export function notTakenInOf(shop: Shop, days: Days): number {
  const { industryType } = businessOf(shop)
  const isUsedUp = BUY_FOR_WORK.includes(industryType) && industryType !== 'manufacturing'
  return isUsedUp || isYearClosed(shop, days.to) ? 0 : billsNotTakenIn(shop, days)
}

const SUPPLIERS_BILL =
  "kind = 'purchaseBill' AND data ->> 'status' = 'OPEN' AND data ->> 'billDate'"
const PRODUCTION = "kind = 'production' AND data ->> 'status' = 'POSTED' AND data ->> 'producedOn'"

const isEnteredBy = ({ whole }: Shop, day: string, document: string): boolean =>
  whole.row(`SELECT 1 FROM records WHERE business_id = :business AND ${document} <= :day LIMIT 1`, {
    day,
  }) !== undefined

/**
 * Whether the books alone know what these days have cost. Where bills are missing they know less than the purchase
 * prices of the items do.
 */
function isCostInBooks(shop: Shop, { to }: Days, sums: readonly Sum[]): boolean {
  // A can of milk has a price of its own, and its farmer is owed that at once.
  if (paiseOn(sums, { types: ['milk'], account: 'costOfGoods' }) !== 0) return true
  if (knowsCooked(shop, to)) return true
  const { industryType, tradeSections } = businessOf(shop)
  return (
    (BUY_FOR_WORK.includes(industryType) || tradeSections.includes('agent')) &&
    isEnteredBy(shop, to, SUPPLIERS_BILL) &&
    (industryType !== 'manufacturing' || isEnteredBy(shop, to, PRODUCTION))
  )
}

interface Earned {
  paise: number
  /** What a kitchen has bought and not counted out since: that is in it, too. */
  kitchenStockPaise?: number
  /** Sold lines of which nobody knows the cost: all that they were sold for is in it. */
  linesWithoutCost: number
}

/** What is left of some days once the goods that were sold, spoilt or used up and all expenses are paid. */
export function earnedIn(shop: Shop, days: Days): Earned {
  const sums = sumsOf(shop, days)
  if (isCostInBooks(shop, days, sums)) {
    const paise = profitLoss(shop, days, sums).netProfitPaise
    return { paise, linesWithoutCost: 0, ...kitchenStock(shop, days.to) }
  }
  const { income, expenses } = incomeAndExpenses(sums)
  const { totals, lines } = profitOf(shop, days, 'item')
  const { totalValuePaise: lostPaise, movedOut } = lossReport(shop, days)
  // The goods that a factory makes have their material in their price; a grocer's half kilo is gone.
  const used = isKitchen(shop) ? ['USED_IN_JOB', 'PRODUCTION'] : ['USED_IN_JOB']
  const usedPaise = sumOf(
    movedOut.filter(({ reason }) => used.includes(reason)),
    ({ valuePaise }) => valuePaise,
  )
  return {
    paise: income.totalPaise - expenses.totalPaise - totals.costPaise - lostPaise - usedPaise,
    linesWithoutCost: lines.missing,
  }
}

/**
 * What a period earned. Goods cost what lay there at its beginning and came in, less what is left: so
 * whatever was lost or thrown away is in it too.
 * @param sums who has them saves reading the books again
 */
export function profitLoss(
  shop: Shop,
  days: Days,
  sums: readonly Sum[] = sumsOf(shop, days),
): Statement {
  const { income, expenses } = incomeAndExpenses(sums)
  const costOf = costsOf(shop)
  const openingStockPaise = openingStockOf(shop, days, costOf)
  const purchasesPaise = paiseOn(sums, { account: 'costOfGoods' })
  const closingStockPaise = stockLess(shop, days.to, costOf)
  const totalPaise = openingStockPaise + purchasesPaise - closingStockPaise
  const grossProfitPaise = income.totalPaise - totalPaise
  const netProfitPaise = grossProfitPaise - expenses.totalPaise
  const soldPaise = paiseOn(sums, { types: ['farmer-produce'], account: 'sales' })
  return {
    ...days,
    ...(soldPaise > 0 && { farmerProduce: { soldPaise } }),
    income,
    costOfGoodsSold: { totalPaise, openingStockPaise, purchasesPaise, closingStockPaise },
    grossProfitPaise,
    expenses,
    netProfitPaise,
    netMarginBps:
      income.totalPaise === 0 ? 0 : timesOver(netProfitPaise, 10_000, Math.abs(income.totalPaise)),
  }
}

const COMPARED: readonly [string, string, (of: Statement) => number][] = [
  ['income', 'Income', (of) => of.income.totalPaise],
  ['costOfGoodsSold', 'Cost of goods sold', (of) => of.costOfGoodsSold.totalPaise],
  ['grossProfit', 'Gross profit', (of) => of.grossProfitPaise],
  ['expenses', 'Expenses', (of) => of.expenses.totalPaise],
  ['netProfit', 'Net profit', (of) => of.netProfitPaise],
]

/** The same beside as many days before it. */
export function comparedProfitLoss(shop: Shop, days: Days): ProfitLoss {
  const [now, prior] = [profitLoss(shop, days), profitLoss(shop, periodBefore(days))]
  return {
    ...now,
    compare: { from: prior.from, to: prior.to },
    compareRows: COMPARED.map(([key, label, of]) => {
      const [currentPaise, priorPaise] = [of(now), of(prior)]
      const changePaise = currentPaise - priorPaise
      const changeBps =
        priorPaise === 0 ? null : timesOver(changePaise, 10_000, Math.abs(priorPaise))
      return { key, label, currentPaise, priorPaise, changePaise, changeBps }
    }),
  }
}

const OWNED: Account[] = [
  'receivables',
  'money',
  'advancesGiven',
  'tdsPaidForUs',
  'tcsPaid',
  'inputGst',
  'gstOnAdvances',
  'equipment',
]
const OWED: Account[] = [
  'payables',
  'farmersProduce',
  'gst',
  'tcs',
  'tds',
  'advances',
  'deposits',
  'borrowings',
]

/** Figures that a statement shows on another line than the books have them. */
const moved = (type: VoucherType, amounts: Sum['amounts'], group = ''): Sum => ({
  type,
  group,
  count: 0,
  debitPaise: 0,
  entries: {},
  amounts,
})

/**
 * What the shop owes a party from before stands in the books among what customers owe. This takes it to where it belongs.
 * Whoever sells to the shop, too, is still owed it as far as they have paid their own bills.
 */
function oldDebts(shop: Shop, to: string, ofContacts: () => readonly Sum[]): Sum[] {
  const parties = partiesWithOpening(shop).filter(
    ({ type, openingBalancePaise }) => type !== 'VENDOR' && Number(openingBalancePaise) < 0,
  )
  if (parties.length === 0) return []
  const byParty = Map.groupBy(ofContacts(), ({ group }) => group)
  const suppliers = parties.filter(({ type }) => type === 'BOTH')
  const waiting = waitingForOrders(shop, to, new Set(suppliers.map(({ id }) => id)))
  return parties.map(({ id, type }) => {
    const own = byParty.get(id) ?? []
    const creditPaise = creditOn(own, { account: 'receivables' })
    const aheadPaise = creditOn(own, { account: 'advances' }) - (waiting.get(id) ?? 0)
    const paise = Math.max(
      0,
      type === 'BOTH'
        ? Math.min(
            creditOn(own, { types: FROM_BEFORE, account: 'receivables' }),
            creditPaise + aheadPaise,
          )
        : creditPaise,
    )
    const amounts = [
      { account: 'receivables', paise },
      { account: type === 'BOTH' ? 'payables' : 'advances', paise: 0 - paise },
    ] as const
    return moved('opening-balance', [...amounts], id)
  })
}

/** Of customers, what waited for the bill of its own order at the end of a day, and paid no other one. */
function waitingForOrders(shop: Shop, to: string, customers: ReadonlySet<string>) {
  const waiting = new Map<string, number>()
  if (customers.size === 0) return waiting
  const taken = shop
    .rows<{ id: string; contactId: string }>(
      `${WITH_PAYMENTS} SELECT id, contactId FROM payment
       WHERE unappliedAmountPaise > 0 OR countsElsewhere = 1`,
      valuesOf({ from: FIRST_DAY, to }),
    )
    .flatMap(({ id, contactId }) => (customers.has(contactId) ? payments(shop).get(id) : []))
    .filter(({ isAdvance }) => isAdvance)
  const freeFrom = advancesFreeFrom(
    shop,
    taken.map(({ id }) => id),
  )
  for (const payment of taken) {
    const { id, contactId } = payment
    const freeDay = freeFrom.get(id)
    if (!contactId || (freeDay && freeDay <= to)) continue
    waiting.set(contactId, (waiting.get(contactId) ?? 0) + aheadOn(payment, to))
  }
  return waiting
}

/** What a customer has paid on account pays his bills, though nobody has put it on them: neither is owed. */
function paidOnAccount(shop: Shop, to: string, ofContacts: readonly Sum[]): Sum[] {
  const byParty = Map.groupBy(ofContacts, ({ group }) => group)
  const both = [...byParty].flatMap(([id, own]) => {
    const owedPaise = paiseOn(own, { account: 'receivables' })
    const aheadPaise = creditOn(own, { account: 'advances' })
    const isBoth = id !== '' && owedPaise > 0 && aheadPaise > 0 && !isStranger(shop, id)
    return isBoth ? { id, owedPaise, aheadPaise } : []
  })
  if (both.length === 0) return []
  const waiting = waitingForOrders(shop, to, new Set(both.map(({ id }) => id)))
  return both.map(({ id, owedPaise, aheadPaise }) => {
    const paise = Math.max(0, Math.min(owedPaise, aheadPaise - (waiting.get(id) ?? 0)))
    return moved('payment', [
      { account: 'receivables', paise: 0 - paise },
      { account: 'advances', paise },
    ])
  })
}

/**
 * What customers are owed, mostly for goods that came back once they were paid, is no part of what others owe. One name may
 * stand for many people at the counter: it is treated alike.
 */
const owedToCustomers = (ofContacts: readonly Sum[]): Sum[] =>
  [...Map.groupBy(ofContacts, ({ group }) => group)].flatMap(([id, own]) => {
    const paise = creditOn(own, { account: 'receivables' })
    if (id === '' || paise <= 0) return []
    return moved('credit-note', [
      { account: 'receivables', paise },
      { account: 'advances', paise: 0 - paise },
    ])
  })

/** All that the books have up to a day, with what each party owes and is owed taken together. */
function standingOn(shop: Shop, asOf: string): Sum[] {
  const days = { from: FIRST_DAY, to: asOf }
  let read: readonly Sum[] | undefined
  const ofContacts = () => (read ??= sumsOf(shop, days, 'contact'))
  const old = oldDebts(shop, asOf, ofContacts)
  const sums = [...sumsOf(shop, days), ...old]
  // Who holds nothing and took nothing back need not read who owes what.
  const hasReturns = sums.some(({ type, count }) => type === 'credit-note' && count > 0)
  if (hasReturns || creditOn(sums, { account: 'advances' }) > 0) {
    const parties = [...ofContacts(), ...old]
    sums.push(...paidOnAccount(shop, asOf, parties), ...owedToCustomers(parties))
  }
  return sums
}

/** What customers still have to pay at the end of a day. */
export const toCollectOn = (shop: Shop, asOf: string): number =>
  paiseOn(standingOn(shop, asOf), { account: 'receivables' })

/**
 * What the shop owes its banks on a day. An account of which nobody has said what was in it would seem to owe all that it
 * has paid.
 */
function overdrawnOn(shop: Shop, asOf: string): number {
  const held = heldAt(shop, asOf)
  return moneyAccounts(shop)
    .list()
    .filter((account) => {
      const counted = countedOn(account)
      const isTold = account.type === 'BANK' && counted !== FIRST_DAY && counted <= asOf
      return isTold || account.type === 'CREDIT_CARD'
    })
    .reduce((sum, { id }) => sum + Math.max(0, 0 - (held.get(id)?.paise ?? 0)), 0)
}

export function balanceSheet(shop: Shop, asOf: string): BalanceSheet {
  const sums = standingOn(shop, asOf)
  const overdrawnPaise = overdrawnOn(shop, asOf)
  const assets = section(
    OWNED,
    (account) => paiseOn(sums, { account }) + (account === 'money' ? overdrawnPaise : 0),
  )
  const { costOfGoodsSold, netProfitPaise: retainedEarningsPaise } = profitLoss(
    shop,
    { from: FIRST_DAY, to: asOf },
    sums,
  )
  const { openingStockPaise: broughtInPaise } = costOfGoodsSold
  const { heldPaise: stockPaise, soldAheadPaise } = stockOn(shop, asOf)
  const owed = section(OWED, (account) => creditOn(sums, { account }))
  const liabilities = {
    lines: [
      ...owed.lines,
      { code: '', name: 'Overdrafts and credit cards', amountPaise: overdrawnPaise },
      { code: '', name: 'Goods sold before they came', amountPaise: soldAheadPaise },
    ],
    totalPaise: owed.totalPaise + overdrawnPaise + soldAheadPaise,
  }
  const equity = section(['equity'], (account) => creditOn(sums, { account }))

  const totalAssetsPaise = assets.totalPaise + stockPaise
  const totalLiabilitiesAndEquityPaise =
    liabilities.totalPaise + equity.totalPaise + broughtInPaise + retainedEarningsPaise
  const differencePaise = totalAssetsPaise - totalLiabilitiesAndEquityPaise
  return {
    asOf,
    balanced: differencePaise === 0,
    assets: {
      lines: [...assets.lines, { code: '', name: 'Stock at cost', amountPaise: stockPaise }],
    },
    totalAssetsPaise,
    liabilities,
    equity: {
      lines: [
        ...equity.lines,
        { code: '', name: 'Stock brought in by the owner', amountPaise: broughtInPaise },
      ],
      retainedEarningsPaise,
    },
    totalLiabilitiesAndEquityPaise,
    differencePaise,
  }
}

/** The documents behind each line of the statement. */
const FLOWS: Record<Exclude<CashFlowLine, 'owner'>, readonly VoucherType[]> = {
  customers: ['payment'],
  refunds: ['refund', 'credit-note'],
  // What customers gave for a provider goes on to him.
  suppliers: ['purchase', 'supplier-payment', 'debit-note', 'second-hand', 'recharge', 'milk'],
  expenses: ['expense', 'driver-advance', 'storage-loan'],
  otherIncome: ['other-income'],
  borrowed: ['loan-drawdown'],
  repaid: ['loan-repayment'],
  lent: ['girvi'],
  openings: ['opening-balance'],
  journals: ['journal'],
}

const moneyIn = (sums: readonly Sum[], types?: readonly VoucherType[]): number =>
  paiseOn(sums, { account: 'money', ...(types && { types }) })

/** What came as income and left as an expense, and is the owner's own: it has a line for itself. */
const putIn = (sums: readonly Sum[], among: readonly VoucherType[]): number => {
  const types = among.filter((type) => type === 'expense' || type === 'other-income')
  return creditOn(sums, { types, account: 'equity' })
}

const isBounced = ({ narration }: Voucher): boolean =>
  narration?.startsWith('Cheque bounced: ') ?? false

/**
 * In the books, store credit is given back and comes in again, and a cheque that bounced comes and goes. No money
 * moved: this takes it off both.
 */
function lessKept(shop: Shop, days: Days): Sum[] {
  const paise = vouchersOfTypes(shop, days, ['refund'])
    .flatMap((voucher) => (voucher.isKept || isBounced(voucher) ? voucher.postings : []))
    .filter(({ account, day }) => account === 'money' && isWithin(day, days))
    .reduce((sum, posting) => sum + posting.paise, 0)
  return [
    moved('payment', [{ account: 'money', paise }]),
    moved('refund', [{ account: 'money', paise: 0 - paise }]),
  ]
}

/** Nor did any where an expense has paid what somebody owed, such as savings from before the books. */
const lessSetOff = (shop: Shop, days: Days): Sum[] =>
  setOffExpenses(shop)
    .filter(({ day }) => isWithin(day, days))
    .flatMap(({ totalPaise: paise, paidDebt }) => [
      moved('payment', [{ account: 'money', paise: 0 - paise }]),
      moved('expense', [
        { account: 'money', paise },
        ...(paidDebt?.account === 'equity'
          ? [{ account: 'equity' as const, paise: 0 - paidDebt.paise }]
          : []),
      ]),
    ])

/** Where money came from and went to. Moving it between accounts is neither. */
export function cashFlow(shop: Shop, days: Days): CashFlow {
  const sums = [...sumsOf(shop, days), ...lessKept(shop, days), ...lessSetOff(shop, days)]
  const openingCashPaise = moneyIn(sumsOf(shop, before(days)))
  const sections = CASH_FLOW_SECTIONS.map(({ key, label, lines: flows }) => {
    const lines = flows.map(([line, name]) => ({
      key: line,
      label: name,
      amountPaise:
        line === 'owner'
          ? putIn(sums, ['expense', 'other-income'])
          : moneyIn(sums, FLOWS[line]) - putIn(sums, FLOWS[line]),
    }))
    return { key, label, lines, totalPaise: lines.reduce((sum, line) => sum + line.amountPaise, 0) }
  })
  const netChangePaise = sections.reduce((sum, { totalPaise }) => sum + totalPaise, 0)
  const closingCashPaise = openingCashPaise + moneyIn(sums)
  const differencePaise = closingCashPaise - openingCashPaise - netChangePaise
  return {
    ...days,
    openingCashPaise,
    netChangePaise,
    closingCashPaise,
    sections,
    tiesOut: differencePaise === 0,
    differencePaise,
  }
}
