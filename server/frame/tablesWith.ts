import type { Database } from './database'

/** The tables that have a column, also those of areas that came later: none may keep what is gone. */
export const tablesWith = (db: Database, column: string): string[] =>
  db
    .rows<{ name: string }>(
      `SELECT tables.name FROM sqlite_schema AS tables
       JOIN pragma_table_info(tables.name) AS columns ON columns.name = :column
       WHERE tables.type = 'table'`,
      { column },
    )
    .map(({ name }) => name)
