import { type CustomerPoints, getCustomerPoints } from '#/desks/retail/client'
import { useLoad } from '#/ui/page/useLoad'

/** The customer's points; undefined while they are read, null where nobody can tell. */
export function usePoints(
  contactId: string | null,
  online: boolean,
): CustomerPoints | null | undefined {
  const ask = contactId === null ? null : () => getCustomerPoints(contactId)
  const { data, loading } = useLoad(ask, [contactId])
  // Without a connection they may be spent elsewhere at the same time.
  if (!online) return null
  return data ?? (loading ? undefined : null)
}
