import type { Heard } from '../words/numbers'
import { bonesOf, skeletonOf, soundOf } from '../words/sound'
import { unitIn } from '../words/units'
import { meansTheSame } from './sameWords'

export interface Named {
  id: string
  /** Its name first, then what else it is called. */
  names: readonly string[]
  /** What goods of its kind are called in other languages, as it sounds. */
  kind?: readonly string[]
}

/** "Pav bhaji" and "pavbhaji" are one, and so are "T-shirt" and "tshirt". */
function withJoined(name: readonly string[]): string[][] {
  const joined = name.slice(1).flatMap((word, at) => {
    const before = name[at] ?? ''
    const isWord = /^[a-z]+$/.test(before) && /^[a-z]+$/.test(word)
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

/** One letter more, less or other, behind the first. */
function isNear(a: string, b: string): boolean {
  if (Math.abs(a.length - b.length) > 1 || Math.min(a.length, b.length) < 5) return false
  let same = 0
  while (same < a.length && a[same] === b[same]) same += 1
  const [restA, restB] = [a.slice(same), b.slice(same)]
  return (
    same > 0 &&
    (restA.slice(1) === restB.slice(1) || restA.slice(1) === restB || restA === restB.slice(1))
  )
}

/** "Rameshbhai", "Kamladevi", "schoolvala": a name with its honour behind it. */
const HONOUR_BEHIND = /(?<=.{3})(?:bhai|ben|be|devi|lal|sinhe?|sing|ji|kaka|val[aei])$/
/** "Masks", "kurtiyan", "ખુરશીઓ". */
const MANY = /(?<=.{3})(?:s|o|on|iyan|iyon|en)$/
const END = /(?<=.{2})[aeiou]+$/

const vowelsIn = (sound: string): number => (sound.match(/[aeiou]+/g) ?? []).length

/** A word of the name itself, if in another language. */
const KNOWN = 0.9
/** Only the beginning of a word was said. */
const BEGUN = 0.7

function likeness(said: string, written: string): number {
  if (said === written) return 1
  if (said.replace(HONOUR_BEHIND, '') === written || said.replace(MANY, '') === written) return 0.95
  if (meansTheSame(said, written) || meansTheSame(said.replace(MANY, ''), written)) return 0.9
  if (said.length >= 3 && bonesOf(said) === bonesOf(written)) return 0.8
  if (said.length >= 4 && said.replace(END, '') === written.replace(END, '')) return 0.8
  if (said.length >= 4 && written.startsWith(said)) return BEGUN
  // English words are written in Indian letters as each one hears them: "ટ્રેડર્સ" for "Traders".
  const skeleton = skeletonOf(said)
  const isSpelt =
    skeleton.length >= 3 &&
    skeleton === skeletonOf(written) &&
    (skeleton.length > 3 || vowelsIn(said) === vowelsIn(written))
  if (isSpelt) return 0.65
  return isNear(said, written) ? 0.6 : 0
}

const endsInVowel = (sound: string): boolean => /[aeiou]$/.test(sound)
/** "Kiran" is Kirankumar; "Hari" is no Harish. */
const LEAST_MORE = 3

/**
 * Whether a word that stands alone is surely that part of a person's name: one letter makes Hetal of Hemal, Kiran of
 * Karan and Kamla of Kamal.
 */
function isSurely(said: string, written: string, like: number): boolean {
  if (like >= KNOWN) return true
  if (like === BEGUN) return written.length - said.length >= LEAST_MORE
  if (like > BEGUN) return endsInVowel(said) === endsInVowel(written)
  const skeleton = skeletonOf(said)
  // "वर्मा" is written Verma.
  const isSame = said.replaceAll('e', 'a') === written.replaceAll('e', 'a')
  return isSame || (skeleton.length > 3 && skeleton === skeletonOf(written))
}

const HONOURS = new Set(
  'bhai bhaiya ben behen bahen ji jee sahab saheb saab sir madam seth sheth kaka kaki chacha mama masi aunty uncle didi lala'
    .split(' ')
    .map(soundOf),
)

/** "Ramesh bhai" and "Rameshbhai" are Ramesh, whom the shop may have without it. */
function withoutHonour(said: readonly string[]): string[] {
  const names = said.filter((word, at) => at === 0 || !HONOURS.has(word))
  return names.map((word) => word.replace(HONOUR_BEHIND, ''))
}

const LONGEST_NAME = 6

export interface Fit<One> {
  /** Several where nothing tells them apart. */
  found: readonly One[]
  /** The more of a name was said, and the fewer names hold its words, the surer. */
  score: number
}

const NO_FIT = { found: [], score: 0 }
const WHOLE = 0.5
const FIRST = 0.05
/** Cotton sarees are sarees: the last word of a name tells most. */
const LAST = 0.1
/** Every doubling of the names that hold a word makes it tell less. */
const COMMON = 0.08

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
  readonly #areParties: boolean

  /** @param areParties money is booked for them: they are not found by a name that is merely like theirs */
  constructor(records: readonly One[], { areParties = false } = {}) {
    this.#areParties = areParties
    this.#entries = records.map((one) => ({
      one,
      names: one.names.map(soundsIn).flatMap(withJoined),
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

  /** Whether it is a word of some name, if in another language; not merely like one. */
  knows = (sound: string): boolean =>
    this.#kinds.has(sound) || [...this.#likeWords(sound).values()].some((like) => like >= KNOWN)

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

  readonly #fits = new Map<string, Fit<One>>()

  /** Names that hold every one of these words. */
  fit(said: readonly string[]): Fit<One> {
    const key = said.join(' ')
    const known = this.#fits.get(key)
    if (known) return known
    const fit = this.#fitAll(said)
    this.#fits.set(key, fit)
    return fit
  }

  #fitAll(said: readonly string[]): Fit<One> {
    const likes = this.#likesOf(said)
    // Curd and buttermilk are of one kind: where the shop has buttermilk, nothing else is meant by it.
    const kinds = said.map((word, at) =>
      [...likes[at]!.values()].some((like) => like >= KNOWN) ? [] : (this.#kinds.get(word) ?? []),
    )
    const [first, ...others] = likes.map((like, at) => {
      const own = [...like.keys()].flatMap((word) => this.#places.get(word) ?? [])
      return new Set([...own, ...kinds[at]!])
    })
    if (!first) return NO_FIT
    let best = 0
    let found: One[] = []
    for (const at of first) {
      const entry = this.#entries[at]
      if (!entry || !others.every((places) => places.has(at))) continue
      const isKind = kinds.map((places) => places.includes(at))
      const score = Math.max(...entry.names.map((name) => this.#fitOf(name, likes, isKind)))
      if (score <= 0 || score < best - 0.001) continue
      if (score > best + 0.001) found = []
      best = Math.max(best, score)
      found.push(entry.one)
    }
    return found.length > 0 ? { found, score: best } : NO_FIT
  }

  #fitOf(name: readonly string[], likes: readonly Likes[], isKind: readonly boolean[]): number {
    const used = new Set<number>()
    let score = 0
    let isBegun = false
    for (const [word, like] of likes.entries()) {
      let best = isKind[word] ? OF_ITS_KIND : 0
      let place = -1
      name.forEach((written, at) => {
        const likely = used.has(at) ? 0 : (like.get(written) ?? 0)
        if (likely > best) [best, place] = [likely, at]
      })
      if (best === 0) return 0
      // "Butter" is no buttermilk.
      if (best === BEGUN) isBegun = true
      const others = place < 0 ? 1 : (this.#places.get(name[place] ?? '')?.length ?? 1)
      if (place >= 0) used.add(place)
      score += best * (1 - Math.min(0.4, COMMON * Math.log2(others)))
    }
    const last = name.findLastIndex((word) => /^[a-z]{3}/.test(word))
    return (
      score +
      (used.size === name.length && !isBegun ? WHOLE : 0) +
      (used.has(0) ? FIRST : 0) +
      (used.has(last) ? LAST : 0)
    )
  }

  #search(said: readonly string[]): One[] {
    const found = this.#fitting(said)
    if (found.length > 0) return found
    const plain = withoutHonour(said)
    return plain.join(' ') === said.join(' ') ? found : this.#fitting(plain)
  }

  #fitting(said: readonly string[]): One[] {
    const likes = this.#likesOf(said)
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

  #likesOf(said: readonly string[]): Likes[] {
    const likes = said.map((word) => this.#likeWords(word))
    const [alone, like] = said.length === 1 ? [said[0], likes[0]] : []
    if (!this.#areParties || alone === undefined || !like) return likes
    return [new Map([...like].filter(([written, likely]) => isSurely(alone, written, likely)))]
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
