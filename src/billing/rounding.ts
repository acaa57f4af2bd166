/** Half of the safe integers: below it, twice a number plus its divisor is still exact. */
const EXACT = 2 ** 52

/** The exact quotient a × b ÷ divisor, rounded to the nearest integer; a half goes toward plus infinity. */
export function timesOver(a: number, b: number, divisor: number): number {
  const product = a * b
  if (product > -EXACT && product < EXACT) return nearestOver(product, divisor)
  const d = BigInt(divisor)
  return Number(floorOver(2n * BigInt(a) * BigInt(b) + d, 2n * d))
}

/** The quotient of two integers, rounded to the nearest integer; a half goes toward plus infinity. */
export function nearestOver(value: number, divisor: number): number {
  const rest = modulo(value, divisor)
  return (value - rest) / divisor + (rest * 2 >= divisor ? 1 : 0)
}

/** The exact quotient a × b ÷ divisor, rounded down. */
export function timesOverDown(a: number, b: number, divisor: number): number {
  const product = a * b
  if (product > -EXACT && product < EXACT) return (product - modulo(product, divisor)) / divisor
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
