/**
 * A whole amount in the ratio of the weights, to the last paisa: what rounding leaves goes to those who lost
 * most of it, the earlier one first.
 */
export function shareOf(total: number, weights: readonly number[]): number[] {
  const sum = weights.reduce((all, weight) => all + weight, 0)
  if (sum <= 0) return weights.map((_, at) => (at === 0 ? total : 0))
  const exact = weights.map((weight) => BigInt(total) * BigInt(weight))
  const shares = exact.map((product) => Number(product / BigInt(sum)))
  const left = total - shares.reduce((all, share) => all + share, 0)
  const byLoss = exact
    .map((product, at) => ({ at, lost: Number(product % BigInt(sum)) }))
    .sort((a, b) => b.lost - a.lost || a.at - b.at)
  for (const { at } of byLoss.slice(0, left)) shares[at] = (shares[at] ?? 0) + 1
  return shares
}
