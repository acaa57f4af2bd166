import type { Heard } from '../words/numbers'
import { bonesOf, soundOf } from '../words/sound'
import { unitIn } from '../words/units'

export interface Named {
  id: string
  /** Its name first, then what else it is called. */
  names: readonly string[]
  /** What goods of its kind are called in other languages, as it sounds. */
  kind?: readonly string[]
}

interface Entry<One> {
  one: One
  names: readonly (readonly string[])[]
}

/** "500 gram" and "500 g" are one size. */
export const namedSounds = (words: readonly { text: string; sound: string }[]): string[] =>
  words.map(({ text, sound }, at) => {
    const isSize = /^\d/.test(words[at - 1]?.text ?? '')
    return (isSize && unitIn(text)) || sound
  })

export const soundsIn = (name: string): string[] =>
  namedSounds(
    (name.match(/[\p{L}\p{M}]+|\d+(?:\.\d+)?/gu) ?? []).map((text) => ({
      text,
      sound: soundOf(text),
    })),
  ).filter(Boolean)

/** One letter more, less or other. */
function isNear(a: string, b: string): boolean {
  if (Math.abs(a.length - b.length) > 1 || Math.min(a.length, b.length) < 5) return false
  let same = 0
  while (same < a.length && a[same] === b[same]) same += 1
  const [restA, restB] = [a.slice(same), b.slice(same)]
  return restA.slice(1) === restB.slice(1) || restA.slice(1) === restB || restA === restB.slice(1)
}

function likeness(said: string, written: string): number {
  if (said === written) return 1
  if (said.length >= 3 && bonesOf(said) === bonesOf(written)) return 0.8
  if (said.length >= 4 && written.startsWith(said)) return 0.7
  // English words are written in Indian letters as each one hears them: "ટ્રેડર્સ" for "Traders".
  const consonants = withoutVowels(said)
  if (consonants.length >= 4 && consonants === withoutVowels(written)) return 0.65
  return isNear(said, written) ? 0.6 : 0
}

const withoutVowels = (sound: string): string => sound.replace(/[aeiou]/g, '')

const HONOURS = new Set(
  'bhai bhaiya ben behen bahen ji jee sahab saheb saab sir madam seth sheth kaka kaki chacha mama masi aunty uncle didi lala'
    .split(' ')
    .map(soundOf),
)
const HONOUR_BEHIND = /(?<=.{3})(?:bhai|ben)$/

/** "Ramesh bhai" and "Rameshbhai" are Ramesh, whom the shop may have without it. */
function withoutHonour(said: readonly string[]): string[] {
  const names = said.filter((word, at) => at === 0 || !HONOURS.has(word))
  return names.map((word) => word.replace(HONOUR_BEHIND, ''))
}

const LONGEST_NAME = 6

type Likes = ReadonlyMap<string, number>

/** Finds records by what people say for them, in whichever letters. */
export class NameBook<One extends Named> {
  readonly #entries: readonly Entry<One>[]
  /** Where each word stands: a shop has thousands of names, and far fewer words. */
  readonly #places = new Map<string, number[]>()
  readonly #kinds = new Map<string, number[]>()
  readonly #starts = new Set<string>()
  readonly #likes = new Map<string, Likes>()
  readonly #found = new Map<string, readonly One[]>()

  constructor(records: readonly One[]) {
    this.#entries = records.map((one) => ({
      one,
      names: one.names.map(soundsIn).filter(({ length }) => length > 0),
    }))
    this.#entries.forEach(({ one, names }, at) => {
      for (const word of new Set(names.flat())) listUnder(this.#places, word, at)
      for (const word of one.kind ?? []) listUnder(this.#kinds, word, at)
      for (const name of names) {
        // "Toor dal" is how people call "Toor dal 500 g".
        for (let end = 2; end <= name.length; end += 1)
          this.#starts.add(name.slice(0, end).join(' '))
      }
    })
  }

  hasWord = (sound: string): boolean => this.#places.has(sound)

  /** How many words from here on begin a name, or are all of it: two at least, else 0. */
  lengthAt(words: readonly Heard[], at: number): number {
    const most = Math.min(LONGEST_NAME, words.length - at)
    for (let length = most; length >= 2; length -= 1) {
      const part = words.slice(at, at + length)
      if (part.slice(1).some(({ isNew }) => isNew)) continue
      if (this.#starts.has(namedSounds(part).join(' '))) return length
    }
    return 0
  }

  /** Those that fit best, which are several where nothing tells them apart. */
  find(said: readonly string[]): readonly One[] {
    const key = said.join(' ')
    const known = this.#found.get(key)
    if (known) return known
    const found = this.#search(said)
    this.#found.set(key, found)
    return found
  }

  #search(said: readonly string[]): One[] {
    const found = this.#fitting(said)
    if (found.length > 0) return found
    const plain = withoutHonour(said)
    return plain.join(' ') === said.join(' ') ? found : this.#fitting(plain)
  }

  #fitting(said: readonly string[]): One[] {
    const likes = said.map((word) => this.#likeWords(word))
    const kinds = said.map((word) => new Set(this.#kinds.get(word)))
    const near = new Set([
      ...likes.flatMap((like) => [...like.keys()].flatMap((word) => this.#places.get(word) ?? [])),
      ...kinds.flatMap((places) => [...places]),
    ])
    let best = 0
    let found: One[] = []
    for (const at of near) {
      const entry = this.#entries[at]
      if (!entry) continue
      const isKind = kinds.map((places) => places.has(at))
      const score = Math.max(0, ...entry.names.map((name) => fitOfName(name, likes, isKind)))
      if (score < best || score === 0) continue
      if (score > best) found = []
      best = score
      found.push(entry.one)
    }
    return found
  }

  /** All words of the names that may be meant by one that was said. */
  #likeWords(said: string): Likes {
    const known = this.#likes.get(said)
    if (known) return known
    const like = new Map<string, number>()
    for (const written of this.#places.keys()) {
      const likely = likeness(said, written)
      if (likely > 0) like.set(written, likely)
    }
    this.#likes.set(said, like)
    return like
  }
}

function listUnder(lists: Map<string, number[]>, word: string, at: number): void {
  const list = lists.get(word)
  if (list) list.push(at)
  else lists.set(word, [at])
}

const OF_ITS_KIND = 0.65

/** Every word that was said has to be in the name, or the whole name among the words. */
function fitOfName(
  name: readonly string[],
  likes: readonly Likes[],
  isKind: readonly boolean[],
): number {
  let sum = 0
  let heard = 0
  const used = new Set<number>()
  likes.forEach((like, word) => {
    let best = isKind[word] ? OF_ITS_KIND : 0
    let place = -1
    name.forEach((written, at) => {
      const likely = used.has(at) ? 0 : (like.get(written) ?? 0)
      if (likely > best) [best, place] = [likely, at]
    })
    if (place >= 0) used.add(place)
    if (best > 0) heard += 1
    sum += best
  })
  const isWhole = used.size === name.length
  const isAll = heard === likes.length
  if (!isAll && !(isWhole && heard * 2 > likes.length)) return 0
  return Math.round((sum / likes.length + (isWhole ? 0.5 : 0) - (isAll ? 0 : 0.5)) * 1000)
}
