import { formatPaise } from '#/billing/units'
import { getLang, tr, trf } from '#/i18n/tr'
import { returnReasonWords } from '#/trade/rules/reasons'
import type { DocRef } from '#/sell/issued/types'
import { trimQty } from '#/documents/rules/savedLine'
import { buyerName } from '#/documents/sales/rules/partyName'
import type { PurchaseDebitNote, SalesDebitNote } from '../client'
import { returnPieces } from './supplierReturn'

/** What is asked before goods go back to a supplier. */
export const issueReturnWords = ({ vendorName, totalPaise }: PurchaseDebitNote): string =>
  trf(
    'The goods leave your stock, and what you owe {0} goes down by {1}. ',
    vendorName || tr('this supplier'),
    formatPaise(totalPaise),
  ) + tr('It gets its number now.')

/** What is asked before a wrong return is undone. */
export const withdrawReturnWords = ({ vendorName, totalPaise }: PurchaseDebitNote): string =>
  trf(
    'The goods come back into your stock, and you owe {0} {1} again. Credit that came for this return is taken off.',
    vendorName || tr('this supplier'),
    formatPaise(totalPaise),
  )

/** What is asked before a customer is charged more. */
export const issueChargeWords = (note: SalesDebitNote): string =>
  trf('It adds {0} to what {1} owes. ', formatPaise(note.totalPaise), buyerName(note)) +
  tr('It gets its number now and cannot be cancelled after.')

function goodsOf({ quantity, unit, unitFactor }: PurchaseDebitNote) {
  const count = trimQty(quantity ?? '1')
  // Nobody knows what 0.208 boxes are.
  const pieces = Number.isInteger(Number(count)) ? null : returnPieces(count, unitFactor)
  return pieces === null ? { quantity: count, unit } : { quantity: String(pieces), unit: null }
}

/** Two drafts of one bill often have one reason: what goes back tells them apart. */
export function returnWords(note: PurchaseDebitNote): string {
  const { itemDescription } = note
  const reason = [returnReasonWords(note.reason, getLang()), note.withdrawReason]
    .filter(Boolean)
    .join(' · ')
  if (!itemDescription) return reason
  const { quantity, unit } = goodsOf(note)
  return `${itemDescription} × ${[quantity, unit].filter(Boolean).join(' ')} · ${reason}`
}

/** How a return to a supplier is shared. */
export const returnDoc = (note: PurchaseDebitNote): DocRef => ({
  kind: 'DEBIT_NOTE',
  id: note.id,
  number: note.debitNoteNumber ?? null,
  totalPaise: note.totalPaise,
  partyName: note.vendorName ?? undefined,
  lines: note.itemDescription ? [{ name: note.itemDescription, ...goodsOf(note) }] : [],
})
