/*
 * Puts data folders of two earlier shapes through renewTables and reads the outcome back with the
 * ordinary stock, batch and statement functions. The first test writes the old tables by hand. The
 * second enters its moves in today's shape and strips the tables back afterwards, so the renewal
 * has to work out the averages and the owner's stock again. Both renew twice, because a second run
 * must change nothing.
 */
import { expect, test } from 'vitest'
import { Database } from '../../frame/database'
import { Shop } from '../../frame/shop'
import { renewTables } from './tables'
import { batchesOf, soldOn } from '../stock/pieces'
import { testShop } from '../../demo/testShop'
import { financialYears } from '../books/closedYears'
import { stockAtCost } from '../figures/costs'
import { profitLoss } from '../figures/statements'
import { products } from '../items/items'
import { moveStock, onHand, onHandOf } from '../stock/stock'
import { stockEntries } from '../stock/stockEntries'

/**
 * Two gaps set off the renewal: stock_moves has no moved_at, and the UNIQUE list of
 * document_numbers leaves out fiscal_year. Only m1 carries the expiry of batch A, so the batch has
 * to take it from there.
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
  // The second line has neither item nor serials and must give no serial move.
  const lines = [{ productId: 'phone', serialNumbers: ['35-1'] }, { serialNumbers: null }]
  const invoiceDate = '2026-04-02T10:00:00+05:30'
  shop.records('invoice').add({ status: 'ISSUED', invoiceDate, lines }, 'bill')

  for (const _start of ['first', 'second']) renewTables(db)
  expect(onHand(shop)).toEqual(new Map([['syrup', 7000]]))
  // 10:00 in India is 04:30:00Z, so one second earlier the sale of 2000 does not count yet.
  expect(onHandOf(shop, 'syrup', { at: '2026-04-02T04:29:59Z' })).toBe(9000)
  // Bills name a batch by the move that first brought it in.
  expect(batchesOf(shop, 'syrup')).toMatchObject([
    { batchId: 'm1', batchNo: 'A', expDate: '2027-01-01', quantityInStock: '7' },
  ])
  expect(soldOn(shop, { productId: 'phone', serialNo: '35-1' }, '')).toBe('bill')
  expect(
    shop.row('SELECT document_type FROM document_numbers WHERE business_id = :business'),
  ).toEqual({
    document_type: 'receipt',
  })
})

/**
 * The column moved_at stays, so renewTables adds what is missing instead of rebuilding the table.
 * Triggers and indexes go first, because SQLite refuses to drop a column that one of them uses.
 */
const BEFORE_AVERAGES = `
  DROP TRIGGER stock_moved;
  DROP TRIGGER stock_move_changed;
  DROP TABLE stock_averages;
  DROP TABLE stock_averages_due;
  DROP INDEX stock_moves_by_owner;
  DROP INDEX stock_moves_but_sales;
  ALTER TABLE stock_moves DROP COLUMN by_owner;
`

test('a year that was closed before keeps its profit, and the open one tells the owner’s stock from it', () => {
  const { shop, database } = testShop('retail', '2027-05-10T06:00:00Z')
  const item = (name: string) =>
    products(shop).add({ name, purchasePricePaise: 70_00, isActive: true }).id
  const [tin, cup] = [item('Tin'), item('Cup')]
  // Without rupees it is a sale. With them it is a purchase, and they are the cost of all its
  // pieces together.
  const moved = (productId: string, movedOn: string, pieces: number, rupees?: number) =>
    moveStock(shop, {
      productId,
      movedOn,
      type: rupees === undefined ? 'SALE' : 'PURCHASE',
      millis: pieces * 1000,
      costPaise: rupees === undefined ? null : rupees * 100,
    })
  // Twenty tins came for ₹3,000, which is ₹150 each, so the ten that are left stand at ₹1,500. A
  // running average would say ₹200 each, as the shelf was empty before the second purchase.
  moved(tin, '2026-05-01', 10, 1000)
  moved(tin, '2026-06-01', -10)
  moved(tin, '2027-02-01', 10, 2000)
  moved(cup, '2027-02-01', 1, 10)
  moved(cup, '2027-02-01', -3)
  const entry = { direction: 'IN', reason: null, contractProjectId: null, godownId: null } as const
  const { id } = stockEntries(shop).add({ ...entry, notes: null, lines: [] })
  const brought = {
    productId: tin,
    type: 'ADJUSTMENT',
    movedOn: '2027-05-01',
    millis: 6000,
  } as const
  moveStock(shop, brought, id)
  const closedAt = '2027-04-02T06:00:00Z'
  financialYears(shop).add({ label: '2026-27', status: 'CLOSED', closedAt })
  database.script(BEFORE_AVERAGES)

  for (const _start of ['first', 'second']) renewTables(database)
  const earned = (from: string, to: string) => profitLoss(shop, { from, to }).netProfitPaise
  // Ten at the average of all that ever came, and nothing for the two cups that were sold before they came.
  expect(stockAtCost(shop, '2027-03-31')).toBe(1_500_00)
  // The test enters moves and no bills, so the profit is what the stock rose by, from ₹0 to
  // ₹1,500.
  expect(earned('2026-04-01', '2027-03-31')).toBe(1_500_00)
  // The six are the owner's, at today's price; the two cups have to be bought now.
  expect(stockAtCost(shop, '2027-05-10')).toBe(1_500_00 + 6 * 70_00)
  // Two cups at the ₹10 that the first one cost. The six tins add ₹420 to the stock and nothing to
  // the profit, which would be ₹400 otherwise.
  expect(earned('2027-04-01', '2028-03-31')).toBe(-20_00)
})
