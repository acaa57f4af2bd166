/*
 * Answers the requests of a shop's counter: its settings, its stores, its devices, and the staff
 * with their PINs. Members may read, while the changes are kept for owners and admins. A role's
 * change, a PIN's change and the seed all go through the same staff records, and a PIN is made
 * together with the role it belongs to. Checking a PIN also counts the wrong tries for each
 * person, so that route writes even when it refuses.
 */
import { z } from 'zod'
import { roleCan, POS_ROLES, SIGN_IN } from '#/sell/till/rules/roleCan'
import type { Device } from '../../core/devices/devices'
import { dropPosConfig, posConfigFor, savePosConfig } from '../../core/settings/posConfigs'
import {
  changeRole,
  newPin,
  pinOf,
  posStaff,
  sentPerson,
  sentStaff,
} from '../../core/team/posStaff'
import { freePhone, joinPhone } from '../../core/devices/seats'
import { renameStation } from '../../core/till/shifts'
import { addStore, changeStore, storesOf } from '../../core/business/stores'
import { COUNTER_STAFF } from '../../demo/signIn'
import { area } from '../../frame/area'
import { everyMember, only } from '../../frame/rights'
import { pinMatches } from '../../frame/hashes'
import { text } from '../../frame/input'
import { refuse } from '../../frame/refusal'

/**
 * The fifth wrong PIN in a row locks, so the fourth still answers with triesLeft 1.
 */
const MOST_TRIES = 5
const LOCK_MS = 30_000

/**
 * Kept under the person's id, so tries at different devices add up to one count. lockedUntil is a
 * time in milliseconds on the database's clock, and 0 means no lock.
 */
interface PinTries {
  fails: number
  lockedUntil: number
}

const posRole = z.enum(POS_ROLES)
const pin = z.string().max(10)
/**
 * The config is a loose object: keys that are not named here pass through instead of being
 * stripped, so the screens can store settings this schema does not know.
 */
const configWrite = z.object({
  storeId: z.string().optional(),
  deviceId: z.string().optional(),
  config: z.looseObject({}),
  version: z.int().min(0),
})
/**
 * For pairedToId, three inputs mean three things: left out keeps the pairing, null ends it, and an
 * id makes one.
 */
const deviceChange = z.object({
  label: text(40).optional(),
  storeId: z.string().optional(),
  pairedToId: z.string().nullish(),
})

export const answers = area({
  answers: {
    'GET /pos/config': everyMember(({ shop, query }) =>
      posConfigFor(shop, query.storeId, query.deviceId),
    ),
    'PUT /pos/config': only(['owner', 'admin'], ({ shop, body }) =>
      savePosConfig(shop, body(configWrite)),
    ),
    'DELETE /pos/config': only(['owner', 'admin'], ({ shop, query }) => {
      dropPosConfig(shop, query.storeId, query.deviceId)
    }),

    'GET /stores': everyMember(({ shop }) => storesOf(shop)),
    'POST /stores': only(['owner', 'admin'], ({ shop, body }) =>
      addStore(shop, body(z.object({ name: text(60), code: z.string() }))),
    ),
    'PATCH /stores/{id}': only(['owner', 'admin'], ({ shop, params, body }) =>
      changeStore(shop, params.id, body(z.object({ isActive: z.boolean() }))),
    ),

    'PATCH /devices/{id}': only(['owner', 'admin'], ({ shop, params, body }) => {
      // The pairing is split off from the plain change because it goes through joinPhone and
      // freePhone, while label and storeId are written straight to the record.
      const devices = shop.records<Device>('device', 'Device')
      const device = devices.get(params.id)
      const { pairedToId, ...change } = body(deviceChange)
      devices.change(device.id, change)
      // The station is found by the device's deviceId, not by the record id in the path. An absent
      // label leaves its name alone.
      if (change.label) renameStation(shop, device.deviceId, change.label)
      if (pairedToId) joinPhone(shop, device, pairedToId)
      else if (pairedToId === null && device.pairedToId) freePhone(shop, device)
      // The record is read again so that the answer holds what the steps above have written.
      return devices.get(device.id)
    }),

    'GET /pos/staff': everyMember(({ shop, sessionId }) => sentStaff(shop, sessionId)),
    'POST /pos/staff': only(['owner', 'admin'], ({ shop, body }) => {
      const sent = body(z.object({ name: text(60), posRole, pin: pin.optional() }))
      // An empty PIN counts as none here: the person is added with null, and every check of their
      // PIN fails until one is set.
      const person = posStaff(shop).add({
        name: sent.name,
        posRole: sent.posRole,
        pin: sent.pin ? newPin(sent.pin, sent.posRole) : null,
        isActive: true,
      })
      return sentPerson(person)
    }),
    'PATCH /pos/staff/{id}': only(['owner', 'admin'], ({ shop, params, body }) => {
      const change = body(
        z.object({ posRole: posRole.optional(), isActive: z.boolean().optional() }),
      )
      // The role goes through changeRole and not through the plain change below, which carries
      // only isActive.
      if (change.posRole) changeRole(shop, params.id, change.posRole)
      return sentPerson(posStaff(shop).change(params.id, { isActive: change.isActive }))
    }),
    'PUT /pos/staff/{id}/pin': only(['owner', 'admin'], ({ shop, params, body }) => {
      const sent = body(z.object({ pin, posRole }))
      // The PIN is made for the role sent with it, so both are stored in one change and cannot
      // drift apart.
      const changes = { posRole: sent.posRole, pin: newPin(sent.pin, sent.posRole) }
      return sentPerson(posStaff(shop).change(params.id, changes))
    }),
    'DELETE /pos/staff/{id}/pin': only(['owner', 'admin'], ({ shop, params }) => {
      posStaff(shop).change(params.id, { pin: null })
    }),

    'POST /pos/staff/{id}/verify': everyMember(({ shop, params, body, evenIfRefused }) => {
      const sent = body(z.object({ pin, action: z.string() }))
      const person = posStaff(shop).get(params.id)
      const allTries = shop.records<PinTries>('pinTries')
      // Somebody without a wrong try so far has no record yet and starts at zero.
      const tries = allTries.find(person.id) ?? { fails: 0, lockedUntil: 0 }
      const keep = (next: PinTries) => allTries.put(person.id, next, next)

      const now = shop.db.now()
      // The lock is looked at before the PIN, so even the right PIN is refused while it lasts, and
      // such a try neither counts nor lengthens the lock.
      if (tries.lockedUntil > now) return refuseLocked(tries.lockedUntil - now)
      const kept = pinOf(person)
      // Inactive people and people without a PIN get the same answer as a wrong PIN, and it counts
      // as a wrong try.
      if (!person.isActive || !kept || !pinMatches(sent.pin, kept)) {
        const fails = tries.fails + 1
        const locked = fails >= MOST_TRIES
        // The refusal that follows would otherwise undo this write, and the count would stay at
        // zero. With the lock the count starts again: after 30 seconds there are five new tries.
        evenIfRefused(() => {
          keep(locked ? { fails: 0, lockedUntil: now + LOCK_MS } : { fails, lockedUntil: 0 })
        })
        if (locked) return refuseLocked(LOCK_MS)
        const triesLeft = MOST_TRIES - fails
        return refuse(401, 'PIN_WRONG', 'That PIN is not right.', { triesLeft })
      }
      const approves = person.posRole === 'manager' || person.posRole === 'admin'
      // Both must hold: the role is manager or admin, and the rules answer a plain 'yes' for this
      // action. Any other answer of roleCan is not enough.
      const isAble = approves && roleCan(person.posRole, sent.action) === 'yes'
      // Everybody may say who they are.
      if (sent.action !== SIGN_IN && !isAble) {
        return refuse(403, 'NOT_AN_APPROVER', `${person.name} may not approve this.`)
      }
      // Only a full success clears the count. A right PIN that is refused with 403 leaves the
      // earlier wrong tries standing.
      keep({ fails: 0, lockedUntil: 0 })
      return { approved: true }
    }),
  },

  deeds: {
    'changed the counter settings': ['PUT /pos/config', 'DELETE /pos/config'],
    'changed a store': ['POST /stores', 'PATCH /stores/{id}'],
    'changed a device': ['PATCH /devices/{id}'],
    'changed the people at the counter': ['POST /pos/staff', 'PATCH /pos/staff/{id}'],
    'changed a counter PIN': ['PUT /pos/staff/{id}/pin', 'DELETE /pos/staff/{id}/pin'],
  },

  seed: (shop) => {
    for (const person of COUNTER_STAFF) {
      posStaff(shop).add({
        name: person.name,
        posRole: person.posRole,
        pin: newPin(person.pin, person.posRole),
        isActive: true,
      })
    }
  },
})

/**
 * Rounds up so that nobody is told to come back too early: 29,001 ms left becomes 30 seconds. The
 * number is sent apart from the sentence too, for a screen that counts down.
 */
function refuseLocked(ms: number): never {
  const seconds = Math.ceil(ms / 1000)
  return refuse(429, 'PIN_LOCKED', `Too many wrong PINs. Wait ${seconds} seconds and try again.`, {
    retryAfterSeconds: seconds,
  })
}
