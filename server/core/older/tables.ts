/*
 * Brings the tables for stock, batches and document numbers to their present shape and keeps their
 * rows. No version is counted here: the CREATE text that SQLite stores for a table shows which
 * column or constraint is missing, so a renewed folder passes through untouched. Where adding a
 * column is not enough, the old table is renamed, the new one is made from the shared definitions,
 * and the rows are copied before the old one is dropped.
 */
import type { Database } from '../../frame/database'
import { BOOK_TABLES } from '../books/books'
import { NUMBER_TABLES } from '../documents/numbers'
import { renewBooks } from './books'
import { STOCK_TABLES } from '../stock/stock'

/**
 * Empty for a table that does not exist, which callers take as nothing to renew.
 */
const definitionOf = (db: Database, table: string): string =>
  db.row<{ sql: string }>('SELECT sql FROM sqlite_schema WHERE name = :table', { table })?.sql ?? ''

/** The goods of a bill left when it was made, which their row did not say. */
const BILL_TIME = `(SELECT strftime('%Y-%m-%dT%H:%M:%fZ', json_extract(data, '$.invoiceDate'))
  FROM records WHERE records.business_id = older.business_id AND kind = 'invoice' AND id = document_id)`

/**
 * A renamed table keeps its indexes, so they are dropped first to free their names. Batches are
 * filled before moves, which look up their batch_id there. A batch takes the smallest id among its
 * incoming moves, or among all if none came in: with m1 at +9000 and m2 at -2000 it is m1. Moves
 * without a bill get 06:30Z, noon in India, so that they stay on their day. A null serialNumbers
 * still yields one row from json_each, hence the last condition.
 */
const RENEW_STOCK = `
  DROP INDEX stock_moves_by_item;
  DROP INDEX stock_moves_by_document;
  ALTER TABLE stock_moves RENAME TO older_moves;
  ${STOCK_TABLES}
  INSERT INTO stock_batches (id, business_id, product_id, batch_no, mfg_date, exp_date)
    SELECT coalesce(min(id) FILTER (WHERE millis > 0), min(id)), business_id, product_id, batch_no,
      min(substr(mfg_date, 1, 10)), min(substr(exp_date, 1, 10))
    FROM older_moves WHERE batch_no IS NOT NULL GROUP BY business_id, product_id, batch_no;
  INSERT INTO stock_moves (id, business_id, product_id, type, millis, moved_on, moved_at, godown_id,
      batch_id, reason, notes, document_id)
    SELECT older.id, older.business_id, older.product_id, type, millis, moved_on,
      coalesce(${BILL_TIME}, moved_on || 'T06:30:00.000Z'), godown_id, batch.id, reason, notes, document_id
    FROM older_moves AS older LEFT JOIN stock_batches AS batch
      ON batch.business_id = older.business_id AND batch.product_id = older.product_id
        AND batch.batch_no = older.batch_no
    ORDER BY older.rowid;
  INSERT INTO serial_moves (business_id, product_id, serial_no, pieces, moved_at, document_id)
    SELECT business_id, line.value ->> 'productId', serial.value, -1, updated_at, records.id
    FROM records, json_each(data, '$.lines') AS line, json_each(line.value, '$.serialNumbers') AS serial
    WHERE kind = 'invoice' AND data ->> 'status' = 'ISSUED'
      AND line.value ->> 'productId' IS NOT NULL AND serial.value IS NOT NULL;
  DROP TABLE older_moves;
`

/**
 * The INSERT names no columns, so the SELECT has to keep to their order in NUMBER_TABLES.
 */
const RENEW_NUMBERS = `
  ALTER TABLE document_numbers RENAME TO older_numbers;
  ${NUMBER_TABLES}
  INSERT INTO document_numbers
    SELECT business_id, lower(document_type), series, fiscal_year, sequence, number, document_id
    FROM older_numbers;
  DROP TABLE older_numbers;
`

/** An index that the books no longer ask for would still be kept up, and the one that they do would be missing. */
function dropOlderIndexes(db: Database): void {
  const made = db.rows<{ name: string; sql: string }>(
    "SELECT name, sql FROM sqlite_schema WHERE type = 'index' AND name LIKE 'book_%'",
  )
  for (const { name, sql } of made) {
    // SQLite stores its own opening words for an index, so the text is compared from the name on.
    // Even a change of spaces in BOOK_TABLES drops the index.
    if (!BOOK_TABLES.includes(sql.slice(sql.indexOf(name)))) db.script(`DROP INDEX ${name}`)
  }
}

/** Gives the tables of an older data folder the shape that they have now, before anything reads them. */
export function renewTables(db: Database): void {
  db.transaction(() => {
    // Read once, before any change: the check for renewBooks below needs the old text, as by_owner
    // is there by then.
    const stock = definitionOf(db, 'stock_moves')
    if (stock && !stock.includes('moved_at')) db.script(RENEW_STOCK)
    else if (stock && !stock.includes('by_owner')) {
      db.script('ALTER TABLE stock_moves ADD COLUMN by_owner INTEGER NOT NULL DEFAULT 0')
      // Here stock_moves exists already, so the statements in STOCK_TABLES have to put up with
      // tables that are there.
      db.script(STOCK_TABLES)
    }
    if (stock && !stock.includes('by_owner')) renewBooks(db)
    // Read only now, because the rebuild above may just have made this table.
    const batches = definitionOf(db, 'stock_batches')
    if (batches && !batches.includes('short_expiry')) {
      db.script('ALTER TABLE stock_batches ADD COLUMN short_expiry INTEGER')
    }
    if (batches && !batches.includes('pack_millis')) {
      db.script('ALTER TABLE stock_batches ADD COLUMN pack_millis INTEGER')
    }
    dropOlderIndexes(db)
    const numbers = definitionOf(db, 'document_numbers')
    // The primary key names fiscal_year too, so only the brackets after UNIQUE are searched.
    if (numbers && !/UNIQUE \([^)]*fiscal_year/.test(numbers)) db.script(RENEW_NUMBERS)
  })
}
