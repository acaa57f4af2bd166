import type { PartyKind } from './partyType'
import { plainHeading } from './plainHeading'

/** What all parties of a list are; null where that differs, or nobody says. */
export type AllAre = Exclude<PartyKind, 'BOTH'> | null

function only(said: string): AllAre {
  const isOwed = /creditor|supplier|vendor|payable/.test(said)
  const owes = /debtor|customer|receivable/.test(said)
  return isOwed === owes ? null : isOwed ? 'VENDOR' : 'CUSTOMER'
}

const TITLE =
  /^(list of )?((sundry|bill|account|outstanding) )?(creditor|supplier|vendor|payable|debtor|customer|receivable)\b/

/**
 * By the heading of their names, or by a title such as "Sundry Creditors", which "Ganesh Suppliers" is not. Whom the
 * shop owes below "Supplier name" is a supplier, and below "Customer name" a customer who has paid in advance.
 */
export function partiesUnder(headings: readonly string[], titles: readonly string[]): AllAre {
  const above = titles.map(plainHeading).filter((title) => TITLE.test(title))
  return only(headings.map(plainHeading).join(' ')) ?? only(above.join(' '))
}
