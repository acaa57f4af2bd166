import { oneOf } from '#/store/clauses'
import { customers } from '#/store/database'
import { useQuery } from '#/store/useQuery'
import type { PaymentDetail } from '../client'

/** The names on this phone of the parties that paid, by the server's ids. */
export function usePayerNames(
  payments: readonly PaymentDetail[],
): ReadonlyMap<string | null, string> {
  const ids = [...new Set(payments.flatMap(({ contactId }) => contactId ?? []))].sort()
  const parties = useQuery(() => customers.query(oneOf('server_id', ids)), [ids.join()], ['name'])
  return new Map(parties?.map(({ serverId, name }) => [serverId, name]))
}
