import { searchText, searchWords } from '#/billing/searchText'
import { textOf } from '#/billing/textOf'
import { normNo, numbersOf, soughtNo } from '#/desks/vehicles/rules/partNumbers'
import type { Product } from '#/store/records/Product'
import { LetterPairs } from './LetterPairs'

export type Searched = Pick<Product, 'autoPart'>

/** What an item is found by, beside its part numbers. */
export interface SearchKeys {
  /** Found by any part of them. */
  names: readonly unknown[]
  /** Found whole only: a few digits are in nearly every barcode. */
  codes?: readonly (string | null)[]
}

interface Prepared {
  names: string
  codes: readonly string[]
  numbers: string
}

const NOTHING: Prepared = { names: '', codes: [], numbers: '' }

export interface FindOptions<Found> {
  /** Only so many: those that are drawn cost nothing more in a shop with a hundred thousand items. */
  most?: number
  fits?: (item: Found) => boolean
}

/** More than these are rather another list, as after an item was added. */
const MOST_CHANGED = 100

function prepare({ names, codes = [] }: SearchKeys, part: Searched['autoPart']): Prepared {
  return {
    names: searchText(names.map(textOf).join('\n')),
    codes: codes.flatMap((code) => code?.toLowerCase() || []),
    numbers: numbersOf(part).map(normNo).join('\n'),
  }
}

/** Finds items as one types. It is made ready for a list once, and then follows its changes. */
export class ItemFinder<Item extends Searched> {
  readonly #keysOf: (item: Item) => SearchKeys
  #items: readonly Item[] = []
  #prepared: Prepared[] = []
  #pairs = new LetterPairs(0)
  #coded = new Map<string, Set<number>>()

  constructor(keysOf: (item: Item) => SearchKeys) {
    this.#keysOf = keysOf
  }

  /** The items that somebody may mean, in the order given; all of them while nothing is typed. */
  find<Found extends Item>(
    items: readonly Found[],
    search: string,
    { most = Infinity, fits = () => true }: FindOptions<Found> = {},
  ): Found[] {
    const sought = searchText(search.trim())
    const words = searchWords(search)
    const number = soughtNo(search)
    if (sought) this.follow(items)
    const isMeant = (place: number): boolean => {
      if (!sought) return true
      const { names, codes, numbers } = this.#prepared[place] ?? NOTHING
      return (
        words.every((word) => names.includes(word)) ||
        codes.includes(sought) ||
        (number !== null && numbers.includes(number))
      )
    }
    const found: Found[] = []
    for (const place of sought ? this.#places(sought, words, number) : items.keys()) {
      const item = items[place]
      if (item && isMeant(place) && fits(item) && found.push(item) >= most) break
    }
    return found
  }

  /** In their order, the places of the items that are worth a look. */
  #places(sought: string, words: readonly string[], number: string | null): Iterable<number> {
    const places = this.#pairs.places(number === null ? [words] : [words, [number]])
    const coded = this.#coded.get(sought)
    return coded ? [...new Set([...coded, ...places])].sort((a, b) => a - b) : places
  }

  /** Done ahead of the first search, it takes nothing from the first key. */
  follow(items: readonly Item[]): void {
    const before = this.#items
    if (items === before) return
    this.#items = items
    const changed = items.flatMap((item, place) => (item === before[place] ? [] : [place]))
    if (items.length !== before.length || changed.length > MOST_CHANGED) {
      this.#prepared = []
      this.#pairs = new LetterPairs(items.length)
      this.#coded = new Map()
      for (const place of items.keys()) this.#prepare(place)
    } else for (const place of changed) this.#prepare(place)
  }

  #prepare(place: number): void {
    const item = this.#items[place]
    if (!item) return
    const prepared = prepare(this.#keysOf(item), item.autoPart)
    this.#prepared[place] = prepared
    this.#pairs.add(place, `${prepared.names}\n${prepared.numbers}`)
    for (const code of prepared.codes) {
      const places = this.#coded.get(code) ?? new Set()
      this.#coded.set(code, places.add(place))
    }
  }
}
