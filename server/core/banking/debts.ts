import type { LineDraft } from '#/books/banking/client'
import { formatPaise } from '#/billing/units'
import { cashDiscountPaise } from '#/documents/purchases/new/rules/distributorTerms'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { paidVoucherOf, waitingMilk } from '../dairy/books'
import { cycles, payCycle } from '../dairy/cycles'
import { type Loan, loans, repay } from '../loans/loans'
import { payFarmer, standingOf } from '../mandi/farmerMoney'
import { isFarmer } from '../mandi/owedToFarmers'
import { duePattis } from '../mandi/pattis'
import { contacts } from '../parties/parties'
import { type PaidBill, paidBills } from '../purchases/answers'
import { oldBalance, payOldBalance } from '../purchases/oldBalance'
import { type NewPayment, paySupplier } from '../purchases/payments'
import { joined } from '../search/wholeWords'
import { modeOf } from './lineWords'
import type { StatementRow } from './statementLines'
import { longestIn } from './suggest'

type Line = Saved<StatementRow>

/** An entry of the books, as a bank line is matched with it. */
export interface Entry {
  kind: string
  id: string
}

type Creditor = NonNullable<LineDraft['owed']>['to']

type Paid = Pick<NewPayment, 'amountPaise' | 'bankAccountId' | 'reference'> & {
  mode: ReturnType<typeof modeOf>
  day: string
}

/** An open bill, patti or payment cycle, or what was owed before the shop kept its books here. */
interface Debt {
  number: string | null
  isOpening?: boolean
  paise: number
  /** What of it is paid, where the supplier lets a part go for being paid at once. */
  discountedPaise?: number
  /** Milk is paid by whole payment cycles. */
  isWhole?: boolean
  /** None for milk that no cycle has taken yet. */
  pay?: (paid: Paid) => Entry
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
    ...bills.map((bill): Debt => {
      const { billNumber: number, payablePaise: paise, cashDiscountBps } = bill
      const discountedPaise = paise - cashDiscountPaise(paise, cashDiscountBps)
      const pay = (paid: Paid) => ofSupplier(paySupplier(shop, bill, atNoon(paid)))
      return { number, paise, discountedPaise, pay }
    }),
    ...(party ? [...pattisOf(shop, party.id), ...milkOf(shop, party.id)] : []),
    ...(party && before?.canPay
      ? [
          {
            number: null,
            isOpening: true,
            paise: before.payablePaise,
            pay: (paid: Paid) => ofSupplier(payOldBalance(shop, party, atNoon(paid))),
          },
        ]
      : []),
  ]
}

const ofSupplier = ({ id }: { id: string }): Entry => ({ kind: 'supplier-payment', id })

const atNoon = ({ day, ...paid }: Paid) => ({ ...paid, paidAt: noonOf(day) })

/** What a farmer gets for his produce, and after that his balance from before. */
function pattisOf(shop: Shop, farmerId: string): Debt[] {
  if (!isFarmer(shop, farmerId)) return []
  const { earlier } = standingOf(shop, farmerId)
  const payAs =
    (pays: 'PATTI' | 'EARLIER', pattiId?: string) =>
    ({ amountPaise, bankAccountId, mode: source, day: paidOn, reference: notes }: Paid): Entry => {
      const paid = { amountPaise, bankAccountId, source, paidOn, notes }
      return { kind: 'expense', id: payFarmer(shop, farmerId, paid, pays, pattiId).id }
    }
  return [
    ...duePattis(shop)
      .filter(({ contactId }) => contactId === farmerId)
      .map(({ id, number, duePaise: paise }) => ({ number, paise, pay: payAs('PATTI', id) })),
    ...(earlier.canPay
      ? [
          {
            number: null,
            isOpening: true,
            paise: earlier.remainingPaise,
            pay: payAs('EARLIER'),
          },
        ]
      : []),
  ]
}

function milkOf(shop: Shop, farmerContactId: string): Debt[] {
  const waiting = waitingMilk(shop).find(({ contactId }) => contactId === farmerContactId)
  return [
    ...cycles(shop)
      .list({ where: { farmerContactId, status: 'MADE' } })
      .filter(({ netPaise }) => netPaise > 0)
      .map(({ id, number, netPaise: paise }): Debt => {
        const pay = ({ mode, day: paidOn, bankAccountId }: Paid): Entry => {
          payCycle(shop, id, { source: mode === 'CARD' ? 'OTHER' : mode, paidOn, bankAccountId })
          return { kind: 'milk', id: paidVoucherOf(id) }
        }
        return { number, paise, isWhole: true, pay }
      }),
    ...(waiting ? [{ number: null, paise: waiting.paise, isWhole: true }] : []),
  ]
}

const totalOf = (debts: readonly Debt[]): number => debts.reduce((sum, { paise }) => sum + paise, 0)

/** What of each a line pays. */
function partsOf(debts: readonly Debt[], paidPaise: number): Debt[] {
  const discounted = debts.map((debt) => ({ ...debt, paise: debt.discountedPaise ?? debt.paise }))
  if (totalOf(discounted) === paidPaise) return discounted.filter(({ pay }) => pay)
  let left = paidPaise
  return debts.flatMap((debt) => {
    const part = debt.isWhole && (!debt.pay || left < debt.paise) ? 0 : Math.min(left, debt.paise)
    left -= part
    return part > 0 ? { ...debt, paise: part } : []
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
    parts: partsOf(debts, debitPaise).map(({ number, isOpening = false, paise }) => ({
      isOpening,
      billNumber: number,
      amountPaise: paise,
    })),
  }
}

/** Pays what they are owed on the day of the line, and tells the payments that it is made of. */
export function payDebts(shop: Shop, line: Line, to: Creditor): Entry[] {
  const { accountId: bankAccountId, debitPaise, reference, txnDate: day } = line
  const debts = debtsTo(shop, to)
  const owedPaise = totalOf(debts)
  if (debitPaise > owedPaise) {
    refuse(
      422,
      'MORE_THAN_OWED',
      `Only ${formatPaise(owedPaise)} is owed to ${to.name}. A bill is missing, or this was for something else.`,
    )
  }
  const parts = partsOf(debts, debitPaise)
  if (totalOf(parts) !== debitPaise) {
    refuse(
      422,
      'PAID_WHOLE',
      `Milk of ${to.name} is paid by whole payment cycles, and none comes to this. Make the cycle first.`,
    )
  }
  const paid = { mode: modeOf(line), bankAccountId, reference, day }
  return parts.flatMap(({ pay, paise: amountPaise }) => pay?.({ ...paid, amountPaise }) ?? [])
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
