/*
 * Joins a checked request with the member who asks, and adds the means to test rights and to
 * describe the change for the log.
 */
import type { Access } from './access'
import type { Deed } from './activity'
import type { Call, Member, Request } from './area'
import { refuse } from './refusal'
import { isAllowed, type Right, whoMay } from './rights'
import type { Shop } from './shop'

interface Asked {
  request: Request
  shop: Shop
  user: Member
  sessionId: string
  access: Access
  tokenFor: Call['tokenFor']
  nameable: Call['nameable']
}

/** What a member's answer is given, and what it tells of itself for the log. */
export function callOf({ request, access, ...asked }: Asked): {
  call: Call
  told: Partial<Deed>[]
} {
  const told: Partial<Deed>[] = []
  const must = (right: Right) => {
    if (!isAllowed(right, access)) refuse(403, 'NOT_ALLOWED', whoMay(right))
  }
  const call: Call = {
    ...request,
    ...asked,
    access,
    can: (box) => access.boxes.includes(box),
    // Wrapped as a right of one box, so that `isAllowed` decides and `whoMay` words the 403 just
    // as for `only`.
    may: (box) => must({ to: 'boxes', boxes: [box] }),
    only: (...roles) => must({ to: 'roles', roles }),
    log: (deed) => told.push(deed),
  }
  // `told` is still empty here: `log` fills this same array while the answer runs, so read it
  // afterwards.
  return { call, told }
}
