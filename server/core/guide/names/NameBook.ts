import type { Heard } from '../words/numbers'
import { skeletonOf, soundOf, wordSet } from '../words/sound'
import { isContainerWord, unitIn } from '../words/units'
import { AlikeWords, BEGUN, KNOWN, type Likes, listUnder, withoutHonourBehind } from './alikeWords'

export interface Named {
  id: string
  /** Its name first, then what else it is called. */
  names: readonly string[]
  /** What goods of its kind are called in other languages, as it sounds. */
  kind?: readonly string[]
}

/** "Pav bhaji" and "pavbhaji" are one, and so are "T-shirt" and "tshirt"; the size in "Kurti S" makes no "kurtis". */
function withJoined(name: readonly string[]): string[][] {
  const joined = name.slice(1).flatMap((word, at) => {
    const before = name[at] ?? ''
    const isWord = /^[a-z]+$/.test(before) && /^[a-z]+$/.test(word) && word !== 's'
    return isWord ? [[...name.slice(0, at), before + word, ...name.slice(at + 2)]] : []
  })
  return name.length > 0 ? [[...name], ...joined] : []
}

interface Entry<One> {
  one: One
  names: readonly (readonly string[])[]
}

/** "500 gram" and "500 g" are one size. */
export const namedSounds = (words: readonly { text: string; sound: string }[]): string[] =>
  words.map(({ text, sound }, at) => {
    const isSize = /^\d/.test(words[at - 1]?.text ?? '') && !isContainerWord(sound)
    return (isSize && unitIn(text)) || sound
  })

export const soundsIn = (name: string): string[] =>
  namedSounds(
    (name.match(/[\p{L}\p{M}]+|\d+(?:\.\d+)?/gu) ?? []).map((text) => ({
      text,
      sound: soundOf(text),
    })),
  ).filter(Boolean)

const endsInVowel = (sound: string): boolean => /[aeiou]$/.test(sound)
/** "Kiran" is Kirankumar; "Hari" is no Harish. */
const LEAST_MORE = 3

/**
 * Whether a word that stands alone is surely that part of a person's name: one letter makes Hetal of Hemal, Kiran of
 * Karan and Kamla of Kamal.
 */
function isSurely(said: string, written: string, like: number): boolean {
  // "महेंद्र" is written Mahendra.
  if (like >= KNOWN || (written === `${said}a` && /[^aeiou]{2}$/.test(said))) return true
  if (like === BEGUN) return written.length - said.length >= LEAST_MORE
  if (like > BEGUN) return endsInVowel(said) === endsInVowel(written)
  const skeleton = skeletonOf(said)
  // "वर्मा" is written Verma.
  const isSame = said.replaceAll('e', 'a') === written.replaceAll('e', 'a')
  return isSame || (skeleton.length > 3 && skeleton === skeletonOf(written))
}

export const HONOURS: ReadonlySet<string> =
  wordSet(`bhai bhaiya ben behen bahen ji jee sahab saheb saab sir madam मैडम seth sheth kaka kaki chacha mama masi aunty uncle
  didi paaji aapa apa tai bhau bhabhi anna lala`)

/** "Ramesh bhai" and "Rameshbhai" are Ramesh, whom the shop may have without it. */
function withoutHonour(said: readonly string[]): string[] {
  const names = said.filter((word, at) => at === 0 || !HONOURS.has(word))
  return names.map(withoutHonourBehind)
}

const LONGEST_NAME = 6

export interface Fit<One> {
  /** Several where nothing tells them apart. */
  found: readonly One[]
  /** The more of a name was said, and the fewer names hold its words, the surer. */
  score: number
}

const WHOLE = 0.5
const FIRST = 0.05
/** Cotton sarees are sarees: the last word of a name tells most. */
const LAST = 0.1
/** Every doubling of the names that hold a word makes it tell less. */
const COMMON = 0.08

/** Finds records by what people say for them, in whichever letters. */
export class NameBook<One extends Named> {
  readonly #entries: readonly Entry<One>[]
  /** Where each word stands: a shop has thousands of names, and far fewer words. */
  readonly #places = new Map<string, number[]>()
  readonly #kinds = new Map<string, number[]>()
  readonly #words: AlikeWords
  readonly #likes = new Map<string, Likes>()
  readonly #fits = new Map<string, Fit<One>>()
  readonly #areParties: boolean
  /** Words that are two in the names. */
  readonly #joined: ReadonlySet<string>

  /** @param areParties money is booked for them: they are not found by a name that is merely like theirs */
  constructor(records: readonly One[], { areParties = false } = {}) {
    this.#areParties = areParties
    this.#entries = records.map((one) => ({
      one,
      names: one.names
        .map(soundsIn)
        // Some have a dash for a name.
        .filter((name) => name.length > 0)
        .flatMap((name) => (areParties && name.at(-1)!.length < 3 ? [name] : withJoined(name))),
    }))
    const apart = new Set(records.flatMap((one) => one.names.flatMap(soundsIn)))
    this.#joined = new Set(
      this.#entries.flatMap(({ names }) => names.flat().filter((word) => !apart.has(word))),
    )
    this.#entries.forEach(({ one, names }, at) => {
      for (const word of new Set(names.flat())) listUnder(this.#places, word, at)
      for (const word of one.kind ?? []) listUnder(this.#kinds, word, at)
    })
    this.#words = new AlikeWords(this.#places.keys())
  }

  get size(): number {
    return this.#entries.length
  }

  hasWord = (sound: string): boolean => this.#places.has(sound)

  /** Whether it is a word of some name, if in another language; not merely like one. */
  knows = (sound: string): boolean => this.#kinds.has(sound) || this.#hasLike(sound)

  hears = (sound: string): boolean => this.#likeWords(sound).size > 0

  #hasLike(sound: string): boolean {
    return [...this.#likeWords(sound).values()].some((like) => like >= KNOWN)
  }

  /** How many words from here on begin a name, or are all of it: two at least, else 0. */
  lengthAt(words: readonly Heard[], at: number): number {
    const most = Math.min(LONGEST_NAME, words.length - at)
    for (let length = most; length >= 2; length -= 1) {
      const part = words.slice(at, at + length)
      if (part.slice(1).some(({ isNew }) => isNew)) continue
      if (this.#beginningWith(namedSounds(part)).next().value) return length
    }
    return 0
  }

  /** "Toor dal" is how people call "Toor dal 500 g". */
  *#beginningWith(said: readonly string[]): Generator<One, undefined> {
    for (const place of this.#places.get(said[0] ?? '') ?? []) {
      const { one, names } = this.#entries[place]!
      if (names.some((name) => said.every((word, at) => word === name[at]))) yield one
    }
  }

  /** Others whose names begin with all of its name: "Sugar 5 kg" beside "Sugar". */
  longerThan({ id, names: [name = ''] }: One): readonly One[] {
    return [...this.#beginningWith(soundsIn(name))].filter((other) => other.id !== id)
  }

  /** Those that fit best, which are several where nothing tells them apart. */
  find(said: readonly string[]): readonly One[] {
    const { found } = this.fit(said)
    return found.length > 0 ? found : this.fit(withoutHonour(said)).found
  }

  /** Names that hold every one of these words. */
  fit(said: readonly string[]): Fit<One> {
    return remembered(this.#fits, said.join(' '), () => {
      const fit = this.#fitAll(said)
      const together = said.join('')
      // "एक्स रे" is an X-ray.
      const isOne = fit.score === 0 && said.length === 2 && /^[a-z]+$/.test(together)
      return isOne && this.#hasLike(together) ? this.#fitAll([together]) : fit
    })
  }

  /** Goods whose tax code says that they are this, whatever they are called. */
  ofKind = (sound: string): readonly One[] =>
    [...new Set(this.#kinds.get(sound))].map((at) => this.#entries[at]!.one)

  /** All that hold these words, also where others fit better. */
  holding(said: readonly string[]): readonly One[] {
    return this.#scored(said).map(({ one }) => one)
  }

  #fitAll(said: readonly string[]): Fit<One> {
    const all = this.#scored(said)
    const best = Math.max(0, ...all.map(({ score }) => score))
    return {
      found: all.flatMap(({ one, score }) => (score > best - 0.001 ? one : [])),
      score: best,
    }
  }

  #scored(said: readonly string[]): { one: One; score: number }[] {
    const likes = this.#likesOf(said)
    // Curd and buttermilk are of one kind: where the shop has buttermilk, nothing else is meant by it.
    const kinds = said.map((word, at) =>
      [...likes[at]!.values()].some((like) => like >= KNOWN) ? [] : (this.#kinds.get(word) ?? []),
    )
    const [first, ...others] = likes.map((like, at) => {
      const own = [...like.keys()].flatMap((word) => this.#places.get(word) ?? [])
      return new Set([...own, ...kinds[at]!])
    })
    return [...(first ?? [])].flatMap((at) => {
      const entry = this.#entries[at]
      if (!entry || !others.every((places) => places.has(at))) return []
      const isKind = kinds.map((places) => places.includes(at))
      const score = Math.max(...entry.names.map((name) => this.#fitOf(name, likes, isKind)))
      return score > 0 ? [{ one: entry.one, score }] : []
    })
  }

  #fitOf(name: readonly string[], likes: readonly Likes[], isKind: readonly boolean[]): number {
    const used = new Set<number>()
    let score = 0
    let isSure = true
    for (const [word, like] of likes.entries()) {
      let best = isKind[word] ? OF_ITS_KIND : 0
      let place = -1
      name.forEach((written, at) => {
        const likely = used.has(at) ? 0 : (like.get(written) ?? 0)
        // "टॉवल" is a towel by its tax code, too, and no less for that the one that is called so.
        if (likely > best || (likely > 0 && likely === best && place < 0))
          [best, place] = [likely, at]
      })
      if (best === 0) return 0
      // "Butter" is no buttermilk, and Jignesh buys jeans: he is none.
      if (best <= BEGUN) isSure = false
      const others = place < 0 ? 1 : (this.#places.get(name[place] ?? '')?.length ?? 1)
      if (place >= 0) used.add(place)
      score += best * (1 - Math.min(0.4, COMMON * Math.log2(others)))
    }
    // A size behind a name tells little, also "XL"; "Shah", however short it sounds, is a name.
    const last = this.#areParties
      ? name.length - 1
      : name.findLastIndex((word) => /^(?=.*[aeiou])[a-z]{3}/.test(word) && !isContainerWord(word))
    return (
      score +
      (used.size === name.length && isSure ? WHOLE : 0) +
      (used.has(0) ? FIRST : 0) +
      (used.has(last) ? LAST : 0)
    )
  }

  #likesOf(said: readonly string[]): Likes[] {
    const likes = said.map((word) => this.#likeWords(word))
    const [alone, like] = said.length === 1 ? [said[0], likes[0]] : []
    if (!this.#areParties || alone === undefined || !like) return likes
    // Mahendra Patel, written as one word, begins with "महेंद्र", and so does Mahendra Shah.
    const isSure = ([written, likely]: readonly [string, number]) =>
      isSurely(alone, written, likely) && (likely !== BEGUN || !this.#joined.has(written))
    return [new Map([...like].filter(isSure))]
  }

  /** All words of the names that may be meant by one that was said. */
  #likeWords(said: string): Likes {
    return remembered(this.#likes, said, () => this.#words.likes(said))
  }
}

const MOST_REMEMBERED = 500

/** A book serves many questions: what it found for them must not pile up. */
function remembered<Found>(known: Map<string, Found>, key: string, find: () => Found): Found {
  const before = known.get(key)
  if (before !== undefined) return before
  const found = find()
  if (known.size >= MOST_REMEMBERED) known.clear()
  known.set(key, found)
  return found
}

const OF_ITS_KIND = 0.65
