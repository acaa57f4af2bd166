/*
 * Turns the signed sums of the books into what a person reads: the chart with a balance for each
 * account, and one account's movements with a running balance. Inside, a debit is above zero
 * throughout; `normally` turns the sign only when a figure is handed out, so sums must be finished
 * before it is applied. Opening stock is taken into the owner's equity in both views, which keeps
 * the chart and the ledger of that account in agreement.
 */
import type { AccountLedger, LedgerAccount } from '#/books/accounting/client'
import type { Shop } from '../../frame/shop'
import { ACCOUNTS, type Account, type AccountType } from './accounts'
import { openingStockOf } from '../figures/openingStock'
import { balancesOver, before, openingOf } from './balances'
import { paiseOn, sumsOf } from './books'
import { sidesOf } from './dayBook'
import { movementsOf } from './ledger'
import type { Days } from './voucher'

const SOURCES: Record<Account, string> = {
  receivables: 'From bills, credit notes and money received',
  money: 'From money received, paid, borrowed and spent',
  advancesGiven: 'From what drivers got for their trips, until they account for it',
  tdsPaidForUs: 'From tax that customers kept back',
  tcsPaid: 'From tax that suppliers collected',
  inputGst: 'From the GST on purchases and expenses',
  gstOnAdvances: 'From GST that was paid before there was a bill',
  equipment: 'From what the shop has bought for itself',
  payables: 'From purchase bills, returns and money paid',
  farmersProduce: 'From farmers’ produce on buyers’ bills, until a patti settles it',
  gst: 'From the GST on bills and credit notes',
  tcs: 'From tax collected on bills',
  tds: 'From tax kept back from suppliers',
  advances: 'From money received that no bill has used',
  deposits: 'From money held for one thing: deposits, wallets, vouchers and schemes',
  borrowings: 'From loans taken and repaid',
  equity: 'From opening balances, and what earlier periods earned',
  sales: 'From bills, without their GST',
  salesReturns: 'From credit notes, without their GST',
  otherIncome: 'From other income',
  roundOff: 'From bills rounded to whole rupees',
  costOfGoods: 'From purchase bills, without their GST',
  expenses: 'From expenses, without the GST that comes back',
  interest: 'From the interest on loans',
}

/**
 * The other three types normally stand in credit, so their sign is turned: sales of -50000 paise
 * are shown as 50000, and a customer who has paid too much leaves receivables below zero.
 */
const isDebitSide = (type: AccountType): boolean => type === 'asset' || type === 'expense'

/** Above zero on the side on which such an account normally stands. */
const normally = (account: Account, paise: number): number =>
  isDebitSide(ACCOUNTS[account].type) ? paise : 0 - paise

/** The owner has also what lay on the shelves when some days began: stock has no account of its own. */
const ownStock = (shop: Shop, account: Account, days: Days): number =>
  account === 'equity' ? openingStockOf(shop, days) : 0

/**
 * Opening stock is taken off before the sign is turned: equity of -100000 with 30000 of stock
 * becomes -130000, shown as 130000 in credit.
 */
export const chartOfAccounts = (shop: Shop, days: Days): LedgerAccount[] =>
  balancesOver(shop, days).accounts.map(({ account, code, name, type, closingPaise, entries }) => ({
    accountId: code,
    code,
    name,
    type,
    entryCount: entries,
    source: SOURCES[account],
    normalBalance: isDebitSide(type) ? 'debit' : 'credit',
    balancePaise: normally(account, closingPaise - ownStock(shop, account, days)),
  }))

/**
 * Gives undefined for a code that is not in the chart, which the caller has to handle.
 */
export const accountOfCode = (code: string): Account | undefined =>
  (Object.keys(ACCOUNTS) as Account[]).find((account) => ACCOUNTS[account].code === code)

/** An account's newest movements, so many of them: the oldest first, each with the balance after it. */
export function accountLedger(
  shop: Shop,
  account: Account,
  days: Days,
  most: number,
): AccountLedger {
  const openingPaise =
    openingOf(sumsOf(shop, before(days)), account) - ownStock(shop, account, days)
  const perDay = Map.groupBy(sumsOf(shop, days, 'day'), ({ group }) => group)
  // Only the newest lines are sent, and only they are read: of the rest of a year there are sums.
  let [from, read] = [days.to, 0]
  const rest = { paise: 0, lines: 0 }
  // Newest day first, and days are taken whole. With `most` at 100 and days of 60, 70 and 40
  // lines, the first two are read and the third is only summed. Once enough is read, `read` no
  // longer grows, so all earlier days go to `rest` and the days read stay in one stretch.
  for (const [day, sums] of [...perDay].toSorted(([a], [b]) => (a < b ? 1 : -1))) {
    const lines = sums.reduce((all, { entries }) => all + (entries[account] ?? 0), 0)
    if (read < most) {
      from = day
      read += lines
    } else {
      rest.paise += paiseOn(sums, { account })
      rest.lines += lines
    }
  }
  // The lines read begin after the summed days, so their running balance has to start from the
  // opening balance plus those sums.
  const { lines, closingPaise } = movementsOf(
    shop,
    { ...days, from },
    [account],
    openingPaise + rest.paise,
  )
  // `lineCount` covers the whole period, also the lines that are not sent. The balances were run
  // before the cut, so dropping the oldest lines of the first day read leaves the others right.
  return {
    openingBalancePaise: normally(account, openingPaise),
    closingBalancePaise: normally(account, closingPaise),
    lineCount: rest.lines + lines.length,
    lines: lines.slice(-most).map(({ voucher, day, paise, balancePaise }) => ({
      voucherId: voucher.id,
      date: day,
      voucherType: voucher.type,
      voucherNumber: voucher.number ?? '',
      partyName: voucher.partyName,
      narration: voucher.narration,
      ...sidesOf(paise),
      runningBalancePaise: normally(account, balancePaise),
    })),
  }
}
