import { useEffect, useState } from 'react'
import type { Query } from './engine/Query'
import { forgetWithShop } from './owner/shopMemory'
import type { RecordOf } from './records/classes'
import { sameInputs } from './sameInputs'
import type { Row, TableName } from './schema'

/** What the last queries gave, the newest at the end, so that a list shown again starts with it. */
const remembered = new Map<string, readonly unknown[]>()

/** A till that is never closed looks for thousands of bills and customers: all of them would fill its memory. */
const MOST_REMEMBERED = 100

function remember(key: string, records: readonly unknown[]): void {
  remembered.delete(key)
  remembered.set(key, records)
  const [oldest] = remembered.keys()
  if (oldest !== undefined && remembered.size > MOST_REMEMBERED) remembered.delete(oldest)
}

/** For a change of the shop, whose records must not show for a moment in the next one. */
export const clearQueryCache = (): void => remembered.clear()
forgetWithShop(clearQueryCache)

interface Showing<T extends TableName> {
  inputs: readonly unknown[]
  query: Query<T>
  columns: readonly (keyof Row<T>)[]
  key: string
  records: readonly RecordOf<T>[] | undefined
  /** Shown when it began: the same list when it was shorter, or what the search before found. */
  known: readonly RecordOf<T>[] | undefined
}

function begin<T extends TableName>(
  build: () => Query<T>,
  inputs: readonly unknown[],
  columns: readonly (keyof Row<T>)[],
  before?: Showing<T>,
): Showing<T> {
  const query = build()
  const key = `${query.table}|${JSON.stringify(query.description)}`
  // The key names the table, so these are its records.
  const records = remembered.get(key) as readonly RecordOf<T>[] | undefined
  const known = records ?? before?.records ?? before?.known
  return { inputs, query, columns, key, records, known }
}

/**
 * The records of a query of the local database, kept current; nothing until they are known. The
 * query is built again when one of the inputs changes. With columns, a change of one of them in a
 * record of the list draws the screen again, too.
 */
export function useQuery<T extends TableName>(
  build: () => Query<T>,
  inputs: readonly unknown[] = [],
  columns: readonly (keyof Row<T>)[] = [],
): readonly RecordOf<T>[] | undefined {
  const [showing, setShowing] = useState(() => begin(build, inputs, columns))
  if (!sameInputs(showing.inputs, inputs)) setShowing(begin(build, inputs, columns, showing))

  const { query, key, columns: watched, known } = showing
  useEffect(() => {
    const take = (records: readonly RecordOf<T>[]) => {
      remember(key, records)
      setShowing((now) => (now.query === query ? { ...now, records } : now))
    }
    return query.observeColumns(watched, take, known)
  }, [query, key, watched, known])

  return showing.records
}
