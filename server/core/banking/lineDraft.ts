import type { LineDraft, LineDraftBody } from '#/books/banking/client'
import type { PayMode } from '#/documents/purchases/rules/payModes'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { checkYearOpen } from '../books/closedYears'
import { writeJournal } from '../books/journals'
import { amounts } from '../books/voucher'
import { expenses, otherIncome } from '../expenses/entries'
import { keptBack, withTax } from '../expenses/input'
import { debtPaid, isTaxPaid } from '../expenses/taxPaid'
import { unpaidBills } from '../figures/terms'
import { contacts } from '../parties'
import { allocate } from '../payments/apply'
import { takePayment } from '../payments/take'
import { moneyAccounts } from './accounts'
import { lineOf, matchEntries } from './reconcile'
import type { StatementRow } from './statementLines'
import { namesIn, plain } from './suggest'
import { moveMoney } from './transfers'

const CASH_TAKEN = 'Cash withdrawn'
const BANK_CHARGES = 'Bank charges'
/** The shop's own cash, unless somebody is named who brought it. */
const CASH_BROUGHT = /\bcash ?dep|\bby cash\b|\bcdm\b/i

/** Bank lines whose purpose their words tell. */
const CATEGORIES: readonly [RegExp, string][] = [
  [/\bcpin|\bcbic\b|\bgst ?(pmt|payment|tax|chall?an)/i, 'GST payment'],
  [/\batm\b.*(wdl|cash|withdrawal)|\bcash ?(wdl|withdrawal)|\bnwd\b/i, CASH_TAKEN],
  [/\boltas\b|\btds ?(pmt|payment|chall?an)/i, 'TDS payment'],
  [/(?<!re)charge|chrg|chgs|\bfees?\b|\bamc\b|sms/i, BANK_CHARGES],
  [/\brent\b/i, 'Rent'],
  [/salary|wages/i, 'Salaries'],
  [/electric|torrent|\bbescom|power/i, 'Electricity'],
  [/airtel|jio|vodafone|broadband|recharge/i, 'Phone & internet'],
]

/** What the bank itself pays, which no customer has. */
const INTEREST = /\binterest\b|\bint\.?\s*(?:pd|paid|cr|credit)\b/i

const modeOf = ({ narration }: StatementRow): PayMode & ('UPI' | 'CARD' | 'BANK') =>
  /\bupi\b/i.test(narration) ? 'UPI' : /\b(pos|card)\b/i.test(narration) ? 'CARD' : 'BANK'

/** What a bank line would be in the books, as far as its words say. */
export function draftOf(shop: Shop, line: Saved<StatementRow>): LineDraft {
  const { narration, reference, txnDate: date, creditPaise, debitPaise } = line
  const text = plain(`${narration} ${reference ?? ''}`)
  const isIn = creditPaise > 0
  const bill = isIn ? unpaidBills(shop).find((one) => namesIn(text, one.invoiceNumber)) : undefined
  const category = isIn ? null : (CATEGORIES.find(([words]) => words.test(narration))?.[1] ?? null)
  // Many shops have a customer "Cash", who brought none of their own.
  const isNobodys = isIn
    ? CASH_BROUGHT.test(narration) || INTEREST.test(narration)
    : category === CASH_TAKEN || category === BANK_CHARGES || isTaxPaid(category)
  const party = bill
    ? contacts(shop).find(bill.contactId)
    : isNobodys
      ? null
      : contacts(shop)
          .list()
          .find(({ displayName }) => namesIn(text, displayName))
  return {
    kind: isIn ? 'receipt' : 'expense',
    amountPaise: creditPaise + debitPaise,
    date,
    reference,
    narration,
    ...(party && { contactId: party.id, contactName: party.displayName }),
    ...(!isIn && { category }),
    ...(bill && {
      invoiceId: bill.id,
      invoiceNumber: bill.invoiceNumber,
      invoiceBalanceDuePaise: bill.balanceDuePaise,
    }),
  }
}

/** Writes into the books what only the bank had, and matches it with its line. */
export function postDraft(
  shop: Shop,
  accountId: string,
  lineId: string,
  body: LineDraftBody,
): { id: string; amountPaise: number } {
  const line = lineOf(shop, accountId, lineId)
  const { txnDate, creditPaise, debitPaise, reference } = line
  const { contactId = null, payerName = null, notes = null, invoiceId, category = null } = body
  checkYearOpen(shop, txnDate)
  const entry = {
    day: txnDate,
    mode: modeOf(line),
    bankAccountId: accountId,
    notes,
    voidedAt: null,
    voidReason: null,
  }
  const isOwnCash =
    creditPaise > 0
      ? !contactId && !payerName && !invoiceId && CASH_BROUGHT.test(line.narration)
      : category === CASH_TAKEN
  if (isOwnCash) {
    const drawer =
      moneyAccounts(shop).first({ type: 'CASH', switchedOffOn: null }) ??
      refuse(
        409,
        'NO_CASH_ACCOUNT',
        'This is your own cash, and has only moved. In Cash & Bank press "Add account" and choose "Cash". Then make this entry.',
      )
    const amountPaise = creditPaise + debitPaise
    const { id } = moveMoney(shop, {
      amountPaise,
      day: txnDate,
      reference: notes ?? line.narration,
      ...(creditPaise > 0
        ? { fromId: drawer.id, toId: accountId }
        : { fromId: accountId, toId: drawer.id }),
    })
    matchEntries(shop, accountId, lineId, [{ kind: 'transfer', id }])
    return { id, amountPaise }
  }
  if (creditPaise > 0 && !contactId && !invoiceId && INTEREST.test(line.narration)) {
    const { id } = otherIncome(shop).add({
      ...withTax(shop, creditPaise, 0),
      ...entry,
      category: 'Interest',
      partyName: payerName,
    })
    matchEntries(shop, accountId, lineId, [{ kind: 'other-income', id }])
    return { id, amountPaise: creditPaise }
  }
  if (creditPaise > 0) {
    const { id } = takePayment(shop, {
      source: modeOf(line),
      amountPaise: creditPaise,
      bankAccountId: accountId,
      contactId,
      payerName,
      reference,
      notes,
      // At noon, which is the same day everywhere that the shop looks from.
      receivedAt: `${txnDate}T06:30:00.000Z`,
    })
    const bill = invoiceId && unpaidBills(shop).find((one) => one.id === invoiceId)
    if (bill) {
      const amountPaise = Math.min(creditPaise, bill.balanceDuePaise)
      allocate(shop, id, [{ invoiceId: bill.id, amountPaise }])
    }
    matchEntries(shop, accountId, lineId, [{ kind: 'payment', id }])
    return { id, amountPaise: creditPaise }
  }
  const debt = debtPaid(shop, { category, day: txnDate, paise: debitPaise })
  if (debt) {
    const { id } = writeJournal(shop, {
      day: txnDate,
      narration: notes ?? line.narration,
      bankAccountId: accountId,
      lines: [
        ...amounts(debt, { account: 'expenses', paise: debitPaise - debt.paise }),
        { account: 'money', paise: -debitPaise },
      ],
    })
    matchEntries(shop, accountId, lineId, [{ kind: 'journal', id }])
    return { id, amountPaise: debitPaise }
  }
  const partyName = contactId ? contacts(shop).get(contactId).displayName : payerName
  const { id } = expenses(shop).add({
    // The bank's words do not say what tax is in it.
    ...withTax(shop, debitPaise, 0),
    ...entry,
    category,
    partyName,
    vendorGstin: null,
    itcDecision: null,
    contractProjectId: null,
    vehicleNo: null,
    ...keptBack({}),
  })
  matchEntries(shop, accountId, lineId, [{ kind: 'expense', id }])
  return { id, amountPaise: debitPaise }
}
