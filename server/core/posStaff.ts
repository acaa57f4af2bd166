import type { PosRole } from '#/sell/till/rules/roleCan'
import { pinProblem } from '#/sell/till/rules/pinProblem'
import { hashPin, type PinRecord } from '../frame/hashes'
import { refuse } from '../frame/refusal'
import type { Shop } from '../frame/shop'
import { deviceNamed } from './devices'

export interface PosStaff {
  name: string
  posRole: PosRole
  /** Goes to the counters, which check a PIN themselves while they have no connection. */
  pin: PinRecord | null
  isActive: boolean
}

export const posStaff = (shop: Shop) => shop.records<PosStaff>('posStaff', 'Staff member')

/** Says that there is a PIN, and fits none: four digits are found from their hash within a minute. */
const HIDDEN_PIN: PinRecord = { algo: 'pbkdf2-sha256', salt: '', hash: '', iterations: 1 }

/**
 * The counters' own phones check PINs themselves; nobody else gets what they check them by. Whoever may not
 * sell stands at no counter: a waiter's phone checks the floor's people, and asks the server about the others.
 */
export function sentStaff(shop: Shop, sessionId: string) {
  // What a request calls itself says nothing: any phone can read the names of the tills.
  const session = shop.db.row<{ device: string | null }>(
    'SELECT device FROM sessions WHERE id = :sessionId',
    { sessionId },
  )
  const isRegistered = deviceNamed(shop, session?.device ?? null)?.state === 'active'
  const checks = ({ posRole }: PosStaff) =>
    isRegistered && (posRole === 'floor' || shop.can('billing.write'))
  return posStaff(shop)
    .list()
    .map((person) => (checks(person) ? person : { ...person, pin: person.pin && HIDDEN_PIN }))
}

const SENTENCES = {
  DIGITS: 'A PIN is digits only.',
  LENGTH: 'A manager or admin PIN has 6 digits, every other one 4 to 6.',
  TOO_SIMPLE: 'Choose a PIN that is not one digit repeated or a simple run.',
}

export function newPin(pin: string, role: PosRole): PinRecord {
  const problem = pinProblem(pin, role)
  return problem ? refuse(422, `PIN_${problem}`, SENTENCES[problem]) : hashPin(pin)
}

const approves = (role: PosRole): boolean => role === 'manager' || role === 'admin'

/** A cashier's short PIN must not start to approve refunds. */
export function changeRole(shop: Shop, id: string, posRole: PosRole): void {
  const person = posStaff(shop).get(id)
  if (person.pin && approves(posRole) && !approves(person.posRole)) {
    refuse(422, 'PIN_LENGTH', SENTENCES.LENGTH)
  }
  posStaff(shop).change(id, { posRole })
}
