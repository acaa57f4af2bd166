/*
 * Looks up the advance payments a customer has made, from the local database only, and hands them
 * to advanceWaiting to work out what is still waiting.
 */
import { eq, oneOf } from '#/store/clauses'
import { payments } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import { useQuery } from '#/store/useQuery'
import { notDeleted } from '#/store/writes/bills'
import { type AdvanceWaiting, advanceWaiting } from '../rules/advanceWaiting'

/** As far as this phone knows: nobody at a till waits for the server. */
export function useAdvance(customer: Customer | null): AdvanceWaiting | null {
  const { id, serverId } = customer ?? {}
  // A payment may name the customer by either id; a missing one is dropped.
  const ids = [id, serverId].filter((one) => typeof one === 'string')
  const taken = useQuery(
    () => payments.query(oneOf('contact_id', ids), eq('is_advance', true), notDeleted),
    [id, serverId],
    ['unapplied_paise', 'status'],
  )
  return customer && taken ? advanceWaiting(customer, taken) : null
}
