import { isRecord } from '#/net/isRecord'
import { POS_ROLES, type PosRole } from '../rules/roleCan'

/** What the server made of a PIN: enough to check one, not to read it. */
export interface PinRecord {
  algo: string
  salt: string
  hash: string
  iterations: number
}

export interface PosStaff {
  id: string
  name: string
  posRole: PosRole
  /** Null for somebody without a PIN. */
  pin: PinRecord | null
  isActive: boolean
}

/** There is a PIN, and this phone is not given what it could be checked by. */
export const isHidden = ({ pin }: PosStaff): boolean => pin?.hash === ''

function cleanPin(value: unknown): PinRecord | null {
  if (!isRecord(value)) return null
  const { algo, salt, hash, iterations } = value
  return typeof salt === 'string' && typeof hash === 'string' && typeof iterations === 'number'
    ? { algo: typeof algo === 'string' ? algo : 'pbkdf2-sha256', salt, hash, iterations }
    : null
}

/** The people of the counter out of whatever the server or the phone gives. */
export const cleanStaff = (value: unknown): PosStaff[] =>
  (Array.isArray(value) ? value : []).flatMap((one: unknown) => {
    if (!isRecord(one)) return []
    const { id, name, posRole, pin, isActive } = one
    if (typeof id !== 'string' || typeof name !== 'string') return []
    return {
      id,
      name,
      posRole: POS_ROLES.find((role) => role === posRole) ?? 'cashier',
      pin: cleanPin(pin),
      isActive: isActive !== false,
    }
  })
