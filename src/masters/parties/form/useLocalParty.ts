import { eq, or, take } from '#/store/clauses'
import { customers } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import { useQuery } from '#/store/useQuery'

/** All that a party's page shows. */
const SHOWN = [
  ...(['server_id', 'name', 'type', 'phone', 'email', 'gstin', 'pan', 'state_code'] as const),
  ...(['billing_address', 'shipping_address', 'credit_limit_paise', 'deleted_at'] as const),
  ...(['payment_terms_days', 'opening_balance_paise', 'aliases', 'tags'] as const),
  ...(['contact_persons', 'msme_type', 'udyam_number', 'custom_fields', 'trade_fields'] as const),
] as const

/**
 * The phone's record of a party, by its own id or the server's, kept current. Undefined while it is looked
 * for, null where this phone does not have it.
 */
export function useLocalParty(id: string): Customer | null | undefined {
  const found = useQuery(
    () => customers.query(or(eq('id', id), eq('server_id', id)), take(2)),
    [id],
    SHOWN,
  )
  // The phone's own ids go first.
  return found && (found.find((party) => party.id === id) ?? found[0] ?? null)
}
