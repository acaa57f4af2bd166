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
  const shares: number[] = []
  const remainders = new Float64Array(bases.length)
  let left = amount
  for (const base of bases) {
    const share = base > 0 ? timesOverDown(amount, base, sum) : 0
    if (base > 0) remainders[shares.length] = remainderOf(amount, base, share, sum)
    left -= share
    shares.push(share)
  }
  if (left > 0) giveLeftover(shares, remainders, left)
  return shares
}

/** One paisa more to each of the `left` largest remainders; among equal ones the first come first. */
function giveLeftover(shares: number[], remainders: Float64Array, left: number): void {
  const rising = new Float64Array(remainders)
  rising.sort()
  const smallest = rising[rising.length - left] ?? 0
  let equal = left
  for (const remainder of remainders) if (remainder > smallest) equal -= 1
  for (let i = 0; i < shares.length; i++) {
    const remainder = remainders[i] ?? 0
    if (remainder < smallest || (remainder === smallest && equal-- <= 0)) continue
    shares[i] = (shares[i] ?? 0) + 1
  }
}

/** amount × base − share × sum: below the sum, though both products may be beyond 2^53. */
function remainderOf(amount: number, base: number, share: number, sum: number): number {
  const product = amount * base
  return Number.isSafeInteger(product)
    ? product - share * sum
    : Number(BigInt(amount) * BigInt(base) - BigInt(share) * BigInt(sum))
}
