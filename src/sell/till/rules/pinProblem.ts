export type PinProblem = 'DIGITS' | 'LENGTH' | 'TOO_SIMPLE'

/** Those that people choose most: rows of the keypad, years and the like. */
const COMMON = ['2580', '0852', '1357', '2468', '0690', '1004', '2000', '2001']

/** Every digit lies the same way from the one before, 9 and 0 being neighbours. */
const steps = (pin: string, by: number): boolean =>
  Array.from(pin).every(
    (digit, i) => i === 0 || Number(digit) === (Number(pin[i - 1]) + by + 10) % 10,
  )

const isTooSimple = (pin: string): boolean =>
  steps(pin, 0) ||
  steps(pin, 1) ||
  steps(pin, -1) ||
  /^(..)\1+$/.test(pin) ||
  /^(...)\1$/.test(pin) ||
  COMMON.includes(pin)

/** What is wrong with a new PIN for a person of the counter. */
export function pinProblem(pin: string, role: string | null | undefined): PinProblem | null {
  if (/[^0-9]/.test(pin)) return 'DIGITS'
  const approves = role === 'manager' || role === 'admin'
  if (pin.length < (approves ? 6 : 4) || pin.length > 6) return 'LENGTH'
  return isTooSimple(pin) ? 'TOO_SIMPLE' : null
}
