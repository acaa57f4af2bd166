import { trk } from '#/i18n/tr'

/** What the server looks for in the books, as it tells what it found. */
export const DATA_CHECKS = {
  billsNotAddingUp: trk('Bills whose lines do not come to their total'),
  booksOutOfBalance: trk('Entries in the books whose two sides differ'),
  itemsWithoutHsn: trk('Items without a valid HSN code'),
  suppliersWithoutGstin: trk('Suppliers who charged GST, without a GSTIN to claim it with'),
  itemsWithoutRate: trk('Items without a GST rate'),
  itemsWithoutPrice: trk('Items without a sale price'),
  barcodesTwice: trk('Items that share their barcode with another one'),
  stockBelowZero: trk('Items of which more was sold than ever came in'),
} as const

export type DataCheck = keyof typeof DATA_CHECKS
