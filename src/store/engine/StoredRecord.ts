import type { StoredRow } from '../columns'
import type { Row, TableName } from '../schema'

export type Values<T extends TableName> = { -readonly [C in keyof Row<T>]?: Row<T>[C] }

/** What a record asks of the database that it came from. */
export interface RecordKeeper<T extends TableName> {
  update(record: StoredRecord<T>, values: Omit<Values<T>, 'id'>): void
  remove(record: StoredRecord<T>): void
}

/** One row. The classes of `records/` read its columns into the values that screens and rules use. */
export class StoredRecord<T extends TableName> {
  #raw: Row<T>
  readonly #keeper: RecordKeeper<T>

  constructor(raw: Row<T>, keeper: RecordKeeper<T>) {
    this.#raw = raw
    this.#keeper = keeper
  }

  get id(): string {
    return this.#raw.id
  }

  /** The stored values by column. */
  get raw(): Row<T> {
    return this.#raw
  }

  /** The record with the values of this moment: the one that a list gave becomes what is written later. */
  copy(): this {
    const own = this.constructor as new (raw: Row<T>, keeper: RecordKeeper<T>) => this
    return new own(this.#raw, this.#keeper)
  }

  /** Inside a write block: sets these columns and leaves the others as they are. */
  update(values: Omit<Values<T>, 'id'>): void {
    this.#keeper.update(this, values)
  }

  /** Inside a write block. To delete softly, set `deleted_at`. */
  deletePermanently(): void {
    this.#keeper.remove(this)
  }

  /** For the database alone: the row of this record's table as it is now. */
  become(raw: StoredRow): void {
    this.#raw = raw as Row<T>
  }
}
