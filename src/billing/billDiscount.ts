import { timesOver, timesOverDown } from './rounding'

export function billDiscountAmount(basesPaise: number, bps: number, paise: number): number {
  const percentOff = bps > 0 ? timesOver(basesPaise, Math.min(bps, 10_000), 10_000) : 0
  return Math.max(0, Math.min(percentOff + Math.max(0, paise), basesPaise))
}

/** One share for each base, together exactly the amount: leftover paise go to the largest remainders. */
export function allocateBillDiscount(bases: readonly number[], amountPaise: number): number[] {
  let sum = 0
  for (const base of bases) if (base > 0) sum += base
  const amount = Math.min(amountPaise, sum)
  if (amount <= 0) return bases.map(() => 0)
  const remainders = new Float64Array(bases.length)
  let left = amount
  const shares = bases.map((base, i) => {
    if (base <= 0) return 0
    const share = timesOverDown(amount, base, sum)
    remainders[i] = remainderOf(amount, base, share, sum)
    left -= share
    return share
  })
  return left > 0 ? withLeftover(shares, remainders, left) : shares
}

/** Gives one paisa more to the `left` largest remainders; among equal ones the first come first. */
function withLeftover(shares: number[], remainders: Float64Array, left: number): number[] {
  const rising = new Float64Array(remainders)
  rising.sort()
  const smallest = rising[rising.length - left] ?? 0
  let equal = left
  for (const remainder of remainders) if (remainder > smallest) equal -= 1
  return shares.map((share, i) => {
    const remainder = remainders[i] ?? 0
    return remainder > smallest || (remainder === smallest && equal-- > 0) ? share + 1 : share
  })
}

/** amount × base − share × sum: below the sum, though both products may be beyond 2^53. */
function remainderOf(amount: number, base: number, share: number, sum: number): number {
  const product = amount * base
  return Number.isSafeInteger(product)
    ? product - share * sum
    : Number(BigInt(amount) * BigInt(base) - BigInt(share) * BigInt(sum))
}
