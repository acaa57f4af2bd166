import { formatPaise } from '#/billing/units'
import { getLang, tr, trf } from '#/i18n/tr'
import { returnReasonWords } from '#/trade/rules/reasons'
import type { DocRef, SharedLine } from '#/sell/issued/types'
import { mmYy } from '#/sell/till/rules/batches'
import { trimQty } from '#/documents/rules/savedLine'
import { buyerName } from '#/documents/sales/rules/partyName'
import type { PurchaseDebitNote, ReturnedBatch, ReturnedGoods, SalesDebitNote } from '../client'
import { returnPieces } from './supplierReturn'

/** What is asked before goods go back to a supplier. */
export const issueReturnWords = ({
  vendorName,
  totalPaise,
  amountPaise,
}: PurchaseDebitNote): string =>
  trf(
    amountPaise
      ? 'What you owe {0} goes down by {1}. No goods leave your stock. '
      : 'The goods leave your stock, and what you owe {0} goes down by {1}. ',
    vendorName || tr('this supplier'),
    formatPaise(totalPaise),
  ) + tr('It gets its number now.')

/** What is asked before a wrong return is undone. */
export const withdrawReturnWords = ({
  vendorName,
  totalPaise,
  amountPaise,
}: PurchaseDebitNote): string =>
  trf(
    amountPaise
      ? 'You owe {0} {1} again.'
      : 'The goods come back into your stock, and you owe {0} {1} again. Credit that came for this return is taken off.',
    vendorName || tr('this supplier'),
    formatPaise(totalPaise),
  )

/** What is asked before a customer is charged more. */
export const issueChargeWords = (note: SalesDebitNote): string =>
  trf('It adds {0} to what {1} owes. ', formatPaise(note.totalPaise), buyerName(note)) +
  tr('It gets its number now and cannot be cancelled after.')

type Goods = Pick<PurchaseDebitNote, 'itemDescription' | 'quantity' | 'unit' | 'unitFactor'>

function goodsOf({ quantity, unit, unitFactor }: Goods) {
  const count = trimQty(quantity ?? '1')
  // Nobody knows what 0.208 boxes are.
  const pieces = Number.isInteger(Number(count)) ? null : returnPieces(count, unitFactor)
  return pieces === null ? { quantity: count, unit } : { quantity: String(pieces), unit: null }
}

const goodsWords = (goods: Goods): string => {
  const { quantity, unit } = goodsOf(goods)
  return `${goods.itemDescription ?? ''} × ${[quantity, unit].filter(Boolean).join(' ')}`
}

/** Each batch with what is written of it on the carton, and the bill that it came on. */
const batchWords = (row: ReturnedBatch): string =>
  [
    goodsWords(row),
    row.batchNo && trf('Batch {0}', row.batchNo),
    row.billNumber && trf('bill {0}', row.billNumber),
    formatPaise(row.totalPaise),
  ]
    .filter(Boolean)
    .join(' · ')

/** Two drafts of one bill often have one reason: what goes back tells them apart. */
export function returnWords(note: PurchaseDebitNote): string {
  const { itemDescription, rows, amountPaise } = note
  const reason = [returnReasonWords(note.reason, getLang()), note.withdrawReason]
    .filter(Boolean)
    .join(' · ')
  if (rows) return [...rows.map(batchWords), reason].join('\n')
  if (!itemDescription) return reason
  return `${amountPaise ? itemDescription : goodsWords(note)} · ${reason}`
}

/** As the supplier reads it: which batch it is, and of what there are so many. */
function sharedGoods(goods: ReturnedGoods): SharedLine[] {
  const { itemDescription, batchNo, batchExpDate, ownUnit } = goods
  if (!itemDescription) return []
  const { quantity, unit } = goodsOf(goods)
  const name = [
    itemDescription,
    batchNo && trf('Batch {0}', batchNo),
    batchExpDate && trf('exp {0}', mmYy(batchExpDate)),
  ]
  const counted = ownUnit === 'PCS' ? tr('pieces') : ownUnit
  return [{ name: name.filter(Boolean).join(' · '), quantity, unit: unit ?? counted }]
}

/** How a return to a supplier is shared. */
export const returnDoc = (note: PurchaseDebitNote): DocRef => ({
  kind: 'DEBIT_NOTE',
  id: note.id,
  number: note.debitNoteNumber ?? null,
  totalPaise: note.totalPaise,
  partyName: note.vendorName ?? undefined,
  ...(note.amountPaise
    ? { facts: [returnWords(note)] }
    : { lines: (note.rows ?? [note]).flatMap(sharedGoods) }),
})
