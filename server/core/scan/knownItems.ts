import type { Shop } from '../../frame/shop'
import { products } from '../items/items'
import { openPurchases } from '../purchases/bills'

interface Match {
  id: string
  confidence: 'high' | 'low'
}

const wordsOf = (name: string): string[] => name.toLowerCase().match(/[\p{L}\p{M}\d]+/gu) ?? []
const keyOf = (name: string): string => wordsOf(name).join(' ')

/** Of all words of two names, the part that both have. */
function likeness(a: ReadonlySet<string>, b: ReadonlySet<string>): number {
  const both = [...a].filter((word) => b.has(word)).length
  return both / (a.size + b.size - both)
}

const LEAST_LIKENESS = 0.6

/** 75 g and 100 g of one soap are two items. */
const sizesOf = (words: ReadonlySet<string>): string =>
  [...words]
    .filter((word) => /\d/.test(word))
    .toSorted()
    .join(' ')

/** Finds the shop's item for a printed name: as it was bought before, by its own name, or by most of it. */
export function itemFinder(shop: Shop): (printed: string) => Match | null {
  const items = products(shop).list({ where: { isActive: true } })
  const known = new Map(items.map(({ id, name }) => [keyOf(name), id]))
  const here = new Set(items.map(({ id }) => id))
  for (const { lines } of openPurchases(shop).toReversed()) {
    for (const { description, productId } of lines) {
      if (productId && here.has(productId)) known.set(keyOf(description), productId)
    }
  }
  const names = items.map(({ id, name }) => {
    const words = new Set(wordsOf(name))
    return { id, words, sizes: sizesOf(words) }
  })
  return (printed) => {
    const same = known.get(keyOf(printed))
    if (same) return { id: same, confidence: 'high' }
    const words = new Set(wordsOf(printed))
    const sizes = sizesOf(words)
    const [best, second] = names
      .filter((item) => item.sizes === sizes)
      .map((item) => ({ id: item.id, like: likeness(words, item.words) }))
      .toSorted((a, b) => b.like - a.like)
    if (!best || best.like < LEAST_LIKENESS || best.like === second?.like) return null
    return { id: best.id, confidence: 'low' }
  }
}
