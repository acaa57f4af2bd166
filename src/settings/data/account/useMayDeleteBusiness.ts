/*
 * Settles the right to delete from two sources: the server's list of businesses, matched by the id
 * in the session token, and the role from `useBusiness`. A boolean from the server wins; the role
 * answers only while there is none.
 */
import { getToken } from '#/net/session'
import { ownerOf } from '#/store/ownerOf'
import { useLoad } from '#/ui/page/useLoad'
import { myBusinesses } from '#/auth/session/myBusinesses'
import { useBusiness } from '#/settings/business/useBusiness'
import { mayDeleteBusiness } from './rules/erasure'

async function asServerSays(): Promise<boolean | null> {
  const { businessId } = ownerOf(await getToken())
  const mine = (await myBusinesses()).find(({ id }) => id === businessId)
  // Null, for a business that is not in the list, sends the hook back to the role.
  return mine ? mayDeleteBusiness(mine.role, mine.canDeleteBusiness) : null
}

/** Whether the signed-in member may delete the business; undefined until that is known. */
export function useMayDeleteBusiness(): boolean | undefined {
  const business = useBusiness()
  const { data } = useLoad(asServerSays)
  if (typeof data === 'boolean') return data
  return business === undefined ? undefined : mayDeleteBusiness(business?.role)
}
