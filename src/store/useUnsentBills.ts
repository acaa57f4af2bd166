import { eq, oneOf } from './clauses'
import { invoices } from './database'
import type { Invoice } from './records/Invoice'
import { SYNC_ERROR, SYNC_PENDING } from './schema'
import { useQuery } from './useQuery'

export interface UnsentBills {
  /** Go out with the next pass. */
  waiting: number
  /** The server would not take them; each has its sentence in `syncError`. */
  refused: readonly Invoice[]
}

/** The bills that are on this phone alone; undefined until they are known. */
export function useUnsentBills(): UnsentBills | undefined {
  const unsent = useQuery(
    () => invoices.query(eq('deleted_at', null), oneOf('sync_status', [SYNC_PENDING, SYNC_ERROR])),
    [],
    ['sync_status', 'sync_error'],
  )
  if (!unsent) return undefined
  const refused = unsent.filter(({ syncState }) => syncState === SYNC_ERROR)
  return { waiting: unsent.length - refused.length, refused }
}
