/** A product that floating point had to round is never below this. */
const EXACT = Number.MAX_SAFE_INTEGER

/** The exact quotient a × b ÷ divisor, rounded to the nearest integer; a half goes toward plus infinity. */
export function timesOver(a: number, b: number, divisor: number): number {
  const raised = 2 * a * b + divisor
  // Below this the sum is exact and the quotient fits a small integer, which an engine is fastest with.
  // For a divisor that is written out the bound is a constant.
  return raised >= 0 && raised < 2 ** 31 * Math.min(divisor, 2 ** 22)
    ? (raised / (2 * divisor)) | 0
    : wideTimesOver(a, b, divisor)
}

/** Apart, so that the way that nearly every figure takes stays small enough to be inlined. */
function wideTimesOver(a: number, b: number, divisor: number): number {
  const twice = 2 * a * b
  if (twice > -EXACT && twice + divisor < EXACT) {
    // The floor of a quotient of two safe integers is exact.
    return Math.floor((twice + divisor) / (2 * divisor))
  }
  const d = BigInt(divisor)
  return Number(floorOver(2n * BigInt(a) * BigInt(b) + d, 2n * d))
}

/** The quotient of two integers, rounded to the nearest integer; a half goes toward plus infinity. */
export const nearestOver = (value: number, divisor: number): number => timesOver(value, 1, divisor)

/** The exact quotient a × b ÷ divisor, rounded down. */
export function timesOverDown(a: number, b: number, divisor: number): number {
  const product = a * b
  if (product > -EXACT && product < EXACT) return Math.floor(product / divisor)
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
