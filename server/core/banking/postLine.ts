import type { LineDraftBody } from '#/books/banking/client'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { checkYearOpen } from '../books/closedYears'
import { writeJournal } from '../books/journals'
import { amounts } from '../books/voucher'
import { expenses, otherIncome } from '../expenses/entries'
import { keptBack, withTax } from '../expenses/input'
import { debtPaid } from '../expenses/taxPaid'
import { openFor, unpaidBills } from '../figures/terms'
import { insuredJobIn } from '../jobs/insurerShare'
import { contacts } from '../parties/parties'
import { allocate } from '../payments/apply'
import { takePayment } from '../payments/take'
import { moneyAccounts } from './accounts'
import { takeBackFailed } from './cameBack'
import { cardsOnLine } from './cardMachine'
import { type Entry, noonOf } from './debt'
import { payDebts, payLoan } from './debts'
import { BANK_CHARGES, CASH_BROUGHT, CASH_TAKEN, INTEREST, modeOf } from './lineWords'
import { takeBack } from './moneyBack'
import { lineOf, matchEntries } from './reconcile'
import { bounceOnLine } from './returnedCheque'
import type { StatementRow } from './statementLines'
import { moveMoney } from './transfers'

/** Writes into the books what only the bank had, and matches it with its line. */
export function postLine(
  shop: Shop,
  accountId: string,
  lineId: string,
  said: LineDraftBody,
): { id: string; amountPaise: number } {
  const line = lineOf(shop, accountId, lineId)
  checkYearOpen(shop, line.txnDate)
  const amountPaise = line.creditPaise + line.debitPaise
  if (line.creditPaise > 0 && said.chequeId) {
    takeBackFailed(shop, line, said.chequeId)
    return { id: line.id, amountPaise }
  }
  const entries = entriesFor(shop, line, said)
  matchEntries(shop, accountId, lineId, entries)
  return { id: entries[0]!.id, amountPaise }
}

function entriesFor(shop: Shop, line: Saved<StatementRow>, said: LineDraftBody): Entry[] {
  const isOut = line.debitPaise > 0
  if (isOut && said.chequeId) return bounceOnLine(shop, line, said.chequeId)
  if (isOut && said.loanId) return payLoan(shop, line, said.loanId)
  if (isOut && said.owedTo) return payDebts(shop, line, said.owedTo)
  if (!isOut && said.isOfCards) {
    return cardsOnLine(shop, line, (debitPaise) =>
      spent(
        shop,
        { ...line, creditPaise: 0, debitPaise },
        { kind: 'expense', category: BANK_CHARGES },
      ),
    )
  }
  return !isOut && said.owedBy ? takeBack(shop, line, said.owedBy) : [entryFor(shop, line, said)]
}

function entryFor(shop: Shop, line: Saved<StatementRow>, said: LineDraftBody): Entry {
  const { contactId, payerName, invoiceId, category } = said
  const isNobodys = !contactId && !invoiceId
  if (said.otherAccountId) return ownMoney(shop, line, said.otherAccountId, said)
  if (line.creditPaise === 0) {
    if (category === CASH_TAKEN) return ownCash(shop, line, said)
    return taxPaid(shop, line, said) ?? spent(shop, line, said)
  }
  if (isNobodys && !payerName && CASH_BROUGHT.test(line.narration)) return ownCash(shop, line, said)
  return isNobodys && INTEREST.test(line.narration)
    ? interest(shop, line, said)
    : received(shop, line, said)
}

/** It has only moved, from the drawer or into it. */
function ownCash(shop: Shop, line: Saved<StatementRow>, said: LineDraftBody): Entry {
  const drawer =
    moneyAccounts(shop).first({ type: 'CASH', switchedOffOn: null }) ??
    refuse(
      409,
      'NO_CASH_ACCOUNT',
      'This is your own cash, and has only moved. In Cash & Bank press "Add account" and choose "Cash". Then make this entry.',
    )
  return ownMoney(shop, line, drawer.id, said)
}

/** Money of the shop's own that another of its accounts has had, or has now. */
function ownMoney(
  shop: Shop,
  { accountId, creditPaise, debitPaise, txnDate, narration }: Saved<StatementRow>,
  otherId: string,
  { notes }: LineDraftBody,
): Entry {
  const { id } = moveMoney(shop, {
    amountPaise: creditPaise + debitPaise,
    day: txnDate,
    reference: notes ?? narration,
    ...(creditPaise > 0
      ? { fromId: otherId, toId: accountId }
      : { fromId: accountId, toId: otherId }),
  })
  return { kind: 'transfer', id }
}

/** What an entry without a paper has of its bank line. The bank's words do not say what tax is in it. */
const onLine = (shop: Shop, line: Saved<StatementRow>, { notes }: LineDraftBody) => ({
  ...withTax(shop, line.creditPaise + line.debitPaise, 0),
  day: line.txnDate,
  mode: modeOf(line),
  bankAccountId: line.accountId,
  notes: notes ?? null,
  voidedAt: null,
  voidReason: null,
})

function interest(shop: Shop, line: Saved<StatementRow>, said: LineDraftBody): Entry {
  const { id } = otherIncome(shop).add({
    ...onLine(shop, line, said),
    category: 'Interest',
    partyName: said.payerName ?? null,
  })
  return { kind: 'other-income', id }
}

function received(shop: Shop, line: Saved<StatementRow>, said: LineDraftBody): Entry {
  const { contactId = null, payerName = null, notes = null, invoiceId } = said
  const { accountId: bankAccountId, creditPaise, reference, txnDate } = line
  const { id } = takePayment(shop, {
    // Else the customer would be asked for less, and the insurer again.
    insuredJobId: invoiceId ? insuredJobIn(shop, invoiceId, line) : null,
    source: modeOf(line),
    amountPaise: creditPaise,
    bankAccountId,
    contactId,
    payerName,
    reference,
    notes,
    receivedAt: noonOf(txnDate),
  })
  const bill = invoiceId && unpaidBills(shop).find((one) => one.id === invoiceId)
  if (bill) {
    const amountPaise = Math.min(creditPaise, openFor(bill, creditPaise))
    allocate(shop, id, [{ invoiceId: bill.id, amountPaise }])
  }
  return { kind: 'payment', id }
}

/** What the government was owed is no cost; what it got beyond that is one. */
function taxPaid(shop: Shop, line: Saved<StatementRow>, said: LineDraftBody): Entry | null {
  const { category = null, notes } = said
  const { accountId: bankAccountId, txnDate: day, debitPaise, narration } = line
  const debt = debtPaid(shop, { category, day, paise: debitPaise })
  if (!debt) return null
  const { id } = writeJournal(shop, {
    day,
    narration: notes ?? narration,
    bankAccountId,
    lines: [
      ...amounts(debt, { account: 'expenses', paise: debitPaise - debt.paise }),
      { account: 'money', paise: -debitPaise },
    ],
  })
  return { kind: 'journal', id }
}

function spent(shop: Shop, line: Saved<StatementRow>, said: LineDraftBody): Entry {
  const { contactId, payerName = null, category = null } = said
  const { id } = expenses(shop).add({
    ...onLine(shop, line, said),
    category,
    partyName: contactId ? contacts(shop).get(contactId).displayName : payerName,
    vendorGstin: null,
    itcDecision: null,
    contractProjectId: null,
    vehicleNo: null,
    ...keptBack({}),
  })
  return { kind: 'expense', id }
}
