import type { LineReading, Party } from '#/books/banking/rules/lineReading'
import { daysBetween } from '#/billing/lawDays'
import { sumOf } from '#/billing/sumOf'
import { formatPaise } from '#/billing/units'
import { cashDiscountPaise } from '#/documents/purchases/new/rules/distributorTerms'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { isYearClosed } from '../books/closedYears'
import { paidVoucherOf, waitingMilk } from '../dairy/books'
import { cycles, payCycle } from '../dairy/cycles'
import { milk } from '../dairy/milk'
import { expenses, saysAhead, saysWhatFor } from '../expenses/entries'
import {
  clearsLoan,
  keyOfLine,
  type Loan,
  loans,
  repay,
  type Repayment,
  repaymentsOf,
  voidRepayment,
} from '../loans/loans'
import { payFarmer, standingOf } from '../mandi/farmerMoney'
import { isFarmer } from '../mandi/owedToFarmers'
import { duePattis } from '../mandi/pattis'
import { type Contact, contacts } from '../parties/parties'
import { type PaidBill, paidBills } from '../purchases/answers'
import { purchaseBills } from '../purchases/bills'
import { oldBalance, payOldBalance } from '../purchases/oldBalance'
import { addPayment } from '../purchases/payments'
import { paySupplier } from '../purchases/paySupplier'
import { joined } from '../search/wholeWords'
import { INSTALMENT, modeOf } from './lineWords'
import { type Debt, type Entry, type Paid, timeOf } from './debt'
import { advancesCalledOff, heldForCustomer } from './heldForCustomer'
import { linesOf, type StatementRow } from './statementLines'
import { longestIn } from './suggest'

type Line = Saved<StatementRow>

const isOwed = ({ payablePaise }: PaidBill): boolean => payablePaise > 0

/** Also where what its supplier owes would pay it: the shop may have sent the money all the same. */
export const isUnpaid = (bill: PaidBill): boolean => isOwed(bill) || bill.owedBackPaise > 0

/** Their bills, the oldest first. One on which nobody was picked is known by its name. */
export const billsOf = (shop: Shop, { contactId, name }: Party): PaidBill[] =>
  paidBills(shop)
    .filter((bill) =>
      bill.contactId ? bill.contactId === contactId : joined(bill.vendorName) === joined(name),
    )
    .toSorted((a, b) => (a.billDate + a.createdAt < b.billDate + b.createdAt ? -1 : 1))

/** What a supplier is owed, the oldest first. */
export function debtsTo(shop: Shop, to: Party): Debt[] {
  const { contactId } = to
  const bills = billsOf(shop, to).filter(isOwed)
  const party = contactId ? contacts(shop).find(contactId) : null
  const before = party && oldBalance(shop, party)
  return [
    ...bills.map((bill): Debt => {
      const { billNumber: number, payablePaise: paise, cashDiscountBps } = bill
      const discountedPaise = paise - cashDiscountPaise(paise, cashDiscountBps)
      const pay = (paid: Paid) => ofSupplier(paySupplier(shop, bill, atTime(shop, paid), paise))
      return { bill, number, paise, discountedPaise, pay }
    }),
    ...(party ? [...pattisOf(shop, party.id), ...milkOf(shop, party.id)] : []),
    ...(party && before?.canPay
      ? [
          {
            number: null,
            isOpening: true,
            paise: before.payablePaise,
            pay: (paid: Paid) => ofSupplier(payOldBalance(shop, party, atTime(shop, paid))),
          },
        ]
      : []),
  ]
}

export const ofSupplier = ({ id }: { id: string }): Entry => ({ kind: 'supplier-payment', id })

const atTime = (shop: Shop, { day, ...paid }: Paid) => ({ ...paid, paidAt: timeOf(shop, day) })

const toFarmer =
  (shop: Shop, farmerId: string) =>
  (pays: 'PATTI' | 'EARLIER' | 'ADVANCE', pattiId?: string) =>
  ({ amountPaise, bankAccountId, mode: source, day: paidOn, reference: notes }: Paid): Entry => {
    const paid = { amountPaise, bankAccountId, source, paidOn, notes }
    return { kind: 'expense', id: payFarmer(shop, farmerId, paid, pays, pattiId).id }
  }

/** What a farmer gets for his produce, and after that his balance from before. */
function pattisOf(shop: Shop, farmerId: string): Debt[] {
  if (!isFarmer(shop, farmerId)) return []
  const { earlier } = standingOf(shop, farmerId)
  const payAs = toFarmer(shop, farmerId)
  return [
    ...duePattis(shop)
      .filter(({ contactId }) => contactId === farmerId)
      .map(({ id, number, duePaise: paise }) => ({
        number,
        kind: 'patti' as const,
        paise,
        pay: payAs('PATTI', id),
      })),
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
        return { number, kind: 'milk', paise, isWhole: true, pay }
      }),
    ...(waiting
      ? [{ number: null, kind: 'milk' as const, paise: waiting.paise, isWhole: true }]
      : []),
  ]
}

export const totalOf = (parts: readonly { paise: number }[]): number =>
  sumOf(parts, ({ paise }) => paise)

/** What of each a sum pays. */
export function partsOf(debts: readonly Debt[], paidPaise: number): Debt[] {
  const discounted = debts.map((debt) => ({ ...debt, paise: debt.discountedPaise ?? debt.paise }))
  if (totalOf(discounted) === paidPaise) return discounted.filter(({ pay }) => pay)
  let left = paidPaise
  return debts.flatMap((debt) => {
    const part = debt.isWhole && (!debt.pay || left < debt.paise) ? 0 : Math.min(left, debt.paise)
    left -= part
    return part > 0 ? { ...debt, paise: part } : []
  })
}

/** Who sells milk gets an advance with his dues alone; and where no bill is ever entered, none would take it off. */
const mayGetAhead = (shop: Shop, supplierId: string): boolean =>
  purchaseBills(shop).count() > 0 && !cycles(shop).first({ farmerContactId: supplierId })

/** Who works outside for the shop is owed labour on his jobs, and sends no bill. */
const isWorker = (shop: Shop, contactId: string): boolean =>
  (['jobWork', 'karigarJob'] as const).some((kind) =>
    shop.records<{ contactId: string }>(kind).first({ contactId }),
  )

/**
 * Whether a supplier may be paid before his bill by hand. Where farmers bring milk, one who never sent a bill may be new
 * among them: no payment cycle would take it off.
 */
export const takesAhead = (shop: Shop, { id, type }: Saved<Contact>): boolean =>
  type === 'VENDOR' &&
  !isFarmer(shop, id) &&
  !isWorker(shop, id) &&
  mayGetAhead(shop, id) &&
  (milk(shop).first({}) === null || purchaseBills(shop).first({ contactId: id }) !== null)

/**
 * Books what somebody gets beyond his due: that has left the shop, and comes off his next patti or bill. Null for whom
 * nothing would take it back.
 */
function aheadTo(shop: Shop, to: Party, debts: readonly Debt[]): Debt['pay'] | null {
  const { contactId } = to
  if (contactId && isFarmer(shop, contactId)) {
    return debts.every(({ pay }) => pay) ? toFarmer(shop, contactId)('ADVANCE') : null
  }
  // Milk is paid by whole payment cycles.
  if (debts.some(({ kind }) => kind)) return null
  // On the newest unpaid bill it can be seen, and undone.
  const bill = billsOf(shop, to).findLast(isUnpaid)
  const isVendor = contactId && contacts(shop).get(contactId).type === 'VENDOR'
  // Many a supplier is paid before his bill comes.
  if (!bill && !(isVendor && (debts.length > 0 || mayGetAhead(shop, contactId)))) return null
  const of = { billId: bill?.id ?? null, contactId: bill ? bill.contactId : contactId }
  return (paid) => ofSupplier(addPayment(shop, of, atTime(shop, paid)))
}

/** What a sum pays of some debts to somebody, and ahead of the next. */
export function paidOf(
  shop: Shop,
  to: Party,
  debts: readonly Debt[],
  paise: number,
): { owedPaise: number; parts: Debt[] } {
  const owedPaise = totalOf(debts)
  const morePaise = paise - owedPaise
  const pay = morePaise > 0 && aheadTo(shop, to, debts)
  if (!pay) return { owedPaise, parts: partsOf(debts, paise) }
  return { owedPaise, parts: [...debts, { number: null, kind: 'advance', paise: morePaise, pay }] }
}

/** What a line pays. */
function paidWith(shop: Shop, to: Party, debitPaise: number): ReturnType<typeof paidOf> {
  const owed = debtsTo(shop, to)
  const held = to.contactId && owed.length === 0 ? givenBack(shop, to.contactId, debitPaise) : []
  return paidOf(shop, to, held.length > 0 ? held : owed, debitPaise)
}

/** A customer who gets more than is held for him, or a part of a note, is paid for something else. */
function givenBack(shop: Shop, contactId: string, debitPaise: number): Debt[] {
  const held = heldForCustomer(shop, contactId)
  if (totalOf(partsOf(held, debitPaise)) === debitPaise) return held
  return advancesCalledOff(shop, contactId)
    .filter(({ paise }) => paise === debitPaise)
    .slice(0, 1)
}

/**
 * All whom a line may name. Many a firm stands there twice, as "Kesar" and as "M/s Kesar": who buys comes first where
 * money came in, and who sells where it went out.
 */
export function partiesFor(shop: Shop, way: 'in' | 'out'): Saved<Contact>[] {
  const other = way === 'in' ? 'VENDOR' : 'CUSTOMER'
  const all = contacts(shop).list({ where: { isActive: true } })
  return [...all.filter(({ type }) => type !== other), ...all.filter(({ type }) => type === other)]
}

/** Whom a line names: a party of the shop, or a supplier who stands on such bills alone. */
export function creditorIn(
  shop: Shop,
  named: ReadonlySet<string>,
  isSuch: (bill: PaidBill) => boolean,
) {
  const parties = partiesFor(shop, 'out')
  return longestIn<Party>(
    named,
    [
      ...parties.map(({ id: contactId, displayName: name }) => ({ contactId, name })),
      ...paidBills(shop)
        .filter((bill) => !bill.contactId && isSuch(bill))
        .map(({ vendorName: name }) => ({ contactId: null, name })),
    ],
    ({ name }) => name,
  )
}

/**
 * Whether somebody who never sent a bill was paid for something before, such as rent: no bill would take it off. A
 * farmer's patti does.
 */
export const isPaidAsCost = (shop: Shop, to: Party): boolean =>
  billsOf(shop, to).length === 0 &&
  !(to.contactId && isFarmer(shop, to.contactId)) &&
  expenses(shop)
    .list({ where: { partyName: to.name, voidedAt: null } })
    .some(({ category }) => saysWhatFor(category))

/** Whoever a line names and is owed something, or gets it ahead: it is no new cost. */
export function owedIn(
  shop: Shop,
  { debitPaise }: Line,
  named: ReadonlySet<string>,
  picked?: Party | null,
): LineReading<'debts'> | null {
  const to = picked ?? creditorIn(shop, named, isUnpaid)
  if (!to) return null
  const { owedPaise, parts } = paidWith(shop, to, debitPaise)
  // Each month's rent is a cost. Whoever is picked by hand may get it ahead all the same.
  if (!picked && owedPaise === 0 && parts.length > 0 && isPaidAsCost(shop, to)) return null
  // Before his bill is entered nothing is owed: as a cost it would be paid again with the bill.
  const isSupplier = to.contactId && contacts(shop).find(to.contactId)?.type === 'VENDOR'
  if (owedPaise === 0 && parts.length === 0 && !isSupplier) return null
  return {
    kind: 'debts',
    to,
    owedPaise,
    ...(to.contactId && isFarmer(shop, to.contactId) && { isFarmer: true }),
    parts: parts.map(({ number, isOpening = false, kind, paise }) => ({
      isOpening,
      ...(kind && { kind }),
      billNumber: number,
      amountPaise: paise,
    })),
  }
}

export const refuseMilk = ({ name }: Party, category: string | null = null): never =>
  refuse(
    422,
    'PAID_WHOLE',
    saysAhead(category)
      ? `Milk of ${name} is paid by whole payment cycles. Money ahead is recorded on the page of ${name}, under “Give an advance”.`
      : `Milk of ${name} is paid by whole payment cycles, and none comes to this. Make the cycle first.`,
  )

/** Pays what they are owed on the day of the line, and tells the payments that it is made of. */
export function payDebts(shop: Shop, line: Line, to: Party): Entry[] {
  const { accountId: bankAccountId, debitPaise, reference, txnDate: day } = line
  const { owedPaise, parts } = paidWith(shop, to, debitPaise)
  if (totalOf(parts) !== debitPaise) {
    if (debitPaise > owedPaise) {
      refuse(
        422,
        'MORE_THAN_OWED',
        `Only ${formatPaise(owedPaise)} is owed to ${to.name}. A bill is missing, or this was for something else.`,
      )
    }
    refuseMilk(to)
  }
  const paid = { mode: modeOf(line), bankAccountId, reference, day }
  return parts.flatMap(({ pay, paise: amountPaise }) => pay?.({ ...paid, amountPaise }) ?? [])
}

/** Banks take whole rupees. */
export const RUPEE = 100

export const isInstalment = (paise: number, { emiPaise }: Loan): boolean =>
  Math.abs(paise - emiPaise) < RUPEE

/** The one loan of which a line is an instalment by its sum and its words, where it names nobody else who is owed. */
function onlyLoanOf(
  shop: Shop,
  line: Line,
  named: ReadonlySet<string>,
  running: readonly Saved<Loan>[],
): Saved<Loan> | undefined {
  const [only, ...others] = running.filter((loan) => isInstalment(line.debitPaise, loan))
  return only &&
    others.length === 0 &&
    INSTALMENT.test(line.narration) &&
    !longestIn(named, running, ({ lenderName }) => lenderName) &&
    !owedIn(shop, line, named)?.owedPaise
    ? only
    : undefined
}

/** The running loan whose lender a line names, where it pays an instalment of it, or the rest. */
export function loanIn(
  shop: Shop,
  line: Line,
  named: ReadonlySet<string>,
): LineReading<'loan'> | null {
  const { debitPaise } = line
  const running = loans(shop).list({ where: { status: 'ACTIVE' } })
  const paid = running.filter(
    (loan) => isInstalment(debitPaise, loan) || clearsLoan(shop, loan, debitPaise),
  )
  const loan =
    longestIn(named, paid, ({ lenderName }) => lenderName) ?? onlyLoanOf(shop, line, named, running)
  return loan ? { kind: 'loan', loanId: loan.id, lenderName: loan.lenderName } : null
}

/** Half of the time between two instalments. */
const SAME_INSTALMENT_DAYS = 14

/** An instalment that somebody typed before the bank told of it, to the paisa where the bank takes whole rupees. */
const typedBefore = (shop: Shop, { debitPaise, txnDate }: Line, loanId: string) =>
  repaymentsOf(shop, loanId).find(
    ({ id, kind, isCash, totalPaise, paymentDate }) =>
      kind === 'EMI' &&
      !isCash &&
      Math.abs(totalPaise - debitPaise) < RUPEE &&
      Math.abs(daysBetween(paymentDate, txnDate) ?? Infinity) <= SAME_INSTALMENT_DAYS &&
      linesOf(shop, id).length === 0,
  )

export function payLoan(shop: Shop, line: Line, loanId: string): Entry[] {
  const { id, accountId: bankAccountId, debitPaise, reference, txnDate: paymentDate } = line
  const loan = loans(shop).get(loanId)
  const pay = (kind: Repayment['kind'], amountPaise: number): Entry => {
    const paid = { kind, amountPaise, paymentDate, bankAccountId, reference, key: keyOfLine(id) }
    return { kind: 'loan-repayment', id: repay(shop, loan, paid).repayment.id }
  }
  const typed = typedBefore(shop, line, loanId)
  if (typed && isYearClosed(shop, typed.paymentDate)) {
    // It stays as it is: what the bank took more, or less, comes off the loan now.
    const morePaise = debitPaise - typed.totalPaise
    const rest = morePaise === 0 ? [] : [pay('PREPAYMENT', morePaise)]
    return [{ kind: 'loan-repayment', id: typed.id }, ...rest]
  }
  if (typed) voidRepayment(shop, loan, typed.id)
  return [pay('EMI', debitPaise)]
}
