import type { PosRole } from '#/sell/till/rules/roleCan'
import { pinProblem } from '#/sell/till/rules/pinProblem'
import { hashPin, type PinRecord } from '../../frame/hashes'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import { openText, sealText } from '../../frame/sealed'
import type { Shop } from '../../frame/shop'
import { fromJson } from '../../frame/trusted'
import { deviceNamed } from '../devices/devices'

export interface PosStaff {
  name: string
  posRole: PosRole
  /** What the counters check a PIN by while they have no connection: it lies sealed. */
  pin: string | null
  isActive: boolean
}

export const posStaff = (shop: Shop) => shop.records<PosStaff>('posStaff', 'Staff member')

/** Says that there is a PIN, and fits none: four digits are found from their hash within a minute. */
const HIDDEN_PIN: PinRecord = { algo: 'pbkdf2-sha256', salt: '', hash: '', iterations: 1 }

const sealedPin = (pin: PinRecord): string => sealText(JSON.stringify(pin))

/** One that does not open any more is still a PIN: without one the till would open for everybody. */
export function pinOf({ pin }: Pick<PosStaff, 'pin'>): PinRecord | null {
  if (!pin) return null
  const text = openText(pin)
  return text === null ? HIDDEN_PIN : fromJson<PinRecord>(text)
}

interface SentPerson extends Omit<PosStaff, 'pin'> {
  pin: PinRecord | null
}

/** Without what its PIN can be checked by. */
export const sentPerson = (person: Saved<PosStaff>): Saved<SentPerson> => ({
  ...person,
  pin: person.pin ? HIDDEN_PIN : null,
})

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
    .map((person) => (checks(person) ? { ...person, pin: pinOf(person) } : sentPerson(person)))
}

const SENTENCES = {
  DIGITS: 'A PIN is digits only.',
  LENGTH: 'A manager or admin PIN has 6 digits, every other one 4 to 6.',
  TOO_SIMPLE: 'Choose a PIN that is not one digit repeated or a simple run.',
}

export function newPin(pin: string, role: PosRole): string {
  const problem = pinProblem(pin, role)
  return problem ? refuse(422, `PIN_${problem}`, SENTENCES[problem]) : sealedPin(hashPin(pin))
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
