import { useEffect, useState } from 'react'
import { getToken } from '#/net/session'
import { canDo } from '#/settings/team/rules/canDo'
import { roleOf } from '#/store/roleOf'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { takesOrdersOnly } from '../rules/whoBills'

/** Who stands at this phone. Until that is read he counts as one who may bill: the till must not wait. */
export function useRestaurantRole(): {
  role: string | null
  captain: boolean
  canBill: boolean
} {
  const [role, setRole] = useState<string | null>(null)
  // Whoever looks after the stock works here, too, and so do the floor's people at a till.
  const mayBill = canDo(useMyBoxes(), 'billing.write')
  useEffect(() => {
    let gone = false
    void getToken().then((token) => {
      if (!gone) setRole(roleOf(token))
    })
    return () => {
      gone = true
    }
  }, [])
  return { role, captain: role === 'captain', canBill: mayBill && !takesOrdersOnly(role) }
}
