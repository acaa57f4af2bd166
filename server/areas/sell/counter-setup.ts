/*
 * Lists the counter staff and checks a PIN when someone has to approve a step at the till. A check
 * looks at the lock first, then at the PIN, then at the role, and each person's wrong tries are
 * kept in a record under their id. The seed fills in the staff with hashed PINs.
 */
import { z } from 'zod'
import { COUNTER_STAFF } from '../../demo/signIn'
import { area } from '../../frame/area'
import { hashPin, pinMatches, type PinRecord } from '../../frame/hashes'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'

const MOST_TRIES = 5
const LOCK_MS = 30_000

interface PosStaff {
  name: string
  posRole: 'admin' | 'manager' | 'cashier' | 'floor'
  /** Goes to the counters, which check a PIN themselves while they have no connection. */
  pin: PinRecord | null
  isActive: boolean
}

interface PinTries {
  fails: number
  lockedUntil: number
}

export const answers = area({
  answers: {
    'GET /pos/staff': ({ shop }) => staffOf(shop).list(),

    'POST /pos/staff/{id}/verify': ({ shop, params, body, evenIfRefused }) => {
      const { pin, action } = body(z.object({ pin: z.string().max(10), action: z.string() }))
      const person = staffOf(shop).get(params.id)
      const allTries = shop.records<PinTries>('pinTries')
      const tries = allTries.find(person.id) ?? { fails: 0, lockedUntil: 0 }
      const keep = (next: PinTries) => allTries.put(person.id, next, next)

      const now = shop.db.now()
      // At the very millisecond of lockedUntil the lock is over.
      if (tries.lockedUntil > now) return refuseLocked(tries.lockedUntil - now)
      // Somebody inactive or without a PIN gets the same answer as for a wrong PIN, and it counts
      // as a try.
      if (!person.isActive || !person.pin || !pinMatches(pin, person.pin)) {
        const fails = tries.fails + 1
        const locked = fails >= MOST_TRIES
        // The try has to be kept although the request ends in a refusal. A lock sets the count
        // back to 0, so five new tries follow it.
        evenIfRefused(() => {
          keep(locked ? { fails: 0, lockedUntil: now + LOCK_MS } : { fails, lockedUntil: 0 })
        })
        if (locked) return refuseLocked(LOCK_MS)
        const triesLeft = MOST_TRIES - fails
        return refuse(401, 'PIN_WRONG', 'That PIN is not right.', { triesLeft })
      }
      const mayApprove = action === 'approveCount' ? ['admin'] : ['admin', 'manager']
      if (!mayApprove.includes(person.posRole)) {
        return refuse(403, 'NOT_AN_APPROVER', `${person.name} may not approve this.`)
      }
      // Only an approval clears the count.
      keep({ fails: 0, lockedUntil: 0 })
      return { approved: true }
    },
  },

  seed: (shop) => {
    for (const { name, posRole, pin } of COUNTER_STAFF) {
      staffOf(shop).add({ name, posRole, pin: hashPin(pin), isActive: true })
    }
  },
})

function staffOf(shop: Shop) {
  return shop.records<PosStaff>('posStaff', 'Staff member')
}

function refuseLocked(ms: number): never {
  // Rounded up, so that 1 ms left still says one second and not 0.
  const seconds = Math.ceil(ms / 1000)
  return refuse(429, 'PIN_LOCKED', `Too many wrong PINs. Wait ${seconds} seconds and try again.`, {
    retryAfterSeconds: seconds,
  })
}
