import { atLeast, eq } from '#/store/clauses'
import { customers } from '#/store/database'
import { useTotals } from '#/store/useTotals'

const owing = () =>
  customers.query(eq('deleted_at', null), atLeast('opening_balance_paise', 1)).total()

/** Whether somebody owed the shop something before it billed here: no bill speaks of that. */
export const useOldDebts = (): boolean => (useTotals(owing)?.count ?? 0) > 0
