/*
 * Gathers a query's clauses into conditions, sorts, a limit and an offset, keeping conditions and
 * sorts in the order given.
 */
import type { Clause, Condition, Name, SortBy } from '../clauses'
import type { TableName } from '../schema'

interface Parts<T extends TableName> {
  conditions: Condition<T>[]
  sorts: SortBy<Name<T>>[]
  /** How many records the list takes at most. */
  limit: number
  /** How many it leaves out before them. */
  skipped: number
}

export function partsOf<T extends TableName>(clauses: readonly Clause<T>[]): Parts<T> {
  const parts: Parts<T> = { conditions: [], sorts: [], limit: Infinity, skipped: 0 }
  for (const clause of clauses) {
    // Where takes and skips stand does not matter: `take(5)`, `skip(2)`, `take(3)`, `skip(1)` give
    // limit 3 and skipped 3.
    if (clause.is === 'take') parts.limit = Math.min(parts.limit, Math.max(0, clause.count))
    else if (clause.is === 'skip') parts.skipped += Math.max(0, clause.count)
    else if (clause.is === 'sortBy') parts.sorts.push(clause)
    else parts.conditions.push(clause)
  }
  return parts
}
