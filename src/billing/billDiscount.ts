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
  let left = amount
  const shares = bases.map((base) => {
    const share = base > 0 ? timesOverDown(amount, base, sum) : 0
    left -= share
    return share
  })
  if (left === 0) return shares
  const remainders = bases.map((base, i) =>
    remainder(amount, Math.max(0, base), shares[i] ?? 0, sum),
  )
  const order = bases.map((_, i) => i)
  order.sort((a, b) => (remainders[b] ?? 0) - (remainders[a] ?? 0) || a - b)
  for (const i of order.slice(0, left)) shares[i] = (shares[i] ?? 0) + 1
  return shares
}

/** amount × base − share × sum: always below the sum, though the products may be beyond 2^53. */
function remainder(amount: number, base: number, share: number, sum: number): number {
  const product = amount * base
  return Number.isSafeInteger(product)
    ? product - share * sum
    : Number(BigInt(amount) * BigInt(base) - BigInt(share) * BigInt(sum))
}
