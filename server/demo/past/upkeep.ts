/*
 * Gives the shop its life beside the goods: costs, tax returns, cash carried to the bank, and at
 * the end a bank statement. keepUp is called once for a day and picks by day of the month and by
 * weekday what happens on it, so most dates need no entry. bringStatement reads the ledger that
 * those days have filled and must therefore come after them. Both work on accounts that
 * openAccounts has made before.
 */
import { indiaDay } from '#/billing/indiaDay'
import { dayPlus } from '#/billing/lawDays'
import type { GstReturn } from '#/tax/returns/client'
import { statementOf } from '../../core/banking/ledger'
import { heldAt } from '../../core/banking/places'
import { takeLines } from '../../core/banking/statementLines'
import { moveMoney } from '../../core/banking/transfers'
import { gstFilings, prepareFiling, recordFiled } from '../../core/returns/toFile'
import type { Shop } from '../../frame/shop'
import type { openAccounts } from '../seedBanking'
import { LANDLORD, spend } from '../seedExpenses'
import { dayOfMonth, weekdayOf } from './calendar'

type Accounts = ReturnType<typeof openAccounts>

/** What leaves the shop on a day of each month. */
const MONTHLY_COSTS: Readonly<Record<number, readonly Parameters<typeof spend>[2][]>> = {
  1: [
    ['Salaries', 'Meena', 'CASH', 6_000],
    ['Salaries', 'Imran', 'CASH', 4_500],
  ],
  2: [['Rent', LANDLORD, 'BANK', 8_000]],
  8: [['Drawings', null, 'UPI', 8_000]],
  12: [['Electricity', 'Electricity office', 'UPI', 2_340]],
  20: [['Phone & internet', null, 'UPI', 799, 1800]],
}

/** Returns are due on the 11th and the 20th. */
const FILED_ON: Readonly<Record<number, GstReturn>> = { 10: 'GSTR1', 18: 'GSTR3B' }

/**
 * Takes whatever is still open for the form, not just the latest period, so several can be filed
 * on one day.
 */
function fileReturns(shop: Shop, day: string, form: GstReturn): void {
  const open = gstFilings(shop).filter(
    ({ returnType, status }) => returnType === form && status !== 'FILED',
  )
  for (const { id, period } of open.toReversed()) {
    const { netPayablePaise } = prepareFiling(shop, form, period)
    if (form === 'GSTR3B' && netPayablePaise > 0) {
      // spend takes whole rupees, so paise are rounded up: 1,23,450 paise become 1,235 rupees.
      // GSTR1 reports sales and has nothing to pay here.
      spend(shop, day, ['GST payment', null, 'BANK', Math.ceil(netPayablePaise / 100)])
    }
    const [year, month] = [day.slice(2, 4), day.slice(5, 7)]
    // Filed on 2027-08-10, a GSTR1 gets AA240827318204K: month, then year, then an ending for each
    // form.
    recordFiled(shop, id, `AA24${month}${year}${form === 'GSTR1' ? '318204' : '402917'}K`)
  }
}

/** Enough for wages, and for who is paid at the door. */
const KEPT_PAISE = 18_000_00

/** The week’s cash, in whole thousands. */
function bringToBank(shop: Shop, day: string, { cash, bank }: Accounts): void {
  // An account with no entry counts as empty. With 25,600 rupees in the drawer 7,600 are over,
  // 7,000 go to the bank and 18,600 stay. Less than a thousand over gives zero, and a drawer below
  // the kept sum gives a negative amount; both end at the return below.
  const overPaise = (heldAt(shop).get(cash)?.paise ?? 0) - KEPT_PAISE
  const amountPaise = Math.floor(overPaise / 1_000_00) * 1_000_00
  if (amountPaise <= 0) return
  moveMoney(shop, { fromId: cash, toId: bank, amountPaise, day, reference: null })
}

/** What a shop pays and files beside its goods. */
export function keepUp(shop: Shop, day: string, accounts: Accounts): void {
  // Costs come first, so that when the 1st is a Monday the wages have left the drawer before the
  // cash to carry is worked out.
  for (const cost of MONTHLY_COSTS[dayOfMonth(day)] ?? []) spend(shop, day, cost)
  const form = FILED_ON[dayOfMonth(day)]
  if (form) fileReturns(shop, day, form)
  if (weekdayOf(day) === 1) bringToBank(shop, day, accounts)
  if (weekdayOf(day) === 6) spend(shop, day, ['Tea & snacks', null, 'CASH', 420])
}

/** The bank’s own record of the last week, which nobody has compared yet. It has charged for its messages. */
export function bringStatement(shop: Shop, accountId: string): void {
  // Six days back with both ends counted makes seven.
  const to = indiaDay(shop.db.now())
  const { rows, inPaise, outPaise, closingBalancePaise } = statementOf(shop, accountId, {
    from: dayPlus(to, -6),
    to,
  })
  // Goes back from the closing balance to the one before the first row. Closing at 50,000 with
  // 9,000 in and 4,000 out, the week began at 45,000. The map below adds each row to it in turn,
  // so the rows must stay in ledger order.
  let balancePaise = closingBalancePaise - inPaise + outPaise
  // Goes into the statement but not into the shop's ledger, so the last balance is 17.70 rupees
  // below the closing one.
  const charge = { date: to, description: 'SMS charges incl GST', inPaise: 0, outPaise: 17_70 }
  const lines = [...rows, charge].map((row) => ({
    txnDate: row.date,
    narration: row.description.toUpperCase(),
    reference: null,
    creditPaise: row.inPaise,
    debitPaise: row.outPaise,
    balancePaise: (balancePaise += row.inPaise - row.outPaise),
  }))
  takeLines(shop, accountId, { lines, skipped: 0, errors: [] })
}
