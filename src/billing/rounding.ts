/** A product that floating point had to round is never below this. */
const EXACT = Number.MAX_SAFE_INTEGER

/** The exact quotient a × b ÷ divisor, rounded to the nearest integer; a half goes toward plus infinity. */
export function timesOver(a: number, b: number, divisor: number): number {
  const twice = 2 * a * b
  const raised = twice + divisor
  // The floor of a quotient of two safe integers is exact, and far faster than a remainder.
  const exact = twice > -EXACT && raised < EXACT
  return exact ? floorOf(raised / (2 * divisor)) : wideTimesOver(a, b, divisor)
}

/** Apart, so that the way that nearly every figure takes stays small enough to be inlined. */
function wideTimesOver(a: number, b: number, divisor: number): number {
  const d = BigInt(divisor)
  return Number(floorOver(2n * BigInt(a) * BigInt(b) + d, 2n * d))
}

/** An engine goes on with small results as integers, which makes everything after them faster. */
const floorOf = (value: number): number =>
  value >= 0 && value < 2 ** 31 ? value | 0 : Math.floor(value)

/** The quotient of two integers, rounded to the nearest integer; a half goes toward plus infinity. */
export const nearestOver = (value: number, divisor: number): number => timesOver(value, 1, divisor)

/** The exact quotient a × b ÷ divisor, rounded down. */
export function timesOverDown(a: number, b: number, divisor: number): number {
  const product = a * b
  if (product > -EXACT && product < EXACT) return floorOf(product / divisor)
  return Number(floorOver(BigInt(a) * BigInt(b), BigInt(divisor)))
}

/** The remainder in the range 0 to divisor − 1, also for a negative value, and never −0. */
export function modulo(value: number, divisor: number): number {
  const rest = value % divisor
  return rest < 0 ? rest + divisor : rest + 0
}

function floorOver(value: bigint, divisor: bigint): bigint {
  const quotient = value / divisor
  return value < 0n && quotient * divisor !== value ? quotient - 1n : quotient
}
