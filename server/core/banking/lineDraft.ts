import type { LineDraft } from '#/books/banking/client'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { isTaxPaid } from '../expenses/taxPaid'
import { unpaidBills } from '../figures/terms'
import { contacts } from '../parties'
import { BANK_CHARGES, CASH_BROUGHT, CASH_TAKEN, CATEGORIES, INTEREST } from './lineWords'
import type { StatementRow } from './statementLines'
import { namesIn, plain } from './suggest'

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
          .list({ where: { isActive: true } })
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
