export type SqlValue = string | number | null
export type SqlRow = Record<string, SqlValue>

/** One open SQLite file. Every statement is asynchronous, since the browser's SQLite answers no other way. */
export interface Driver {
  all(sql: string, values?: readonly SqlValue[]): Promise<SqlRow[]>
  run(sql: string, values?: readonly SqlValue[]): Promise<void>
  close(): Promise<void>
}
