/*
 * Runs renewTables twice on a hand-written folder of the old shape and checks that stock, batches,
 * sold serials and document numbers can still be read. The second run must find nothing left to
 * do.
 */
import { expect, test } from 'vitest'
import { Database } from '../frame/database'
import { Shop } from '../frame/shop'
import { renewTables } from './olderTables'
import { batchesOf, soldOn } from './pieces'
import { onHand, onHandOf } from './stock'

/**
 * Neither move has a time of day, only moved_on. The sale names batch A without its expiry, which
 * stands on the opening alone.
 */
const BEFORE = `
  CREATE TABLE stock_moves (id TEXT PRIMARY KEY, business_id TEXT, product_id TEXT, type TEXT,
    millis INTEGER, moved_on TEXT, godown_id TEXT, batch_no TEXT, mfg_date TEXT, exp_date TEXT,
    reason TEXT, notes TEXT, document_id TEXT) STRICT;
  CREATE INDEX stock_moves_by_item ON stock_moves (business_id, product_id, millis);
  CREATE INDEX stock_moves_by_document ON stock_moves (business_id, document_id);
  INSERT INTO stock_moves VALUES
    ('m1', 's', 'syrup', 'OPENING', 9000, '2026-04-01', NULL, 'A', NULL, '2027-01-01', NULL, NULL, NULL),
    ('m2', 's', 'syrup', 'SALE', -2000, '2026-04-02', NULL, 'A', NULL, NULL, NULL, NULL, 'bill');
  CREATE TABLE document_numbers (business_id TEXT, document_type TEXT, series TEXT, fiscal_year TEXT,
    sequence INTEGER, number TEXT, document_id TEXT,
    PRIMARY KEY (business_id, document_type, series, fiscal_year, sequence),
    UNIQUE (business_id, document_type, number)) STRICT, WITHOUT ROWID;
  INSERT INTO document_numbers VALUES ('s', 'RECEIPT', 'REC', '2026-27', 1, 'REC/1', 'r');
`

test('a data folder from before keeps its stock, batches, serials and numbers', () => {
  const db = new Database(':memory:')
  const shop = new Shop(db, 's')
  db.script(BEFORE)
  // A line with null in place of serials must be passed over, not stored as a serial.
  const lines = [{ productId: 'phone', serialNumbers: ['35-1'] }, { serialNumbers: null }]
  const invoiceDate = '2026-04-02T10:00:00+05:30'
  // The id matches the document_id of m2, which is how that sale gets its time from the invoice.
  shop.records('invoice').add({ status: 'ISSUED', invoiceDate, lines }, 'bill')

  for (const _start of ['first', 'second']) renewTables(db)
  expect(onHand(shop)).toEqual(new Map([['syrup', 7000]]))
  // The bill was made at 04:30:00Z. A second before, only the opening of 9000 counts; afterwards
  // 9000 - 2000 leaves 7000.
  expect(onHandOf(shop, 'syrup', { at: '2026-04-02T04:29:59Z' })).toBe(9000)
  // Bills name a batch by the move that first brought it in.
  expect(batchesOf(shop, 'syrup')).toMatchObject([
    { batchId: 'm1', batchNo: 'A', expDate: '2027-01-01', quantityInStock: '7' },
  ])
  // The old tables held no serials: this one comes from the lines of the issued invoice.
  expect(soldOn(shop, { productId: 'phone', serialNo: '35-1' }, '')).toBe('bill')
  // Stored as RECEIPT before, and put in lower case while the row was copied.
  expect(
    shop.row('SELECT document_type FROM document_numbers WHERE business_id = :business'),
  ).toEqual({
    document_type: 'receipt',
  })
})
