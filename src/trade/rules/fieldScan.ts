import type { FieldType } from './tradeField'

const CHASSIS_KEYS = ['chassisNo', 'vChassisNo']

/** Fields whose number stands on the thing as a barcode. */
export const SCAN_FIELD_KEYS: readonly string[] = [
  'chassisNo',
  'engineNo',
  'vChassisNo',
  'vEngineNo',
  'vKeyNo',
  'vBatteryNo',
  'oldImei',
  'deviceSerial',
  'memberNo',
  'accessCardNo',
  'accountNo',
]

export const takesScan = (key: string, type?: FieldType): boolean =>
  (type === undefined || type === 'upper' || type === 'text') && SCAN_FIELD_KEYS.includes(key)

export const isChassisKey = (key: string): boolean => CHASSIS_KEYS.includes(key)

/** A scanned code as a field keeps it. */
export function scanValue(
  scanned: string,
  { max, upper = false }: { max?: number | undefined; upper?: boolean } = {},
): string {
  // Scanners end a code with control characters, and labels hold them between their parts.
  const text = scanned.replace(/[\p{Cc}\s]+/gu, ' ').trim()
  const cased = upper ? text.toUpperCase() : text
  return max ? cased.slice(0, max) : cased
}

const LABEL = /^(VIN|CHASSIS( NO\.?)?)\s*[:=#-]?\s*/
const VIN = /^[A-HJ-NPR-Z0-9]{17}$/
const CHASSIS_MAX = 25

/** The chassis number on a vehicle's label, without what makers print around it. */
export function chassisFromScan(scanned: string): string {
  const code = scanValue(scanned, { upper: true })
    .replace(LABEL, '')
    .replace(/[*\s-]/g, '')
  // Some labels begin with an I that is no part of the number.
  const number = code.startsWith('I') && VIN.test(code.slice(1)) ? code.slice(1) : code
  return number.slice(0, CHASSIS_MAX)
}

/** What makes a typed chassis number look wrong: its length, or letters that no VIN has. */
export function vinWarning(text: string): 'LETTERS' | 'LENGTH' | null {
  const vin = text.trim().toUpperCase()
  if (vin === '') return null
  if (vin.length !== 17) return 'LENGTH'
  return /[IOQ]/.test(vin) ? 'LETTERS' : null
}
