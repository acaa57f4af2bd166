import { getToken } from '#/net/session'
import { roleOf } from '#/store/roleOf'
import { roleCan } from '#/sell/till/rules/roleCan'
import { useAtTheTill } from '#/sell/till/staff/atTheTill'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { useLoad } from '#/ui/page/useLoad'
import { isOwner, seesCost } from './rules/roles'
import { useBusiness } from './useBusiness'

const myRole = async () => roleOf(await getToken())

/**
 * What the signed-in member may know, without a connection by the session's own word. A till is signed in
 * as the owner: there it is whoever typed the PIN.
 */
export function useMember(): { isOwner: boolean; seesCost: boolean } {
  const business = useBusiness()
  const person = useAtTheTill()
  const { data: role = null } = useLoad(myRole)
  const { myBoxes } = useMyBoxes()
  if (person) {
    const { posRole } = person
    return { isOwner: posRole === 'admin', seesCost: roleCan(posRole, 'seeCost') === 'yes' }
  }
  const member = business ?? { role }
  return { isOwner: isOwner(member), seesCost: seesCost(member, myBoxes) }
}
