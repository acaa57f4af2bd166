import type { LineDraft } from '#/books/banking/client'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { isStranger, owedInAllBy } from '../figures/owedInAll'
import { type Contact, contacts } from '../parties/parties'
import { joined, namedIn } from '../search/wholeWords'
import { moneyAccounts } from './accounts'
import { alreadyIn } from './alreadyIn'
import { creditorIn, isUnpaid, partiesFor } from './debts'
import { BANK_CHARGES, CASH_BROUGHT, CATEGORIES, CHARGES, OWN_MONEY, PUT_IN } from './lineWords'
import { READINGS, readingOf } from './readings'
import { againFrom } from './returnedCheque'
import type { StatementRow } from './statementLines'
import { billNamedIn, longestIn } from './suggest'

const nameOf = ({ displayName }: Contact): string => displayName

/** In many a list, and on each line about cash. */
const isCash = (name: string): boolean => joined(name) === 'cash'

/** Many a shop has its bank among its parties, and that takes charges of its own. */
const BANK = /\bbank\b/i

/** "Freight charges" behind a name are what its party was paid for; before it, they are the bank's. */
function isPayersNote(shop: Shop, narration: string): boolean {
  const before = namedIn(narration.slice(0, narration.search(CHARGES)))
  const party = creditorIn(shop, before, isUnpaid)
  return party !== undefined && !BANK.test(party.name) && !isCash(party.name)
}

function categoryOf(shop: Shop, narration: string): string | null {
  const found = CATEGORIES.find(
    ([words, category]) =>
      words.test(narration) && !(category === BANK_CHARGES && isPayersNote(shop, narration)),
  )
  return found?.[1] ?? null
}

/** The customer who brought cash to the bank for what they owe. */
function depositorIn(
  shop: Shop,
  { creditPaise, narration }: StatementRow,
  named: ReadonlySet<string>,
): Saved<Contact> | undefined {
  if (creditPaise === 0 || !CASH_BROUGHT.test(narration)) return undefined
  const known = partiesFor(shop, 'in').filter(({ displayName }) => !isCash(displayName))
  const party = longestIn(named, known, nameOf)
  return party && !isStranger(shop, party.id) && owedInAllBy(shop, party.id) >= creditPaise
    ? party
    : undefined
}

/** Two patients may have one name. The money is the debtor's, and where that is not told, of whoever is picked. */
function payerCalledSo(shop: Shop, party: Saved<Contact>): Saved<Contact> | undefined {
  const alike = partiesFor(shop, 'in').filter(
    ({ displayName, type }) =>
      type !== 'VENDOR' && joined(displayName) === joined(party.displayName),
  )
  if (alike.length < 2) return party
  const [debtor, ...others] = alike.filter(({ id }) => owedInAllBy(shop, id) > 0)
  return others.length === 0 ? debtor : undefined
}

/**
 * What a bank line would be in the books, as far as its words say.
 * @param pickedId whom somebody has picked for it: banks cut names short, and many a firm is paid under its owner's
 */
export function draftOf(shop: Shop, line: Saved<StatementRow>, pickedId?: string): LineDraft {
  const { narration, reference, txnDate: date, creditPaise, debitPaise } = line
  const named = namedIn(narration, reference)
  const isIn = creditPaise > 0
  const party = pickedId ? contacts(shop).get(pickedId) : null
  const depositor = party ? undefined : depositorIn(shop, line, named)
  const picked = party && { contactId: party.id, name: party.displayName }
  const bill = picked ? undefined : billNamedIn(shop)(line)
  const category = isIn ? null : categoryOf(shop, narration)
  const reading = readingOf({
    shop,
    line,
    named,
    picked,
    category,
    isForBill: bill !== undefined,
    isSomebodys: picked !== null || depositor !== undefined,
  })
  const { isOwn, isSure, among } = READINGS[reading.kind]
  const called = longestIn(named, partiesFor(shop, isIn ? 'in' : 'out'), nameOf)
  const whose = bill
    ? contacts(shop).find(bill.contactId)
    : // Many shops have a customer "Cash", who brought none of their own.
      isOwn
      ? null
      : (party ?? (called && isIn ? payerCalledSo(shop, called) : called) ?? againFrom(shop, line))
  const debtor = reading.kind === 'debts' ? reading.to : reading.kind === 'refund' && reading.from
  const partyName = debtor ? debtor.name : (whose ?? (isOwn ? null : called))?.displayName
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
    ...(whose
      ? { contactId: whose.id, contactName: whose.displayName }
      : isIn && reading.kind === 'other' && PUT_IN.test(narration) && { contactName: OWN_MONEY }),
    ...(!isIn && { category }),
    ...(known && { known }),
    ...(bill?.balanceDuePaise && {
      invoiceId: bill.id,
      invoiceNumber: bill.invoiceNumber,
      invoiceBalanceDuePaise: bill.balanceDuePaise,
    }),
  }
}
