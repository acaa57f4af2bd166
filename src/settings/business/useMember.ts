import { useEffect, useState } from 'react'
import { getToken } from '../../net/session'
import { roleOf } from '../../store/roleOf'
import { isOwner, seesCost } from './rules/roles'
import { useBusiness } from './useBusiness'

/** What the signed-in member may know, without a connection by the session's own word. */
export function useMember(): { isOwner: boolean; seesCost: boolean } {
  const business = useBusiness()
  const [role, setRole] = useState<string | null>(null)
  useEffect(() => {
    let wanted = true
    const read = async () => {
      const told = roleOf(await getToken())
      if (wanted) setRole(told)
    }
    void read()
    return () => {
      wanted = false
    }
  }, [])
  const member = business ?? { role }
  return { isOwner: isOwner(member), seesCost: seesCost(member) }
}
