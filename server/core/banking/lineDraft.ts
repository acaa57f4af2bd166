import type { LineDraft } from '#/books/banking/client'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { isTaxPaid } from '../expenses/taxPaid'
import { contacts } from '../parties/parties'
import { namedIn } from '../search/wholeWords'
import { moneyAccounts } from './accounts'
import { alreadyIn } from './alreadyIn'
import { failedPaymentIn } from './cameBack'
import { cardsIn } from './cardMachine'
import { loanIn, owedIn } from './debts'
import { BANK_CHARGES, CASH_BROUGHT, CASH_TAKEN, CATEGORIES, INTEREST } from './lineWords'
import { owingIn } from './moneyBack'
import { againFrom, bouncedIn } from './returnedCheque'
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
  const picked = pickedId ? contacts(shop).get(pickedId) : null
  const to = picked && { contactId: picked.id, name: picked.displayName }
  const bill = picked ? undefined : billNamedIn(shop)(line)
  const category = isIn ? null : (CATEGORIES.find(([words]) => words.test(narration))?.[1] ?? null)
  // Many shops have a customer "Cash", who brought none of their own.
  const isNobodys =
    !picked &&
    (isIn
      ? CASH_BROUGHT.test(narration) || INTEREST.test(narration)
      : category === CASH_TAKEN || category === BANK_CHARGES || isTaxPaid(category))
  const party = bill
    ? contacts(shop).find(bill.contactId)
    : isNobodys
      ? null
      : (picked ??
        longestIn(
          named,
          contacts(shop).list({ where: { isActive: true } }),
          ({ displayName }) => displayName,
        ) ??
        againFrom(shop, line))
  const cards = bill || picked ? null : cardsIn(shop, line)
  const owing = isIn && !bill && !isNobodys ? owingIn(shop, line, named, to) : null
  const bounced =
    !picked && (isIn ? !bill && !owing && failedPaymentIn(shop, line) : bouncedIn(shop, line))
  const isCost = isIn || isNobodys || bounced
  const loan = isCost || picked ? null : loanIn(shop, line, named)
  const owed = isCost || loan ? null : owedIn(shop, line, named, to)
  // A farmer who works here, too, gets his wages.
  const isPaidFor = owed && (owed.owedPaise > 0 || !category)
  const otherAccounts = moneyAccounts(shop)
    .list({ where: { switchedOffOn: null } })
    .flatMap(({ id, name }) => (id === line.accountId ? [] : { id, name }))
  const isOwnCash = isIn ? !bill && CASH_BROUGHT.test(narration) : category === CASH_TAKEN
  const isSure = cards || bounced || loan || (isNobodys && !isOwnCash && !isTaxPaid(category))
  const debt = owing ?? (isPaidFor ? owed : null)
  const partyName = debt?.to.name ?? party?.displayName
  // "Jio" and "power" stand in the names of suppliers, too.
  const isCategory = category !== null && !partyName
  const known = isSure
    ? null
    : alreadyIn(shop, line, {
        partyName,
        isDebt: Boolean(debt),
        types: isOwnCash ? ['transfer'] : isCategory ? ['expense', 'journal'] : undefined,
      })
  return {
    kind: isIn ? 'receipt' : 'expense',
    amountPaise: creditPaise + debitPaise,
    date,
    reference,
    narration,
    otherAccounts,
    ...(party && { contactId: party.id, contactName: party.displayName }),
    ...(!isIn && { category }),
    ...(isOwnCash && { isOwnCash }),
    ...(bounced && { bounced }),
    ...(cards && { cards }),
    ...(known && { known }),
    ...(loan && { loan }),
    ...(isPaidFor && { owed }),
    ...(owing && { owing }),
    ...(bill && {
      invoiceId: bill.id,
      invoiceNumber: bill.invoiceNumber,
      invoiceBalanceDuePaise: bill.balanceDuePaise,
    }),
  }
}
