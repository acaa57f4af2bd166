import type { LedgerKind } from '#/desks/retail/pharmacy/rules/registerCells'
import type {
  ControlledItem,
  DrugSchedule,
  LedgerEntry,
} from '#/desks/retail/pharmacy/rules/registerRows'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import type { GoodsSold } from '../bills/goods'
import type { Days } from '../books/voucher'
import { challans } from '../challans/challans'
import { products } from '../items/items'
import { creditNotes } from '../notes/creditNotes'
import { purchaseBills } from '../purchases/bills'
import { supplierReturns } from '../purchases/returns'
import { type MoveType, signedQuantity } from '../stock/stock'
import { takerOf } from './scheduledSales'

interface Moved {
  documentId: string | null
  type: MoveType
  day: string
  batchNo: string | null
  millis: number
}

const KINDS = {
  OPENING: 'OPENING',
  PURCHASE: 'RECEIVED',
  SALE: 'SOLD',
  RETURN_IN: 'RETURNED_IN',
  RETURN_OUT: 'RETURNED_OUT',
  ADJUSTMENT: 'ADJUSTED',
} as const satisfies Record<MoveType, LedgerKind>

/**
 * What moved a medicine on the days, in their order. All that one document did to a batch on a day is one
 * entry, so that a cancelled or corrected bill leaves no trace but what it really moved.
 */
const movesOf = (shop: Shop, productId: string, { from, to }: Days): Moved[] =>
  shop.rows<Moved>(
    `SELECT move.document_id AS documentId, move.type, move.moved_on AS day,
       batch.batch_no AS batchNo, sum(move.millis) AS millis
     FROM stock_moves AS move LEFT JOIN stock_batches AS batch ON batch.id = move.batch_id
     WHERE move.business_id = :business AND move.product_id = :productId
       AND move.moved_on BETWEEN :from AND :to
     GROUP BY coalesce(move.document_id, move.id), move.type, move.moved_on, move.batch_id
     HAVING sum(move.millis) <> 0
     ORDER BY move.moved_on, min(move.moved_at), min(move.rowid)`,
    { productId, from, to },
  )

const stockBefore = (shop: Shop, productId: string, day: string): number =>
  shop.row<{ millis: number }>(
    `SELECT coalesce(sum(millis), 0) AS millis FROM stock_moves
     WHERE business_id = :business AND product_id = :productId AND moved_on < :day`,
    { productId, day },
  )?.millis ?? 0

type Named = Pick<LedgerEntry, 'reference' | 'party' | 'batchNo'>

/** The batches that a paper names: goods that nobody chose a batch for left without one in the stock. */
const batchesOn = (lines: readonly GoodsSold[], productId: string): string | null =>
  [...new Set(lines.flatMap((line) => (line.productId === productId && line.batchNo) || []))].join(
    ', ',
  ) || null

/** The paper that an entry stands on, and who is on the other side of it. */
function paperOf(shop: Shop, productId: string, { documentId, type }: Moved): Named {
  if (!documentId) return {}
  if (type === 'PURCHASE') {
    const bill = purchaseBills(shop).find(documentId)
    return { reference: bill?.billNumber, party: bill?.vendorName }
  }
  if (type === 'RETURN_OUT') {
    const note = supplierReturns(shop).find(documentId)
    return { reference: note?.debitNoteNumber, party: note?.vendorName }
  }
  const note = type === 'RETURN_IN' ? creditNotes(shop).find(documentId) : null
  const bill = bills(shop).find(note?.originalInvoiceId ?? documentId)
  if (bill) {
    const reference = note ? note.creditNoteNumber : bill.invoiceNumber
    return { reference, party: takerOf(bill), batchNo: batchesOn(bill.lines, productId) }
  }
  const challan = type === 'SALE' ? challans(shop).find(documentId) : null
  if (!challan) return {}
  const { challanNumber: reference, buyerSnapshot, lines } = challan
  return { reference, party: buyerSnapshot.displayName, batchNo: batchesOn(lines, productId) }
}

function ledgerOf(shop: Shop, productId: string, days: Days) {
  const opening = stockBefore(shop, productId, days.from)
  const moves = movesOf(shop, productId, days)
  const sumOf = (type: MoveType) =>
    moves.reduce((sum, move) => sum + (move.type === type ? move.millis : 0), 0)
  let balance = opening
  const entries = moves.map((move): LedgerEntry => {
    const { day: date, type, millis } = move
    const paper = paperOf(shop, productId, move)
    balance += millis
    return {
      date,
      kind: KINDS[type],
      ...paper,
      batchNo: move.batchNo ?? paper.batchNo ?? null,
      qtyIn: signedQuantity(Math.max(millis, 0)),
      qtyOut: signedQuantity(Math.max(-millis, 0)),
      balance: signedQuantity(balance),
    }
  })
  const [received, sold] = [sumOf('PURCHASE'), 0 - sumOf('SALE')]
  // What the shop had when it began to count is no delivery.
  const began = opening + sumOf('OPENING')
  return {
    opening: signedQuantity(began),
    received: signedQuantity(received),
    sold: signedQuantity(sold),
    other: signedQuantity(balance - began - received + sold),
    closing: signedQuantity(balance),
    entries,
  }
}

/** The stock of each medicine that has to be accounted for tablet by tablet. */
export function controlledStock(
  shop: Shop,
  days: Days,
  schedules: readonly DrugSchedule[],
): ControlledItem[] {
  const wanted: readonly unknown[] = schedules
  return products(shop)
    .list()
    .filter(({ drugSchedule }) => wanted.includes(drugSchedule))
    .flatMap(({ id: productId, name: drug, drugSchedule, isActive }): ControlledItem[] => {
      const ledger = ledgerOf(shop, productId, days)
      // What was taken off the list still has a past.
      const counts = isActive || ledger.entries.length > 0 || ledger.closing !== '0'
      return counts ? [{ productId, drug, schedule: String(drugSchedule), ...ledger }] : []
    })
    .toSorted((a, b) => a.drug.localeCompare(b.drug, 'en'))
}
