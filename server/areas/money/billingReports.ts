/*
 * Answers the requests for reports on a shop's money: the dashboard, dues, ageing, advances, the
 * newest events, and turnover beside cash. Each route names the right it needs and hands the shop
 * to a function below or straight to the figures of the core. Amounts are whole paise throughout,
 * and days are India's days as text, taken from the clock of the shop's database. The dashboard
 * and the customer summary share advancesPaise and takenOffPaise, so a change to either moves both
 * reports. Turnover and cash go their own way: turnoverCash starts from the net turnover and works
 * back to the gross.
 */
import { cashShareBps, cashWithinFivePercent, taxAuditLineCrore } from '#/billing/cashLimits'
import { indiaDay } from '#/billing/indiaDay'
import { sumOf } from '#/billing/sumOf'
import type {
  ActivityEvent,
  CustomerSummary,
  DashboardReport,
  ReceivablesAging,
  TurnoverCash,
} from '#/money/dues/client'
import { EXCHANGE } from '#/sell/issued/detail/rules/oldItem'
import type { Bill } from '../../core/bills/bills'
import { soldLines } from '../../core/books/books'
import { allOf, NEWEST_BILLS, NEWEST_PAYMENTS, PAYMENTS_OF_DAYS } from '../../core/books/heads'
import type { Days } from '../../core/books/voucher'
import { businessOf } from '../../core/business/business'
import { collectionSpeed } from '../../core/figures/collectionSpeed'
import { agingOf, billStates, notOwedYet } from '../../core/figures/dues'
import { duesOf, shopDues } from '../../core/figures/duesList'
import { figuresBy, figuresOf, owedAt, owedInAllAt } from '../../core/figures/figures'
import { turnoverOf } from '../../core/figures/passedOn'
import { moneyOnAccount, owedInAll, paidAhead, paidOfOpenings } from '../../core/figures/owedInAll'
import { dueWithReturn, gstDue } from '../../core/figures/gstDue'
import { heldAdvances, nameOf, paidInOldBooks } from '../../core/figures/heldAdvances'
import { unpaidBills } from '../../core/figures/terms'
import { daysAsked, monthOf, periodBefore, sameDaysBefore } from '../../core/figures/periods'
import { allHeldPaise } from '../../core/held/heldMoney'
import { billedIn } from '../../core/mandi/reports/buyersBills'
import { commissionByProduce } from '../../core/mandi/reports/commissionEarned'
import { contacts } from '../../core/parties/parties'
import type { Payment } from '../../core/payments/payments'
import { isInWallet } from '../../core/reminders/toRemind'
import { newCustomers } from '../../core/reports/insights/newCustomers'
import { languageOfParty } from '../../core/messages/spokenTo'
import { area } from '../../frame/area'
import { type RecordRow, saved } from '../../frame/records'
import { may } from '../../frame/rights'
import type { Shop } from '../../frame/shop'

/**
 * One crore is 10,000,000 rupees, and a rupee is 100 paise. Even a line of 10 crore makes
 * 10,000,000,000 paise, far below where whole numbers lose exactness.
 */
const CRORE_PAISE = 1_000_000_000
/**
 * Bounds the activity list, however large a limit the query names.
 */
const MOST_EVENTS = 200

/**
 * The limit of the activity route is made usable in steps: text that is no number, a missing value
 * and 0 all become 25, since NaN and 0 count as false. Then -5 becomes 1, 7.9 becomes 7 and 1000
 * becomes 200.
 */
export const answers = area({
  answers: {
    'GET /billing-reports/dashboard': may('reports.read', ({ shop, query }) =>
      dashboard(shop, query),
    ),
    'GET /billing-reports/receivables-aging': may('reports.read', ({ shop }) => aging(shop)),
    'GET /billing-reports/dues': may('billing.read', ({ shop }) => shopDues(shop)),
    'GET /billing-reports/dues/{id}': may('billing.read', ({ shop, params }) => ({
      ...duesOf(shop, params.id),
      lang: languageOfParty(shop, params.id),
      isInWallet: isInWallet(shop, contacts(shop.whole).get(params.id).id),
    })),
    'GET /billing-reports/customer-summary': may('reports.read', ({ shop }) =>
      customerSummary(shop),
    ),
    'GET /billing-reports/advances-held': may('payments.read', ({ shop }) => heldAdvances(shop)),
    'GET /billing-reports/activity': may('billing.read', ({ shop, query }) => ({
      events: newestEvents(
        shop,
        Math.min(Math.max(Math.trunc(Number(query.limit)) || 25, 1), MOST_EVENTS),
      ),
    })),
    'GET /billing-reports/turnover-cash': may('reports.read', ({ shop, query }) =>
      turnoverCash(shop, daysAsked(query, shop.db.now())),
    ),
  },
})

/**
 * An old balance has no bill of its own, so it joins the bills of its customer as an entry that
 * has nothing but the asked part. Without it the ageing would add up to less than what customers
 * are asked for.
 */
const aging = (shop: Shop): ReceivablesAging =>
  agingOf(owedInAll(shop).flatMap(({ bills, openingAsked: asked }) => [...bills, { asked }]))

/** The month of a period's last day and the five before it, also those in which nothing was sold. */
function sixMonths(shop: Shop, { to }: Days): DashboardReport['monthlySeries'] {
  // Relies on days written as year, month, day: '2026-02-14' gives 2026 and 2.
  const [year, month] = [Number(to.slice(0, 4)), Number(to.slice(5, 7))]
  // Date.UTC takes months below zero and goes back into the year before: for February 2026 the
  // first of them is 2 - 1 - 5 = -4, which is September 2025. The fixed day 1 keeps a 31st from
  // spilling into the next month, and UTC at both ends keeps the server's time zone out of it.
  const months = [5, 4, 3, 2, 1, 0].map((back) =>
    new Date(Date.UTC(year, month - 1 - back, 1)).toISOString().slice(0, 7),
  )
  // Reads to the end of the last month even when the period stops earlier, so the last entry
  // stands for its whole month and can be more than the period's own sales.
  const figures = figuresBy(shop, { from: `${months[0]}-01`, to: monthOf(to).to }, 'month')
  return months.map((name) => ({
    month: name,
    salesPaise: figures.get(name)?.salesPaise ?? 0,
    collectedPaise: figures.get(name)?.collectedPaise ?? 0,
  }))
}

/**
 * Comes off in advancesPaise and in takenOffPaise alike. The dashboard subtracts one from the
 * other, so there it cancels out, and must stay in both or leave both.
 */
const oldDebtsPaise = (shop: Shop): number =>
  sumOf([...paidOfOpenings(shop).values()], (paise) => paise)

const oldAdvancesPaise = (shop: Shop): number => sumOf(paidInOldBooks(shop), ({ paise }) => paise)

/**
 * Three sums are added, since advances lie in three places: the running accounts, money held, and
 * payments from the old books. What was paid of opening balances is spent and comes off.
 */
const advancesPaise = (shop: Shop): number =>
  owedAt(shop).advancesPaise + allHeldPaise(shop) + oldAdvancesPaise(shop) - oldDebtsPaise(shop)

/** What of it pays bills already, in what customers are asked for: money on account, and advances that wait for a bill. */
function takenOffPaise(shop: Shop): number {
  // One figure for each party, which may be missing or below zero; both count as 0 further down.
  const ahead = paidAhead(shop)
  // Brings both lists to one shape, so that a party who has money in each can be added up.
  const paid = [
    ...moneyOnAccount(shop),
    ...paidInOldBooks(shop).map(({ id, paise }) => ({ contactId: id, paise })),
  ]
  // Grouping has to come before the subtraction: what a party is ahead is one sum, and taken from
  // each part by itself it would come off twice.
  const byParty = Map.groupBy(paid, ({ contactId }) => contactId)
  // With 500 on account, 200 in the old books and 300 ahead, 700 - 300 = 400 pays bills already.
  // With 900 ahead it is 0 and not -200, so that one party's surplus does not lower what was used
  // by another.
  const used = [...byParty].map(([contactId, parts]) =>
    Math.max(0, sumOf(parts, ({ paise }) => paise) - Math.max(0, ahead.get(contactId) ?? 0)),
  )
  return (
    sumOf(used, (paise) => paise) -
    oldDebtsPaise(shop) +
    sumOf(unpaidBills(shop), ({ advancePaise }) => advancePaise)
  )
}

/**
 * Puts a period beside an earlier one. Sales, money received and expenses are compared with
 * `compared`, but the earlier outstanding is taken at the end of `before`, as a balance belongs to
 * a day and not to a stretch of days.
 */
function dashboard(shop: Shop, asked: { from?: string; to?: string }): DashboardReport {
  const today = indiaDay(shop.db.now())
  const days = daysAsked(asked, shop.db.now())
  const before = periodBefore(days)
  // Home asks without days: on the 2nd, two days beside a whole month looked like a crash.
  const compared = asked.from || asked.to ? before : sameDaysBefore(today)
  const [now, prior] = [figuresOf(shop, days), figuresOf(shop, compared)]
  // Gives a function of a day, asked below for the end of either period, to take off what was not
  // owed yet on that day.
  const laterOn = notOwedYet(shop)
  // The two figures are worked out apart, so the difference is held at 0 or above.
  const owedOn = (to: string) => Math.max(0, owedInAllAt(shop, to) - laterOn(to))
  // Read once and used twice, for the sum to be received and for the states of the bills, so that
  // both rest on the same dues.
  const owed = owedInAll(shop)
  // An insurer's part is still to come, too; old gold that was handed in is here.
  const othersPaise = sumOf(unpaidBills(shop), (bill) => bill.othersPaise - bill.handedInPaise)
  const receivablePaise = sumOf(owed, ({ owedPaise }) => owedPaise) + othersPaise
  // Days compare rightly as text. If today is 2026-11-14, a period up to 2026-10-31 shows what was
  // owed on that day, and one up to 2026-11-30 shows what is owed now, the same sum as
  // receivablePaise.
  return {
    period: days,
    sales: { currentPaise: now.salesPaise, priorPaise: prior.salesPaise },
    collected: { currentPaise: now.collectedPaise, priorPaise: prior.collectedPaise },
    expenses: { currentPaise: now.expensesPaise, priorPaise: prior.expensesPaise },
    outstandingAsAt: {
      // While the days still run, that is what is owed now.
      currentPaise: days.to < today ? owedOn(days.to) : receivablePaise,
      priorPaise: owedOn(before.to),
    },
    returns: { currentPaise: now.returnsPaise },
    receivablePaise,
    // Beside what is to be collected: only what that does not have off already.
    advancesHeldPaise: advancesPaise(shop) - takenOffPaise(shop),
    gstPayable: { ...gstDue(shop, days, now, today), returnPaise: dueWithReturn(shop, days) },
    monthlySeries: sixMonths(shop, days),
    paymentStatus: billStates(
      shop,
      days,
      owed.flatMap(({ bills }) => bills),
    ),
  }
}

/**
 * Unlike the dashboard, it hands out the advances and the part already taken off as two figures
 * and leaves the subtraction to whoever shows them.
 */
function customerSummary(shop: Shop): CustomerSummary {
  const month = monthOf(indiaDay(shop.db.now()))
  const dues = owedInAll(shop)
  // Overdue count and overdue sum come from the same list, so they cannot disagree. Whoever owes
  // but is not late stays in receivableCustomerCount.
  const late = dues.filter(({ overduePaise }) => overduePaise > 0)
  const speed = collectionSpeed(shop, month)
  // The month before is measured by the same function, and each average goes out with its sample
  // count, as an average of two bills says little.
  const before = collectionSpeed(shop, periodBefore(month))
  return {
    receivableCustomerCount: dues.length,
    overduePaise: sumOf(late, ({ overduePaise }) => overduePaise),
    overdueCustomerCount: late.length,
    newThisMonthCount: newCustomers(shop, month),
    advancesHeldPaise: advancesPaise(shop),
    advancesTakenOffPaise: takenOffPaise(shop),
    avgCollectionDays: speed.averageDays,
    collectionSampleCount: speed.sampleCount,
    priorAvgCollectionDays: before.averageDays,
    priorCollectionSampleCount: before.sampleCount,
  }
}

/**
 * Takes up to `limit` rows from bills and again from payments, because the newest could all be of
 * one kind. With a limit of 25 that is at most 50 rows, cut to 25 after sorting. At equal times a
 * bill stands before a payment, as the sort keeps the order in which they were joined.
 */
function newestEvents(shop: Shop, limit: number): ActivityEvent[] {
  // Whoever may not read contacts still gets the events, with null for the name.
  const seesNames = shop.can('contacts.read')
  const issued = shop.rows<RecordRow>(NEWEST_BILLS, { limit }).map((row): ActivityEvent => {
    const bill = saved<Bill>(row)
    const partyName = seesNames ? nameOf(shop, bill.contactId) : null
    // The prefix keeps a bill and a payment apart in one list, even if they had the same id.
    return {
      id: `inv-${bill.id}`,
      kind: 'INVOICE_ISSUED',
      at: bill.invoiceDate,
      partyName,
      amountPaise: bill.totalPaise,
      invoiceNumber: bill.invoiceNumber,
    }
  })
  // Without the right to payments the list is shorter, not refused.
  const paid = shop.can('payments.read') ? shop.rows<RecordRow>(NEWEST_PAYMENTS, { limit }) : []
  const received = paid.map((row): ActivityEvent => {
    const payment = saved<Payment>(row)
    // A payment may have no known contact, and then the name that was noted with it has to do.
    const partyName = seesNames ? (nameOf(shop, payment.contactId) ?? payment.payerName) : null
    return {
      id: `pay-${payment.id}`,
      kind: 'PAYMENT_RECEIVED',
      at: payment.receivedAt,
      partyName,
      amountPaise: payment.amountPaise,
      invoiceNumber: null,
    }
  })
  // A time may carry India's offset, so that its text says nothing about the order.
  return [...issued, ...received]
    .toSorted((a, b) => Date.parse(b.at) - Date.parse(a.at))
    .slice(0, limit)
}

/**
 * Takes the total first, while both rules take the cash first. All four are plain numbers, so the
 * compiler would not notice a swap.
 */
const shareOf = (totalPaise: number, cashPaise: number) => ({
  totalPaise,
  cashPaise,
  cashShareBps: cashShareBps(cashPaise, totalPaise),
  within5: cashWithinFivePercent(cashPaise, totalPaise),
})

/** Old gold pays for a part of the new, and some count only the rest as turnover. */
function oldGold(
  shop: Shop,
  days: Days,
  netTurnoverPaise: number,
): Pick<TurnoverCash, 'jewellery'> {
  // An empty object spreads to nothing, so the answer of another trade has no such key at all,
  // rather than one with zeros. agentsTurnover does the same.
  if (businessOf(shop).industryType !== 'jewellery') return {}
  // Old gold is kept as a payment of source OTHER whose reference begins with EXCHANGE. GLOB heeds
  // capitals, so the reference must begin exactly so.
  const row = shop.row<{ paise: number | null }>(
    `WITH paid AS (${PAYMENTS_OF_DAYS})
     SELECT sum(json_extract(data, '$.amountPaise')) AS paise FROM paid
     WHERE json_extract(data, '$.source') = 'OTHER'
       AND json_extract(data, '$.reference') GLOB '${EXCHANGE}*'`,
    allOf(days),
  )
  // A sum over no rows is NULL in SQLite, not 0.
  const oldGoldTakenPaise = row?.paise ?? 0
  return {
    jewellery: {
      withOldGoldPaise: netTurnoverPaise,
      oldGoldTakenPaise,
      withoutOldGoldPaise: netTurnoverPaise - oldGoldTakenPaise,
    },
  }
}

/** A commission agent sells what is not his, and whether that is turnover or what he earns on it is for his CA. */
function agentsTurnover(shop: Shop, days: Days): Pick<TurnoverCash, 'mandi'> {
  if (businessOf(shop).industryType !== 'mandi') return {}
  // Both readings are given side by side, the whole price of the produce and the commission alone,
  // and neither is picked here.
  return {
    mandi: {
      grossSaleValuePaise: sumOf(billedIn(shop, days), ({ producePaise }) => producePaise),
      commissionPaise: commissionByProduce(shop, days).totals.totalPaise,
    },
  }
}

function turnoverCash(shop: Shop, days: Days): TurnoverCash {
  const figures = figuresOf(shop, days)
  const netTurnoverPaise = turnoverOf(shop, days)
  // Both are collected as positive amounts, so that they can be added back to the net turnover.
  let [discountsPaise, returnsPaise] = [0, 0]
  for (const line of soldLines(shop, days)) {
    // Goods sold for somebody else are not in these sums, neither as discount nor as return.
    if (line.onBehalf) continue
    // Subtracting turns the sign: a credit note line of -500 raises the returns by 500. Its
    // discount is not counted.
    if (line.type === 'credit-note') returnsPaise -= line.netPaise
    else discountsPaise += line.discountPaise
  }
  // A period without cash has no CASH entry, which counts as 0.
  const receipts = shareOf(figures.collectedPaise, figures.byMode['CASH'] ?? 0)
  const paidOut = shareOf(figures.paidOutPaise, figures.paidOutInCashPaise)
  // The line depends on both directions: the cash share of what came in and that of what was paid
  // out go into it together.
  const auditLineCrore = taxAuditLineCrore(receipts.within5, paidOut.within5)
  // Gross is worked out backwards: a net 90,000 with returns of 6,000 and discounts of 4,000 makes
  // 100,000. A turnover exactly on the audit line is not over it.
  return {
    salesExGstPaise: netTurnoverPaise + returnsPaise + discountsPaise,
    discountsPaise,
    returnsPaise,
    netTurnoverPaise,
    receipts,
    payments: paidOut,
    auditLineCrore,
    ...agentsTurnover(shop, days),
    ...oldGold(shop, days, netTurnoverPaise),
    overAuditLine: netTurnoverPaise > auditLineCrore * CRORE_PAISE,
  }
}
