import { mainKey, mrpPack, nameKey, packName, withoutPack } from './cells'

/** Goods, or a party, which has no price. */
export interface Kept {
  name: string
  sellingPricePaise?: number | null | undefined
  mrpPaise?: number | null | undefined
}

interface Named<One> {
  one: One
  /** Under which a search finds it, too. */
  others: readonly string[]
  /** Its own row was found: no price has to tell it. */
  isFound?: boolean
}

/** The one pack that a shop has is known by its price among the several of a list. */
const atPrice = (name: string, paise: number): string => nameKey(packName(name, `₹${paise}`))

/**
 * What of a file is there already, by name. A duplicate that was merged is there under its other name, and the next
 * file has it once more; but a search name that somebody typed may be the own name of something else.
 */
export function namesThere<One extends Kept>(
  live: readonly Named<One>[],
  gone: readonly string[],
): [name: string, one: One][] {
  const called = new Map(
    live.flatMap(({ one, others }) => [...others, one.name].map((name) => [nameKey(name), one])),
  )
  const merged = gone.flatMap((name): [string, One][] => {
    // Other names are kept with commas between them: one that has a comma itself is there in parts.
    const [one, ...rest] = name.split(',').map((part) => called.get(nameKey(part)))
    return one && rest.every((other) => other === one) ? [[name, one]] : []
  })
  // The next list may have several packs or MRPs, and tell them by these.
  const ofPacks = live.flatMap(({ one, isFound }): [string, One][] => {
    if (isFound) return []
    const { name, sellingPricePaise, mrpPaise } = one
    // An ornament has none of its own, which is kept as 0.
    const byPrice = typeof sellingPricePaise === 'number' ? [atPrice(name, sellingPricePaise)] : []
    const byMrp = mrpPaise ? [packName(withoutPack(name), mrpPack(mrpPaise))] : []
    return [...byPrice, ...byMrp].map((known) => [known, one])
  })
  return [...ofPacks, ...merged, ...live.map(({ one }): [string, One] => [one.name, one])]
}

/** Tells whether the shop has what a list calls so. */
export function thereBy(
  existingNames: readonly string[],
): (name: string, paise: number | null) => boolean {
  // A list without packs and sizes has all of them under one name.
  const existing = new Set(existingNames.flatMap((name) => [nameKey(name), mainKey(name)]))
  return (name, paise) => {
    // What the shop has once is one pack of the list, and not all that cost the same.
    if (paise !== null && existing.delete(atPrice(withoutPack(name), paise))) {
      existing.add(nameKey(name))
    }
    return existing.has(nameKey(name))
  }
}
