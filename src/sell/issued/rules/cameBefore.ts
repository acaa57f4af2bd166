interface Placed {
  /** Its moment. */
  at: number
  number: string | null
  /** When somebody wrote it, which tells apart those that wait for their numbers. */
  writtenAt?: number
}

/**
 * Whether a bill came before another one, whose paper then names what is left of it. All that are typed for a day gone by
 * stand at its noon: there the lower number came first, and one without a number comes last. Two bills never name each
 * other.
 */
export function cameBefore(one: Placed, other: Placed): boolean {
  if (one.at !== other.at) return one.at < other.at
  if (!one.number || !other.number) {
    return one.number ? true : !other.number && (one.writtenAt ?? 0) < (other.writtenAt ?? 0)
  }
  const longer = one.number.length - other.number.length
  return longer === 0 ? one.number < other.number : longer < 0
}
