import type { LineDraft } from '#/books/banking/client'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { contacts } from '../parties/parties'
import { namedIn } from '../search/wholeWords'
import { moneyAccounts } from './accounts'
import { alreadyIn } from './alreadyIn'
import { CATEGORIES } from './lineWords'
import { READINGS, readingOf } from './readings'
import { againFrom } from './returnedCheque'
import type { StatementRow } from './statementLines'
import { billNamedIn, longestIn } from './suggest'

/**
 * What a bank line would be in the books, as far as its words say.
 * @param pickedId whom somebody has picked for it: banks cut names short, and many a firm is paid under its owner's
 */
export function draftOf(shop: Shop, line: Saved<StatementRow>, pickedId?: string): LineDraft {
  const { narration, reference, txnDate: date, creditPaise, debitPaise } = line
  const named = namedIn(narration, reference)
  const isIn = creditPaise > 0
  const party = pickedId ? contacts(shop).get(pickedId) : null
  const picked = party && { contactId: party.id, name: party.displayName }
  const bill = picked ? undefined : billNamedIn(shop)(line)
  const category = isIn ? null : (CATEGORIES.find(([words]) => words.test(narration))?.[1] ?? null)
  const reading = readingOf({
    shop,
    line,
    named,
    picked,
    category,
    isForBill: bill !== undefined,
    isSomebodys: picked !== null,
  })
  const { isOwn, isSure, among } = READINGS[reading.kind]
  const whose = bill
    ? contacts(shop).find(bill.contactId)
    : // Many shops have a customer "Cash", who brought none of their own.
      isOwn
      ? null
      : (party ??
        longestIn(
          named,
          contacts(shop).list({ where: { isActive: true } }),
          ({ displayName }) => displayName,
        ) ??
        againFrom(shop, line))
  const debtor = reading.kind === 'debts' ? reading.to : reading.kind === 'refund' && reading.from
  const partyName = debtor ? debtor.name : whose?.displayName
  // "Jio" and "power" stand in the names of suppliers, too.
  const isCategory = category !== null && !partyName
  const known = isSure
    ? null
    : alreadyIn(shop, line, {
        partyName,
        isDebt: Boolean(debtor),
        types: among ?? (isCategory ? ['expense', 'journal'] : undefined),
      })
  return {
    kind: isIn ? 'receipt' : 'expense',
    reading,
    amountPaise: creditPaise + debitPaise,
    date,
    reference,
    narration,
    otherAccounts: moneyAccounts(shop)
      .list({ where: { switchedOffOn: null } })
      .flatMap(({ id, name }) => (id === line.accountId ? [] : { id, name })),
    ...(whose && { contactId: whose.id, contactName: whose.displayName }),
    ...(!isIn && { category }),
    ...(known && { known }),
    ...(bill && {
      invoiceId: bill.id,
      invoiceNumber: bill.invoiceNumber,
      invoiceBalanceDuePaise: bill.balanceDuePaise,
    }),
  }
}
