import { mrpPack, nameKey, packName, withoutPack, withoutSize } from './cells'

interface Named {
  name: string
  /** Under which a search finds it, too. */
  others: readonly string[]
  mrpPaise?: number | null | undefined
}

/**
 * What of a file is there already, by name. A duplicate that was merged is there under its other name, and the next
 * file has it once more; but a search name that somebody typed may be the own name of something else.
 */
export function namesThere<One extends Named>(
  live: readonly One[],
  gone: readonly string[],
): [name: string, one: One][] {
  const called = new Map(
    live.flatMap((one) => [...one.others, one.name].map((name) => [nameKey(name), one])),
  )
  const merged = gone.flatMap((name): [string, One][] => {
    // Other names are kept with commas between them: one that has a comma itself is there in parts.
    const [one, ...rest] = name.split(',').map((part) => called.get(nameKey(part)))
    return one && rest.every((other) => other === one) ? [[name, one]] : []
  })
  // The next list may have several MRPs, and tell them by these.
  const byMrp = live.flatMap((one) => {
    const names = one.mrpPaise ? [one.name, withoutPack(one.name)] : []
    return names.map((name): [string, One] => [packName(name, mrpPack(one.mrpPaise)), one])
  })
  return [...byMrp, ...merged, ...live.map((one): [string, One] => [one.name, one])]
}

/** Tells whether the shop has what a list calls so, be it there or in the list without its pack. */
export function thereBy(existingNames: readonly string[]): (name: string) => boolean {
  const existing = new Set(existingNames.map(nameKey))
  // A list without packs and sizes has all of them under one name.
  const mains = new Set(existingNames.map((name) => nameKey(withoutSize(name))))
  const firsts = new Map<string, string>()
  return (name) => {
    const [key, plain] = [nameKey(name), nameKey(withoutPack(name))]
    const first = firsts.get(plain) ?? key
    firsts.set(plain, first)
    // What came in when its list had no other pack is the first of those that a later one has.
    return existing.has(key) || mains.has(key) || (first === key && existing.has(plain))
  }
}
