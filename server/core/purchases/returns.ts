import { sumOf } from '#/billing/sumOf'
import type { NoteStatus } from '#/documents/sales/notes/client'
import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { SerialSold } from '../stock/pieces'
import { purchaseBills } from './bills'
import type { TaxHead } from '../books/voucher'

/** Goods of one line of a purchase bill that go back, with the debit note that the supplier gets. */
export interface SupplierReturn {
  originalPurchaseBillId: string
  purchaseBillLineId: string
  itemDescription: string
  /** In the unit that the goods were bought in. */
  quantity: string
  unit?: string | null
  unitFactor?: string | null
  serialNumbers: string[]
  /** Of the pack that was picked because of it. */
  batchExpDate?: string
  /** What the supplier takes off the row while its goods stay here: then the quantity is "0". */
  amountPaise?: number
  /** His credit note has no GST on it. */
  withoutGst?: boolean
  /** There were no goods left that it could make cheaper. */
  isGain?: boolean
  reason: string
  status: NoteStatus
  debitNoteNumber: string | null
  debitNoteDate: string
  contactId: string | null
  vendorName: string
  taxableAmountPaise: number
  totalTaxPaise: number
  taxes: Record<TaxHead, number>
  /** The part of the total by which the bill had been rounded; missing on older notes. */
  roundOffPaise?: number
  totalPaise: number
  /** A part that was sold and failed: it is not in stock, and leaves none. */
  isWarranty?: boolean
  /** Shared by all that goes back on one note: each batch, on the bill that it came with, is a record of its own. */
  noteId?: string
  /** Its buyer had it when the note was issued: the supplier got it from there. */
  isFromBuyer?: boolean
  /** Why it was withdrawn, where the shop asks for that. */
  withdrawReason?: string | null
}

export const supplierReturns = (shop: Shop): Records<SupplierReturn> =>
  shop.records<SupplierReturn>('purchaseDebitNote', 'Debit note')

/** All that goes back on the note of one of its rows. */
export const rowsOfNote = (shop: Shop, row: Saved<SupplierReturn>): Saved<SupplierReturn>[] =>
  row.noteId
    ? supplierReturns(shop).list({ where: { noteId: row.noteId, status: row.status } })
    : [row]

export interface WholeNote extends SupplierReturn {
  rows: Saved<SupplierReturn>[]
}

/** A note as its supplier gets it, under the id of its first row. */
export function wholeNote(rows: Saved<SupplierReturn>[], shown = rows[0]): Saved<WholeNote> {
  if (!shown) throw new Error('A note has at least one row.')
  const taxOn = (head: TaxHead): number => sumOf(rows, ({ taxes }) => taxes[head])
  return {
    ...shown,
    rows,
    taxableAmountPaise: sumOf(rows, (row) => row.taxableAmountPaise),
    totalTaxPaise: sumOf(rows, (row) => row.totalTaxPaise),
    taxes: {
      CGST: taxOn('CGST'),
      SGST: taxOn('SGST'),
      UTGST: taxOn('UTGST'),
      IGST: taxOn('IGST'),
      CESS: taxOn('CESS'),
    },
    roundOffPaise: sumOf(rows, ({ roundOffPaise = 0 }) => roundOffPaise),
    totalPaise: sumOf(rows, (row) => row.totalPaise),
  }
}

/** Rows of one status as the notes that they stand on. */
export const wholeNotes = (rows: readonly Saved<SupplierReturn>[]): Saved<WholeNote>[] =>
  [...Map.groupBy(rows, ({ id, noteId }) => noteId ?? id).values()].map((own) => wholeNote(own))

/** Those that count. */
export const returnsOn = (shop: Shop, originalPurchaseBillId: string): Saved<SupplierReturn>[] =>
  supplierReturns(shop).list({ where: { originalPurchaseBillId, status: 'ISSUED' } })

/** On a bill that is taken back no draft can be issued any more: its goods would wait for it for ever. */
export function dropDrafts(shop: Shop, originalPurchaseBillId: string): void {
  const drafts = supplierReturns(shop).list({ where: { originalPurchaseBillId, status: 'DRAFT' } })
  for (const { id } of drafts) supplierReturns(shop).change(id, { status: 'CANCELLED' })
}

export const returnedOn = (shop: Shop, billId: string): number =>
  returnsOn(shop, billId).reduce((sum, { totalPaise }) => sum + totalPaise, 0)

/** Whether a sold piece went from its buyer to the supplier: it never lies on the shelf again. */
export const isWithSupplier = (shop: Shop, { productId, serialNo }: SerialSold): boolean =>
  supplierReturns(shop)
    .list({ where: { isFromBuyer: true } })
    .some(
      ({ originalPurchaseBillId: billId, purchaseBillLineId, serialNumbers }) =>
        serialNumbers.includes(serialNo) &&
        purchaseBills(shop)
          .get(billId)
          .lines.some((line) => line.id === purchaseBillLineId && line.productId === productId),
    )

/** What came off each bill, in one reading of all notes. */
export function returnedByBill(shop: Shop): Map<string, number> {
  const sums = new Map<string, number>()
  for (const note of supplierReturns(shop).list({ where: { status: 'ISSUED' } })) {
    const { originalPurchaseBillId: id, totalPaise } = note
    sums.set(id, (sums.get(id) ?? 0) + totalPaise)
  }
  return sums
}
