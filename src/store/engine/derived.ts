import type { StoredRow, StoredValue } from '../columns'
import { soughtAs } from '../rules/soughtAs'
import type { TableName } from '../schema'

type Derived = Readonly<Record<string, StoredValue>>

const text = (value: StoredValue | undefined): string | null =>
  typeof value === 'string' ? value : null

/** Columns that follow from others of their row. No way to write one can forget them: the engine fills them in. */
const DERIVED: { readonly [T in TableName]?: (row: StoredRow) => Derived } = {
  customers: ({ name, aliases, phone }) => ({
    sought_as: soughtAs({
      name: text(name) ?? '',
      aliases: text(aliases),
      phone: text(phone),
    }),
  }),
}

export const derivedFor = (table: TableName): ((row: StoredRow) => Derived) | undefined =>
  DERIVED[table]
