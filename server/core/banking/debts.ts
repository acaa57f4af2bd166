import type { LineDraft } from '#/books/banking/client'
import { formatPaise } from '#/billing/units'
import { cashDiscountPaise } from '#/documents/purchases/new/rules/distributorTerms'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { type Loan, loans, repay } from '../loans/loans'
import { contacts } from '../parties/parties'
import { type PaidBill, paidBills } from '../purchases/answers'
import { oldBalance, payOldBalance } from '../purchases/oldBalance'
import { paySupplier } from '../purchases/payments'
import { joined } from '../search/wholeWords'
import { modeOf } from './lineWords'
import type { StatementRow } from './statementLines'
import { longestIn } from './suggest'

type Line = Saved<StatementRow>
type Creditor = NonNullable<LineDraft['owed']>['to']

/** An open bill, or, without one, what was owed before the shop kept its books here. */
interface Debt {
  bill: PaidBill | null
  paise: number
}

const isOwed = ({ payablePaise }: PaidBill): boolean => payablePaise > 0

/** What a supplier is owed, the oldest first. A bill on which nobody was picked is known by its name. */
function debtsTo(shop: Shop, { contactId, name }: Creditor): Debt[] {
  const bills = paidBills(shop)
    .filter(isOwed)
    .filter((bill) =>
      bill.contactId ? bill.contactId === contactId : joined(bill.vendorName) === joined(name),
    )
    .toSorted((a, b) => (a.billDate + a.createdAt < b.billDate + b.createdAt ? -1 : 1))
  const party = contactId ? contacts(shop).find(contactId) : null
  const before = party && oldBalance(shop, party)
  return [
    ...bills.map((bill) => ({ bill, paise: bill.payablePaise })),
    ...(before?.canPay ? [{ bill: null, paise: before.payablePaise }] : []),
  ]
}

const totalOf = (debts: readonly Debt[]): number => debts.reduce((sum, { paise }) => sum + paise, 0)

/** For being paid at once, the supplier may let a part go. */
const lessDiscount = ({ bill, paise }: Debt): Debt => ({
  bill,
  paise: paise - cashDiscountPaise(paise, bill?.cashDiscountBps ?? 0),
})

/** What of each a line pays. */
function partsOf(debts: readonly Debt[], paidPaise: number): Debt[] {
  const discounted = debts.map(lessDiscount)
  if (totalOf(discounted) === paidPaise) return discounted
  let left = paidPaise
  return debts.flatMap(({ bill, paise }) => {
    const part = Math.min(left, paise)
    left -= part
    return part > 0 ? { bill, paise: part } : []
  })
}

/** The supplier whom a line names and who is owed something: it is no new cost. */
export function owedIn(
  shop: Shop,
  { debitPaise }: Line,
  named: ReadonlySet<string>,
): LineDraft['owed'] {
  const parties = contacts(shop).list({ where: { isActive: true } })
  const to = longestIn(
    named,
    [
      ...parties.map(({ id: contactId, displayName: name }) => ({ contactId, name })),
      ...paidBills(shop)
        .filter((bill) => isOwed(bill) && !bill.contactId)
        .map(({ vendorName: name }) => ({ contactId: null, name })),
    ],
    ({ name }) => name,
  )
  const debts = to ? debtsTo(shop, to) : []
  if (!to || debts.length === 0) return null
  return {
    to,
    owedPaise: totalOf(debts),
    parts: partsOf(debts, debitPaise).map(({ bill, paise }) => ({
      isOpening: bill === null,
      billNumber: bill?.billNumber ?? null,
      amountPaise: paise,
    })),
  }
}

/** Pays what they are owed on the day of the line, and tells the payments that it is made of. */
export function payDebts(shop: Shop, line: Line, to: Creditor): string[] {
  const { accountId: bankAccountId, debitPaise, reference, txnDate } = line
  const debts = debtsTo(shop, to)
  const owedPaise = totalOf(debts)
  if (debitPaise > owedPaise) {
    refuse(
      422,
      'MORE_THAN_OWED',
      `Only ${formatPaise(owedPaise)} is owed to ${to.name}. A bill is missing, or this was for something else.`,
    )
  }
  return partsOf(debts, debitPaise).map(({ bill, paise: amountPaise }) => {
    const payment = {
      amountPaise,
      mode: modeOf(line),
      bankAccountId,
      reference,
      paidAt: noonOf(txnDate),
    }
    return bill
      ? paySupplier(shop, bill, payment).id
      : payOldBalance(shop, contacts(shop).get(to.contactId ?? ''), payment).id
  })
}

/** At noon, which is the same day everywhere that the shop looks from. */
export const noonOf = (day: string): string => `${day}T06:30:00.000Z`

/** Banks take whole rupees. */
const isInstalment = (paise: number, { emiPaise }: Loan): boolean =>
  Math.abs(paise - emiPaise) < 100

/** The running loan whose lender a line names, where it pays an instalment of it. */
export function loanIn(
  shop: Shop,
  { debitPaise }: Line,
  named: ReadonlySet<string>,
): LineDraft['loan'] {
  const running = loans(shop)
    .list({ where: { status: 'ACTIVE' } })
    .filter((loan) => isInstalment(debitPaise, loan))
  const loan = longestIn(named, running, ({ lenderName }) => lenderName)
  return loan ? { id: loan.id, lenderName: loan.lenderName } : null
}

export function payLoan(shop: Shop, line: Line, loanId: string): string {
  const { id, accountId: bankAccountId, debitPaise: amountPaise, reference, txnDate } = line
  const paid = { kind: 'EMI', amountPaise, paymentDate: txnDate, bankAccountId, reference } as const
  return repay(shop, loans(shop).get(loanId), { ...paid, key: `bank line ${id}` }).repayment.id
}
