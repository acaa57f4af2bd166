import type { LineDraftBody } from '#/books/banking/client'
import type { Shop } from '../../frame/shop'
import { checkYearOpen } from '../books/closedYears'
import type { Entry } from './debt'
import { lineOf, matchEntries, refuseGone } from './reconcile'
import { post, READINGS, typedReadingOf } from './readings'
import { movedWith, type Said } from './typedEntries'

/** Writes into the books what only the bank had, and matches it with its line. */
export function postLine(
  shop: Shop,
  accountId: string,
  lineId: string,
  body: LineDraftBody,
): { id: string; amountPaise: number } {
  const line = lineOf(shop, accountId, lineId)
  checkYearOpen(shop, line.txnDate)
  const entries = entriesFor({ shop, line, body })
  // What was undone needs no entry.
  if (entries.length > 0) matchEntries(shop, accountId, lineId, entries)
  return { id: entries[0]?.id ?? line.id, amountPaise: line.creditPaise + line.debitPaise }
}

function entriesFor(said: Said): Entry[] {
  const { line, body } = said
  const { settles, otherAccountId, contactId, invoiceId, category = null, payerName } = body
  const isIn = line.creditPaise > 0
  if (settles) {
    return READINGS[settles.kind].way === (isIn ? 'in' : 'out') ? post(said, settles) : refuseGone()
  }
  if (otherAccountId) return movedWith(said, otherAccountId)
  // Of what went out the category tells, whoever has got it.
  const isSomebodys = isIn && contactId !== undefined
  const isForBill = invoiceId !== undefined
  return post(said, typedReadingOf({ line, category, payerName, isSomebodys, isForBill }))
}
